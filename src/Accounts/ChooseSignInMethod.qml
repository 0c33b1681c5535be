import QtQuick
import Game.Accounts
import Game.Kit

ChooseSignInMethod {
    id: choice

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("account_sign_in")

        GameText {
            width: parent.width
            text: Texts.tr("account_sign_in_message")
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Repeater {
            model: choice.methods

            LoginButton {
                subtitle: modelData.isLinked ? Texts.tr("account_linked") : ""
                onClicked: choice.LinkWithProvider(modelData.id)
            }
        }
    }
}
