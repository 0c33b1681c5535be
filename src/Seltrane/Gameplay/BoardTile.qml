import QtQuick
import Game.Kit
import Game.Seltrane

// The trace is drawn between the tile's face and its letter.
BoardTile {
    id: tile

    readonly property bool isDark: faceColor.hslLightness < 0.62

    SoftShadow {
        under: edge
        drop: 6
        opacity: 0.5
    }

    Rectangle {
        id: edge
        anchors.fill: parent
        radius: Corners.closed(tile.width * 0.2)
        color: Qt.darker(tile.faceColor, 1.18)
    }

    Rectangle {
        anchors.fill: parent
        anchors.bottomMargin: tile.selected ? 0 : Math.max(6, tile.height * 0.05)
        radius: edge.radius
        color: tile.faceColor
    }

    Item {
        parent: tile.lettersLayer
        x: tile.x
        y: tile.y
        width: tile.width
        height: tile.height
        rotation: tile.rotation
        opacity: tile.labelsAlpha

        GameText {
            anchors.centerIn: parent
            anchors.verticalCenterOffset: -parent.height * 0.02
            text: tile.letter
            size: parent.height * 0.58
            bold: true
            color: tile.isDark ? Theme.textOnAccent : Theme.text
        }

        // The number of words that start here, and of all that use the tile.
        GameText {
            visible: tile.countsWords
            x: parent.width * 0.1
            y: parent.height * 0.05
            text: tile.startCount
            size: Math.max(Theme.textTiny, parent.height * 0.2)
            bold: true
            color: tile.isDark ? Theme.textOnAccent : Theme.goodDeep
        }

        GameText {
            visible: tile.countsWords
            x: parent.width * 0.9 - width
            y: parent.height * 0.95 - height
            text: tile.containsCount
            size: Math.max(Theme.textTiny, parent.height * 0.2)
            bold: true
            color: tile.isDark ? Theme.textOnAccent : Theme.accentDeep
        }
    }
}
