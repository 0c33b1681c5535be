import QtQuick
import Game.Accounts
import Game.Kit

SignInSync {
    id: sync

    anchors.fill: parent
    active: false
    frame: popupFrame

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    PopupFrame {
        id: popupFrame
        title: sync.say("sync_title")

        GameText {
            width: parent.width
            text: sync.say("sync_message")
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        SyncCard {
            width: parent.width
            heading: sync.say("sync_local")
            iconName: "Accounts/device"
            shown: sync.local
            buttonName: "keepLocal"
            onChosen: sync.choose(true)
        }

        SyncCard {
            width: parent.width
            heading: sync.say("sync_cloud")
            iconName: "Accounts/cloud"
            shown: sync.cloud
            buttonName: "useCloud"
            onChosen: sync.choose(false)
        }
    }
}
