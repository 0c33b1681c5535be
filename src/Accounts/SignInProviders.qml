import QtQuick
import Game.Accounts
import Game.Kit

SignInProviders {
    id: account

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("account")

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: account.canSave ? "Accounts/cloud" : "UI/no-connection"
            size: 200
            color: Theme.textSoft
        }

        GameText {
            width: parent.width
            visible: account.isSignedIn && text !== ""
            text: account.playerName
            size: Theme.textTitle
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            text: Texts.tr(!account.canSave ? "account_offline" : account.mustChoose ? "sync_message"
                                            : account.isLinked ? "account_message_linked" : "account_message")
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Repeater {
            model: account.isSignedIn ? account.providers : []

            LoginButton {
                onClicked: account.link(modelData.id)
            }
        }

        actions: GameButton {
            objectName: account.isSignedIn ? "signOut" : "signIn"
            enabled: !account.isSignedIn || account.canSignOut
            kind: account.isSignedIn ? GameButton.Quiet : GameButton.Primary
            iconName: account.isSignedIn ? "UI/logout" : "UI/user"
            text: Texts.tr(account.isSignedIn ? "account_sign_out" : "account_sign_in")
            harmless: !account.isSignedIn
            onClicked: account.isSignedIn ? account.signOut() : account.signIn()
        }
    }
}
