import QtQuick
import Game.Kit
import Game.LiveEvents

EndOfEventPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        closable: false

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "UI/clock"
            size: 200
            color: Theme.accent
        }

        GameText {
            width: parent.width
            text: popup.title
            size: Theme.textTitle
            bold: true
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            text: Texts.tr(popup.isNextOpen ? "end_of_event_popup_next" : "end_of_event_popup_message")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            color: Theme.textSoft
        }

        actions: GameButton {
            objectName: "endOfEvent"
            kind: GameButton.Good
            text: Texts.tr("continue")
            harmless: true
            onClicked: popup.CloseEvent()
        }
    }
}
