import QtQuick
import Game.Kit
import Game.Profile

PlayerStatsController {
    id: page

    anchors.fill: parent

    Flickable {
        anchors.fill: parent
        anchors.margins: -Theme.spaceSmall // room for the shadows
        contentHeight: column.height + Theme.spaceHuge
        clip: true
        boundsBehavior: Flickable.StopAtBounds

        Column {
            id: column
            x: Theme.spaceSmall
            y: Theme.spaceSmall
            width: page.width
            spacing: Theme.space

            // --- All modes ---
            Card {
                width: parent.width
                padding: Theme.space

                Column {
                    width: parent.width
                    spacing: Theme.spaceSmall

                    Row {
                        width: parent.width

                        TabButton {
                            objectName: "statsAllTime"
                            width: parent.width / 2
                            text: Texts.tr("profile_all_time")
                            selected: !page.thisWeek
                            onClicked: page.UpdateOverallStatsData(false)
                        }

                        TabButton {
                            objectName: "statsThisWeek"
                            width: parent.width / 2
                            text: Texts.tr("profile_this_week")
                            selected: page.thisWeek
                            onClicked: page.UpdateOverallStatsData(true)
                        }
                    }

                    Figures {
                        width: parent.width
                        figures: [
                            [page.overall.played, Texts.tr("statistics_played")],
                            [Numbers.percent(page.overall.winRate || 0, Texts.languageId), Texts.tr("statistics_won")],
                            [page.overall.average, Texts.tr("profile_average")]
                        ]
                    }
                }
            }

            // --- The words of the day ---
            Card {
                width: parent.width
                padding: Theme.space

                Column {
                    width: parent.width
                    spacing: Theme.spaceSmall

                    GameText {
                        width: parent.width
                        text: Texts.tr("daily_word")
                        bold: true
                        horizontalAlignment: Text.AlignHCenter
                    }

                    Row {
                        id: lengths
                        width: parent.width

                        Repeater {
                            model: page.lengths

                            TabButton {
                                required property int modelData

                                width: lengths.width / Math.max(1, page.lengths.length)
                                text: Texts.tr("difficulty_%1letter".arg(modelData))
                                selected: page.length === modelData
                                onClicked: page.UpdateDailyPuzzleStatsData(modelData)
                            }
                        }
                    }

                    Figures {
                        width: parent.width
                        figures: [
                            [page.daily.sameDay, Texts.tr("profile_same_day")],
                            [page.daily.later, Texts.tr("profile_later_day")]
                        ]
                    }
                }
            }

            // --- The word run ---
            Card {
                width: parent.width
                padding: Theme.space

                Column {
                    width: parent.width
                    spacing: Theme.spaceSmall

                    GameText {
                        width: parent.width
                        text: Texts.tr("mode_word_run")
                        bold: true
                        horizontalAlignment: Text.AlignHCenter
                    }

                    Figures {
                        width: parent.width
                        figures: [
                            [page.run.best, Texts.tr("statistics_best")],
                            [page.run.current, Texts.tr("statistics_streak")],
                            [page.run.words, Texts.tr("profile_words_found")]
                        ]
                    }

                    Figures {
                        width: parent.width
                        figures: [
                            [Numbers.percent(page.run.winRate || 0, Texts.languageId), Texts.tr("statistics_won")],
                            [page.run.average, Texts.tr("profile_average")]
                        ]
                    }

                    GameText {
                        visible: page.guesses.length > 0
                        width: parent.width
                        text: Texts.tr("statistics_guesses")
                        size: Theme.textSmall
                        color: Theme.textSoft
                        horizontalAlignment: Text.AlignHCenter
                    }

                    Row {
                        id: bars
                        readonly property real share: (parent.width + spacing) / Math.max(1, page.guesses.length)

                        visible: page.guesses.length > 0
                        anchors.horizontalCenter: parent.horizontalCenter
                        height: 320
                        spacing: Theme.spaceSmall

                        Repeater {
                            model: page.guesses

                            Item {
                                id: bar

                                required property var modelData
                                required property int index

                                width: Math.min(140, bars.share - bars.spacing)
                                height: bars.height

                                Rectangle {
                                    anchors.bottom: number.top
                                    width: parent.width
                                    height: (parent.height - number.height) * bar.modelData.share
                                    radius: Theme.radiusSmall
                                    color: bar.modelData.count > 0 ? Theme.good : Theme.absent

                                    GameText {
                                        anchors.horizontalCenter: parent.horizontalCenter
                                        y: 10
                                        width: parent.width
                                        text: Numbers.written(bar.modelData.count, Texts.languageId)
                                        size: Theme.textSmall
                                        bold: true
                                        color: bar.modelData.count > 0 ? Theme.textOnAccent : Theme.absentText
                                        horizontalAlignment: Text.AlignHCenter
                                    }
                                }

                                GameText {
                                    id: number
                                    anchors.bottom: parent.bottom
                                    width: parent.width
                                    text: bar.index + 1
                                    size: Theme.textSmall
                                    color: Theme.textSoft
                                    horizontalAlignment: Text.AlignHCenter
                                }
                            }
                        }
                    }
                }
            }
        }
    }
}
