import QtQuick
import Game.Accounts
import Game.Kit

SignInProviders {
    id: account

    anchors.fill: parent
    active: false
    frame: popupFrame

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    PopupFrame {
        id: popupFrame
        title: account.say("account")

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: account.isSignedIn ? "Accounts/cloud" : "UI/no-connection"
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
            text: account.say(account.isSignedIn ? "account_message" : "account_offline")
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Repeater {
            model: account.isSignedIn ? account.providers : []

            ListRow {
                required property var modelData

                objectName: "provider" + modelData.id
                width: parent.width
                iconName: modelData.icon
                title: modelData.name
                subtitle: account.say(modelData.isLinked ? "account_linked" : "account_link")
                clickable: !modelData.isLinked
                arrow: !modelData.isLinked
                onClicked: account.link(modelData.id)

                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: modelData.isLinked
                    name: "UI/check"
                    color: Theme.good
                }

                Counter {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: modelData.reward > 0
                    iconName: "GameResources/GEM"
                    text: "+" + modelData.reward
                }
            }
        }

        actions: GameButton {
            objectName: "signOut"
            visible: account.isSignedIn
            enabled: account.canSignOut
            kind: GameButton.Quiet
            iconName: "UI/logout"
            text: account.say("account_sign_out")
            onClicked: account.signOut()
        }
    }
}
