import QtQuick
import Game.Kit
import Game.Profile

ProfileChangeName {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("profile_name_title")
        actions: GameButton {
            objectName: "changeNameSave"
            enabled: popup.canSave
            kind: GameButton.Good
            text: Texts.tr("profile_name_save")
            onClicked: popup.Save(name.text)
        }

        TextBox {
            id: name
            objectName: "changeName"
            width: parent.width
            maximumLength: 20
            placeholder: popup.currentName
            onTextChanged: popup.CheckValidity(text)
        }

        GameText {
            width: parent.width
            height: 60
            text: popup.errorMessage ? Texts.tr(popup.errorMessage) : ""
            size: Theme.textSmall
            color: Theme.danger
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
