import QtQuick
import Game.Classic
import Game.Kit
import Game.Leaderboard

DailyPuzzleEventWidget {
    id: widget

    container: card
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card

        Item {
            width: parent.width
            height: 196

            Icon {
                id: portrait
                anchors.left: parent.left
                name: widget.avatar
                size: 112
            }

            GameText {
                anchors.left: portrait.right
                anchors.right: place.left
                anchors.margins: Theme.space
                anchors.verticalCenter: portrait.verticalCenter
                text: widget.total
                size: Theme.textButton
                bold: true
            }

            GameText {
                id: place
                anchors.right: parent.right
                anchors.verticalCenter: portrait.verticalCenter
                text: widget.rank
                size: Theme.textTitle
                bold: true
                color: Theme.accent
            }

            Row {
                anchors.bottom: parent.bottom
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Theme.spaceHuge

                Repeater {
                    model: widget.bonuses

                    Amount {
                        required property var modelData

                        spacing: Theme.spaceSmall
                        iconName: modelData.icon
                        iconColor: Theme.textSoft
                        text: modelData.points
                        size: 48
                    }
                }
            }
        }
    }

    PressArea {
        target: card
        label: widget.total
        harmless: true
        onClicked: widget.OnPointerClick()
    }
}
