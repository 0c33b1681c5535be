import QtQuick
import Game.Kit
import Game.Testers

VGQAErrorPopup {
    id: popup

    active: false
    anchors.fill: parent

    PopupFrame {
        closable: false

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "UI/warning"
            size: 120
            color: Theme.danger
        }

        GameText {
            width: parent.width
            text: popup.message
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            objectName: "qaErrorButton"
            text: popup.ctaText
            onClicked: popup.confirm()
        }
    }
}
