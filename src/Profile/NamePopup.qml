import QtQuick
import Game.Kit
import Game.Profile

PlayerNameController {
    id: popup

    readonly property string written: cleaned(name.text)
    readonly property bool isNew: name.text !== "" && (written !== playerName || written === "")
    readonly property string refusal: isNew ? refusalOf(written) : ""

    anchors.fill: parent
    active: false
    frame: popupFrame
    onOpened: name.text = playerName

    PopupFrame {
        id: popupFrame
        title: Texts.tr("profile_name_title")
        actions: GameButton {
            objectName: "saveName"
            enabled: popup.isNew && !popup.refusal
            kind: popup.price > 0 ? GameButton.Gold : GameButton.Good
            text: Texts.tr("profile_name_save")
            priceText: popup.price > 0 ? Numbers.times(popup.price, Texts.languageId) : ""
            priceIcon: "GameResources/GEM"
            onClicked: popup.OnUpdatedName(popup.written)
        }

        TextBox {
            id: name
            objectName: "playerName"
            width: parent.width
            maximumLength: 20
            placeholder: Texts.tr("profile_name_missing")
        }

        GameText {
            width: parent.width
            height: 60
            text: popup.refusal ? Texts.tr(popup.refusal) : popup.price === 0 ? Texts.tr("profile_name_free") : ""
            size: Theme.textSmall
            color: popup.refusal ? Theme.danger : Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
