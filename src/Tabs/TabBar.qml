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

    MouseArea { // taps that miss a tab mustn't reach anything below
        anchors.fill: parent
    }

    SoftShadow {
        under: ground
        drop: -6
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        anchors.bottomMargin: -radius // only the upper corners are visible
        radius: Theme.radiusMedium
        color: Theme.surface
    }

    FontMetrics {
        id: ink
        font.family: Theme.fontFamily
        font.pixelSize: Theme.textTiny
        font.bold: true
    }

    Item {
        id: row
        // Each tab has the room that its text needs, and an equal share of the rest.
        readonly property var needs: {
            if (ink.height === 0) // evaluated again when the font is loaded, which advanceWidth() doesn't signal
                return [];
            const time = "23" + Texts.tr("hour") + " 59" + Texts.tr("minutes");
            return bar.tabs.map(tab => Math.max(100, ink.advanceWidth(Texts.tr(tab.text)),
                tab.counts ? ink.advanceWidth(time) + 20 : 0));
        }
        readonly property real share: (width - roomBefore(needs.length)) / Math.max(1, needs.length)

        function roomBefore(tab) {
            return needs.slice(0, tab).reduce((sum, need) => sum + need, 0);
        }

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
                x: Theme.rightToLeft ? row.width - before - width : before
                width: (row.needs[index] || 0) + row.share
                height: row.height

                readonly property real before: row.roomBefore(index) + index * row.share
            }
        }
    }
}
