import QtQuick
import Game.Classic
import Game.Kit

LeaderboardWidget {
    id: widget

    readonly property var moves: [
        { icon: "UI/spinner", color: Theme.textSoft, ground: Theme.surfaceLow, turn: 0 },
        { icon: "UI/arrow", color: Theme.goodDeep, ground: Theme.goodPale, turn: -90 },
        { icon: "UI/arrow", color: Theme.dangerDeep, ground: Theme.dangerPale, turn: 90 },
        { icon: "UI/minus", color: Theme.textSoft, ground: Theme.surfaceLow, turn: 0 },
        { icon: "", color: Theme.textSoft, ground: "transparent", turn: 0 }
    ]
    readonly property var move: moves[movement]

    container: card
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card

        Item {
            width: parent.width
            height: 112

            Rectangle {
                id: picture
                anchors.left: parent.left
                anchors.verticalCenter: parent.verticalCenter
                width: 112
                height: width
                radius: width / 2
                color: Theme.warningPale

                Icon {
                    anchors.centerIn: parent
                    name: widget.wordRunTrophy ? "UI/trophy" : "UI/leaderboard"
                    color: Theme.warning
                    size: 68
                }
            }

            GameText {
                anchors.left: picture.right
                anchors.right: place.left
                anchors.margins: Theme.space
                anchors.verticalCenter: parent.verticalCenter
                text: widget.points
                size: Theme.textButton
                bold: true
            }

            Row {
                id: place
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                spacing: Theme.spaceSmall

                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: widget.rank
                    size: widget.movement === LeaderboardWidget.Loading ? Theme.textSmall : Theme.textTitle
                    bold: widget.movement !== LeaderboardWidget.Loading
                    color: widget.move.color
                }

                Rectangle {
                    visible: widget.movement !== LeaderboardWidget.Unknown
                    anchors.verticalCenter: parent.verticalCenter
                    width: 72
                    height: width
                    radius: width / 2
                    color: widget.move.ground

                    Spinner {
                        anchors.centerIn: parent
                        visible: widget.movement === LeaderboardWidget.Loading
                        size: 48
                    }

                    Icon {
                        anchors.centerIn: parent
                        visible: widget.movement !== LeaderboardWidget.Loading
                        name: widget.move.icon
                        rotation: widget.move.turn
                        mirrors: false
                        size: 48
                        color: widget.move.color
                    }
                }
            }
        }
    }

    PressArea {
        target: card
        label: widget.points
        harmless: true
        onClicked: widget.OnPointerClick()
    }
}
