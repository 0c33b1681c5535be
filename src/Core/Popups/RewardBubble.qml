import QtQuick
import Game.Core
import Game.Kit

// Appears above its position, with a tip that points down at it.
RewardInfoBubble {
    id: bubble

    width: column.width + 2 * Theme.spaceLarge
    height: column.height + 2 * Theme.space
    transformOrigin: Item.Bottom

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    SoftShadow {
        under: ground
        opacity: 0.5
    }

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height - height / 2 - 6
        width: 44
        height: 44
        rotation: 45
        radius: 8
        color: Theme.surface
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusMedium
        color: Theme.surface
    }

    Column {
        id: column
        anchors.centerIn: parent
        spacing: 8

        Repeater {
            model: bubble.types

            Amount {
                required property int index
                required property string modelData

                spacing: 20
                iconName: "GameResources/" + modelData
                text: bubble.amounts[index] || ""
                size: 76
            }
        }
    }
}
