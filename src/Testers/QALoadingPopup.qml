import QtQuick
import Game.Kit
import Game.Testers

VGQALoadingPopup {
    id: popup

    active: false
    anchors.fill: parent

    PopupFrame {
        closable: false

        Spinner {
            anchors.horizontalCenter: parent.horizontalCenter
            running: popup.active
        }

        GameText {
            width: parent.width
            text: popup.message
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
