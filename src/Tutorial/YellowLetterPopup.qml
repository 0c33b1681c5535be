import QtQuick
import Game.Core
import Game.Kit
import Game.Tutorial

FTUETutorialYellowLetterPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame
    tile: example

    PopupFrame {
        id: popupFrame
        spacing: Theme.spaceLarge

        WordPanel {
            id: example
            width: parent.width
            height: 190
            largestTile: 170
        }

        GameText {
            width: parent.width
            text: popup.description
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
