import QtQuick
import Game.Endless
import Game.Kit

EndlessEndGamePopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: popup.title
        closable: false

        GameText {
            width: parent.width
            text: popup.tries
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            visible: text !== ""
            text: popup.rating
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        GameButton {
            width: parent.width
            visible: popup.canShare
            kind: GameButton.Secondary
            text: Texts.tr("end_game_share")
            iconName: "UI/share"
            harmless: true
        }

        actions: GameButton {
            objectName: "endlessContinue"
            kind: GameButton.Good
            text: Texts.tr("continue")
            harmless: true
            onClicked: popup.Continue()
        }
    }
}
