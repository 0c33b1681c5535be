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
        spacing: Theme.spaceSmall // both cards fit on a short phone

        GameText {
            width: parent.width
            text: Texts.tr("sync_message")
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Repeater {
            readonly property bool isCloudFirst: sync.cloud.isRecommended
            model: isCloudFirst ? [false, true] : [true, false]

            SyncCard {
                required property bool modelData // whether it's this device's progress

                width: parent.width
                heading: Texts.tr(modelData ? "sync_local" : "sync_cloud")
                iconName: modelData ? "Accounts/device" : "Accounts/cloud"
                shown: modelData ? sync.local : sync.cloud
                buttonName: modelData ? "keepLocal" : "useCloud"
                onChosen: sync.choose(modelData)
            }
        }
    }
}
