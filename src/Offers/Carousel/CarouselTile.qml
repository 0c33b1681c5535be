import QtQuick
import Game.Kit

// A gift on the trail, with its rewards and the button to claim it.
Item {
    id: tile

    required property var modelData
    property bool available: false
    property bool purchased: false
    property bool last: false
    property int direction: 0 // of the arrow to the next tile, in degrees

    signal claimed
    signal asked // the player wants to know what is in the box

    readonly property bool canAsk: modelData.rewards.length > 2
    readonly property bool inBox: canAsk || modelData.rewards.length === 0
    readonly property bool locked: !available && !purchased
    readonly property string contents: Spoken.all(modelData.rewards.map(reward => Spoken.amount(reward.icon, reward.amount)))
    readonly property bool shaking: shake.running

    SoftShadow {
        under: ground
        visible: tile.available
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusLarge
        color: tile.purchased ? Theme.goodPale : tile.available ? Theme.accentPale : Theme.surfaceLow
        border.width: tile.available ? 6 : 0
        border.color: Theme.accent
    }

    Row {
        id: rewards
        anchors.horizontalCenter: parent.horizontalCenter
        y: Theme.spaceSmall
        height: 180
        spacing: Theme.spaceSmall
        opacity: tile.locked ? 0.6 : 1

        Icon {
            objectName: "giftBox"
            visible: tile.inBox
            anchors.verticalCenter: parent.verticalCenter
            name: "GameResources/GIFT_BOX_GOLD"
            size: 160
        }

        Repeater {
            model: tile.inBox ? [] : tile.modelData.rewards

            Amount {
                required property var modelData

                below: true
                iconName: "GameResources/" + modelData.icon
                text: modelData.icon === "UNLIMITED_LIVES" ? modelData.amount + "′" : Numbers.times(modelData.amount, Texts.languageId)
                size: 120
            }
        }
    }

    PressArea {
        enabled: tile.canAsk || tile.locked
        target: rewards
        label: Spoken.all([tile.contents, tile.locked && Spoken.icon("UI/lock")])
        harmless: true
        onClicked: tile.canAsk ? tile.asked() : shake.restart()
    }

    GameButton {
        id: button
        visible: !tile.purchased
        objectName: tile.available ? "claimOffer" : ""
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: Theme.spaceSmall
        height: 116
        padding: 16
        textSize: Theme.textBody
        kind: !tile.available ? GameButton.Secondary : tile.modelData.type === "IAP" ? GameButton.Gold : GameButton.Good
        about: tile.contents
        iconName: tile.modelData.type === "RV" ? "UI/video" : ""
        text: tile.modelData.type === "IAP" ? tile.modelData.price || "--"
            : Texts.tr(tile.modelData.type === "RV" ? "icon_video" : "shop_free")
        harmless: !tile.available || tile.modelData.type === "Free"
        onClicked: tile.available ? tile.claimed() : shake.restart()
    }

    Rectangle {
        objectName: "purchasedMark"
        visible: tile.purchased
        anchors.centerIn: button
        width: 108
        height: width
        radius: width / 2
        color: Theme.good

        Icon {
            anchors.centerIn: parent
            name: "UI/check"
            color: Theme.textOnAccent
        }
    }

    Badge {
        objectName: "availableMark"
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: -6
        text: tile.available ? "!" : ""
    }

    Rectangle {
        objectName: "lockedMark"
        visible: tile.locked
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: -10
        width: 68
        height: width
        radius: width / 2
        color: Theme.textSoft
        border.width: 4
        border.color: Theme.surface

        Icon {
            anchors.centerIn: parent
            name: "UI/lock"
            size: 38
            color: Theme.textOnAccent
        }
    }

    SequentialAnimation {
        id: shake
        loops: 2

        NumberAnimation { target: tile; property: "rotation"; to: 2.5; duration: 60 }
        NumberAnimation { target: tile; property: "rotation"; to: -2.5; duration: 120 }
        NumberAnimation { target: tile; property: "rotation"; to: 0; duration: 60 }
    }

    Icon {
        readonly property real distance: (tile.direction === 90 ? tile.height : tile.width) / 2 + Theme.spaceHuge / 2

        visible: !tile.last
        x: (tile.width - width) / 2 + (tile.direction === 0 ? distance : tile.direction === 180 ? -distance : 0)
        y: (tile.height - height) / 2 + (tile.direction === 90 ? distance : 0)
        rotation: tile.direction
        mirrors: false
        name: "UI/next"
        size: 52
        color: Theme.accent
    }
}
