import QtQuick
import Game.Classic
import Game.Core
import Game.Kit

BoardPreviewWidget {
    id: widget

    container: card
    wordPanel: board
    shareButton: share
    zoomButton: zoom
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card

        Item {
            width: parent.width
            height: Math.max(guesses.height, share.height + 60 + 2 * Theme.spaceSmall)

            Item {
                id: guesses
                anchors.centerIn: parent
                width: parent.width - 2 * (Theme.touch + Theme.spaceSmall)
                height: widget.played.height
                clip: true

                WordPanel {
                    id: board
                    y: -widget.played.y
                    width: parent.width
                    height: Math.max(470, 0.25 * widget.screenHeight)
                    largestTile: 100
                }
            }

            PressButton {
                id: zoom
                anchors.centerIn: guesses
                width: widget.played.width
                height: guesses.height
                label: Texts.tr("end_game_whole_board")
                harmless: true
            }

            IconButton {
                id: share
                objectName: "shareResult"
                anchors.right: parent.right
                anchors.top: parent.top
                iconName: "UI/share"
                label: Texts.tr("end_game_share")
                color: Theme.textOnAccent
                ground: Theme.accent
            }

            // Shows that the board can be enlarged. Tapping the board does the same.
            Icon {
                id: lens
                anchors.horizontalCenter: share.horizontalCenter
                anchors.bottom: parent.bottom
                anchors.bottomMargin: Theme.spaceSmall
                name: "UI/search"
                size: 60
                color: Theme.textSoft

                PressArea {
                    anchors.margins: -Theme.spaceSmall
                    label: zoom.label
                    harmless: true
                    onClicked: zoom.clicked()
                }
            }
        }
    }
}
