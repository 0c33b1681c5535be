import QtQuick
import Game.Kit
import Game.Shell

NoticePopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr(popup.title)
        closable: false

        Item {
            width: parent.width
            height: 250

            Rectangle {
                anchors.centerIn: parent
                width: 230
                height: width
                radius: width / 2
                color: Theme.accentPale
            }

            Icon {
                anchors.centerIn: parent
                name: popup.icon
                size: 136
                color: Theme.accent
            }
        }

        GameText {
            width: parent.width
            text: Texts.tr(popup.message)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: Row {
            id: answers
            readonly property real share: popup.refuse === "" ? width : (width - spacing) / 2

            spacing: Theme.space

            GameButton {
                objectName: "refuse"
                visible: popup.refuse !== ""
                width: answers.share
                kind: GameButton.Secondary
                text: Texts.tr(popup.refuse)
                harmless: true
                onClicked: popup.answer(false)
            }

            GameButton {
                objectName: "accept"
                width: answers.share
                text: Texts.tr(popup.accept)
                harmless: popup.refuse === ""
                onClicked: popup.answer(true)
            }
        }
    }
}
