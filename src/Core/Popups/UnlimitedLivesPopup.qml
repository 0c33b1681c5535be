import QtQuick
import Game.Core
import Game.Kit

UnlimitedLivesPopup {
    anchors.fill: parent
    frame: popupFrame
    acceptButton: button

    PopupFrame {
        id: popupFrame
        title: Texts.tr("unlimited_lives_title")
        closable: false

        Item {
            width: parent.width
            height: 400

            Icon {
                anchors.centerIn: parent
                name: "UI/heart"
                size: 360
                color: Theme.danger
            }

            GameText {
                anchors.centerIn: parent
                anchors.verticalCenterOffset: -12
                text: "∞"
                size: 190
                bold: true
                color: Theme.textOnAccent
            }
        }

        GameText {
            width: parent.width
            text: Texts.tr("unlimited_lives_message")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            id: button
            text: Texts.tr("unlimited_lives_accept")
            kind: GameButton.Good
            harmless: true
        }
    }
}
