import QtQuick
import Game.Kit
import Game.Tabs

BottomPanelController {
    id: bar

    readonly property real covered: Theme.coveredBelow(parent)

    tabRow: row
    implicitHeight: 164 + covered

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    MouseArea { // nothing below it is tapped by a finger that misses a tab
        anchors.fill: parent
    }

    SoftShadow {
        under: ground
        drop: -6
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        anchors.bottomMargin: -radius // only the upper corners are seen
        radius: Theme.radiusMedium
        color: Theme.surface
    }

    Item {
        id: row
        width: parent.width
        height: parent.height - bar.covered

        Repeater {
            model: bar.tabs

            MenuTab {
                required property var modelData
                required property int index

                objectName: "tab_" + modelData.name
                panelName: modelData.name
                iconName: modelData.icon
                text: Texts.tr(modelData.text)
                x: (Theme.rightToLeft ? bar.tabs.length - 1 - index : index) * width
                width: row.width / bar.tabs.length
                height: row.height
            }
        }
    }
}
