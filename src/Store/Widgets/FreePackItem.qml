import QtQuick
import Game.Kit
import Game.Store

FreePackItemUI {
    id: pack

    objectName: "freeGems"
    width: parent ? (parent.width - 2 * Theme.space) / 3 : 0
    height: ground.height

    PackGround {
        id: ground
        width: parent.width
        ground: Theme.goodPale
        icon: "GameResources/GEM_XS"
        amount: pack.amount

        GameButton {
            objectName: "claimFreeGems"
            anchors.fill: parent
            kind: pack.available ? GameButton.Good : GameButton.Secondary
            opacity: 1 // always opaque, because it shows the time to wait
            about: Spoken.amount("GEM", pack.amount)
            enabled: pack.available && !pack.watching
            iconName: pack.available ? "UI/video" : "UI/clock"
            text: pack.available ? Texts.tr("icon_video") : pack.timeLeft
            textSize: Theme.textSmall
            padding: 20
            onClicked: pack.claim()
        }
    }

    Badge {
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: -4
        dot: pack.available
    }
}
