import QtQuick
import Game.Kit
import Game.Profile

PlayerNameController {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame
    onOpened: name.text = playerName

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    PopupFrame {
        id: popupFrame
        title: popup.say("profile_name_title")
        actions: GameButton {
            objectName: "saveName"
            enabled: name.text.trim() !== "" && name.text !== popup.playerName
            kind: popup.price > 0 ? GameButton.Gold : GameButton.Good
            text: popup.say("profile_name_save")
            priceText: popup.price > 0 ? "x" + popup.price : ""
            priceIcon: "GameResources/GEM"
            onClicked: popup.OnUpdatedName(name.text)
        }

        TextBox {
            id: name
            objectName: "playerName"
            width: parent.width
            maximumLength: 20
            placeholder: popup.say("profile_name_missing")
        }

        GameText {
            visible: popup.price === 0
            width: parent.width
            text: popup.say("profile_name_free")
            size: Theme.textSmall
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
