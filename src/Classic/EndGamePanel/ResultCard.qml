import QtQuick
import Game.Kit

// A card that pops up where the keyboard was, so that the board above it can still be read.
Item {
    id: card

    property color ground: Theme.surface
    property color light: ground // at its upper edge
    property alias content: holder.data

    signal appeared

    anchors.left: parent.left
    anchors.right: parent.right
    anchors.bottom: parent.bottom
    anchors.margins: Theme.pageMargin
    anchors.bottomMargin: Theme.coveredBelow(parent) + Math.min(120, parent.height * 0.06)
    height: Math.min(500, parent.height * 0.29)
    visible: false

    onVisibleChanged: {
        if (visible) {
            pop.restart();
            appeared();
        }
    }

    SoftShadow {
        under: sheet
        drop: 16
    }

    ShadedRect {
        id: sheet
        anchors.fill: parent
        radius: Theme.radiusHuge
        light: card.light
        shade: card.ground
    }

    Item {
        id: holder
        anchors.fill: parent
        anchors.margins: Theme.spaceLarge
    }

    NumberAnimation on scale {
        id: pop
        running: false
        from: 0.3
        to: 1
        duration: 420
        easing.type: Easing.OutBack
    }
}
