import QtQuick
import Game.Daily
import Game.Kit

DailyWordStatisticsController {
    id: statistics

    readonly property int mostWins: Math.max(1, ...wins)

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("statistics_title")

        Row {
            width: parent.width

            Repeater {
                model: statistics.lengths

                TabButton {
                    required property int modelData

                    objectName: "statistics" + modelData
                    width: popupFrame.scroll.width / statistics.lengths.length
                    text: modelData
                    selected: modelData === statistics.length
                    onClicked: statistics.choose(modelData)
                }
            }
        }

        GameText {
            width: parent.width
            text: Texts.tr("difficulty_%1letter".arg(statistics.length))
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        Figures {
            width: parent.width
            figures: [
                [statistics.played, Texts.tr("statistics_played")],
                [Numbers.percent(statistics.winRate || 0, Texts.languageId), Texts.tr("statistics_won")],
                [statistics.streak, Texts.tr("statistics_streak")],
                [statistics.maxStreak, Texts.tr("statistics_best")]
            ]
        }

        GameText {
            width: parent.width
            topPadding: Theme.space
            text: Texts.tr("statistics_guesses")
            bold: true
        }

        Column {
            id: lines
            width: parent.width
            spacing: 10

            Repeater {
                model: 6

                Row {
                    id: line
                    required property int index
                    readonly property int wins: statistics.wins[index] || 0

                    width: lines.width
                    height: 60
                    spacing: Theme.spaceSmall

                    GameText {
                        width: 40
                        height: parent.height
                        text: line.index + 1
                        bold: true
                        horizontalAlignment: Text.AlignHCenter
                    }

                    Rectangle {
                        width: 72 + (line.width - 130) * line.wins / (statistics ? statistics.mostWins : 1)
                        height: parent.height
                        radius: 16
                        color: line.wins > 0 ? Theme.good : Theme.surfaceLow

                        GameText {
                            anchors.right: parent.right
                            anchors.rightMargin: 24
                            height: parent.height
                            text: Numbers.written(line.wins, Texts.languageId)
                            size: Theme.textSmall
                            bold: true
                            color: line.wins > 0 ? Theme.textOnAccent : Theme.textSoft
                        }
                    }
                }
            }
        }
    }
}
