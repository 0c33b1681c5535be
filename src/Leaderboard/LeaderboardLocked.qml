import QtQuick
import Game.Core
import Game.Kit

// Tells the player when the boards unlock. Callers set `message`.
SimplePopup {
    id: popup

    property string message

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("leaderboard_help_title")

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "UI/lock"
            size: 200
            color: Theme.accent
        }

        GameText {
            width: parent.width
            text: popup.message
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            objectName: "accept"
            text: Texts.tr("ok")
            harmless: true
            onClicked: popupFrame.closeClicked()
        }
    }
}
