import QtQuick
import Game.Kit

// One gift of the chain: what is in it, and the way to get it.
Item {
    id: tile

    required property var modelData
    property bool available: false
    property bool last: false
    property int direction: 0 // of the arrow to the next one, in degrees

    signal claimed
    signal asked // what is in the box

    readonly property bool inBox: modelData.rewards.length > 2

    SoftShadow {
        under: ground
        visible: tile.available
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusLarge
        color: tile.available ? Theme.accentPale : Theme.surfaceLow
        border.width: tile.available ? 6 : 0
        border.color: Theme.accent
    }

    Row {
        id: rewards
        anchors.horizontalCenter: parent.horizontalCenter
        y: Theme.spaceSmall
        height: 180
        spacing: Theme.spaceSmall
        opacity: tile.available ? 1 : 0.6

        Icon {
            visible: tile.inBox
            anchors.verticalCenter: parent.verticalCenter
            name: "GameResources/GIFT_BOX_GOLD"
            size: 160
        }

        Repeater {
            model: tile.inBox ? [] : tile.modelData.rewards

            Column {
                required property var modelData

                Icon {
                    name: "GameResources/" + parent.modelData.icon
                    size: 120
                }

                GameText {
                    width: 120
                    text: parent.modelData.icon === "UNLIMITED_LIVES" ? parent.modelData.amount + "′" : "x" + parent.modelData.amount
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                }
            }
        }
    }

    PressArea {
        enabled: tile.inBox
        target: rewards
        label: Texts.tr("free_carousel", Texts.languageId)
        onClicked: tile.asked()
    }

    GameButton {
        id: button
        objectName: tile.available ? "claimOffer" : ""
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: Theme.spaceSmall
        height: 116
        padding: 16
        textSize: Theme.textBody
        kind: !tile.available ? GameButton.Secondary : tile.modelData.type === "IAP" ? GameButton.Gold : GameButton.Good
        iconName: !tile.available ? "UI/lock" : tile.modelData.type === "RV" ? "UI/video" : ""
        text: tile.modelData.type === "IAP" ? tile.modelData.price || "--" : Texts.tr("shop_free", Texts.languageId)
        onClicked: tile.available ? tile.claimed() : shake.restart()
    }

    SequentialAnimation {
        id: shake
        loops: 2

        NumberAnimation { target: button; property: "rotation"; to: 4; duration: 60 }
        NumberAnimation { target: button; property: "rotation"; to: -4; duration: 120 }
        NumberAnimation { target: button; property: "rotation"; to: 0; duration: 60 }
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
