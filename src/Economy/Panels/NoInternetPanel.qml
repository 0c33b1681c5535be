import QtQuick
import Game.Core
import Game.Kit

SimplePopup {
    id: popup

    anchors.fill: parent
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("no_internet_title")

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "UI/no-connection"
            size: 260
            color: Theme.warning
        }

        GameText {
            width: parent.width
            text: Texts.tr("no_internet_message")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            objectName: "accept"
            text: Texts.tr("no_internet_accept")
            harmless: true
            onClicked: popupFrame.closeClicked()
        }
    }
}
