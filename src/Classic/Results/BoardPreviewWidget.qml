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
            height: Math.max(540, 0.27 * Window.height / Theme.pixelScale)

            WordPanel {
                id: board
                anchors.centerIn: parent
                width: parent.width - 2 * (Theme.touch + Theme.spaceSmall)
                height: parent.height
                largestTile: 100
            }

            PressButton {
                id: zoom
                anchors.centerIn: board
                height: board.height
                label: Texts.tr("end_game_whole_board", Texts.languageId)
            }

            IconButton {
                id: share
                objectName: "shareResult"
                anchors.right: parent.right
                anchors.top: parent.top
                iconName: "UI/share"
                label: Texts.tr("end_game_share", Texts.languageId)
                color: Theme.textOnAccent
                ground: Theme.accent
            }

            // Only says that the board can be enlarged: the board itself is the button.
            Icon {
                anchors.horizontalCenter: share.horizontalCenter
                anchors.bottom: parent.bottom
                anchors.bottomMargin: Theme.spaceSmall
                name: "UI/search"
                size: 60
                color: Theme.textSoft
            }
        }
    }
}
