import QtQuick
import Game.Accounts
import Game.Kit

SignInSync {
    id: sync

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("sync_title")

        GameText {
            width: parent.width
            text: Texts.tr("sync_message")
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        SyncCard {
            width: parent.width
            heading: Texts.tr("sync_local")
            iconName: "Accounts/device"
            shown: sync.local
            buttonName: "keepLocal"
            onChosen: sync.choose(true)
        }

        SyncCard {
            width: parent.width
            heading: Texts.tr("sync_cloud")
            iconName: "Accounts/cloud"
            shown: sync.cloud
            buttonName: "useCloud"
            onChosen: sync.choose(false)
        }
    }
}
