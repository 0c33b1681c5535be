import QtQuick
import Game.Kit
import Game.Shell

// A background that is collected piece by piece; what is missing is still without colour.
Item {
    id: puzzle

    property string picture
    property int columns: 1
    property int rows: 1
    property int collected: 0
    property real detail: 1080
    property color ground: Theme.surface // of what lies around, which rounds the corners
    readonly property real corner: Theme.radiusLarge

    clip: true

    Rectangle { // until the picture is drawn
        anchors.fill: parent
        color: Theme.surfaceLow
    }

    Backdrop {
        anchors.fill: parent
        picture: puzzle.collected > 0 ? puzzle.picture : ""
        detail: puzzle.detail
    }

    Repeater {
        model: puzzle.collected < puzzle.columns * puzzle.rows ? puzzle.columns * puzzle.rows : 0

        Item {
            id: cell
            required property int index

            x: index % puzzle.columns * width
            y: Math.floor(index / puzzle.columns) * height
            width: puzzle.width / puzzle.columns
            height: puzzle.height / puzzle.rows
            visible: index >= puzzle.collected
            clip: true

            Backdrop {
                x: -cell.x
                y: -cell.y
                width: puzzle.width
                height: puzzle.height
                picture: "Locked/" + puzzle.picture
                detail: puzzle.detail
            }

            Rectangle {
                anchors.fill: parent
                color: "transparent"
                border.color: Theme.surface
                border.width: 2
                opacity: 0.7
            }
        }
    }

    Rectangle {
        readonly property real edge: puzzle.corner * 0.45

        anchors.fill: parent
        anchors.margins: -edge
        radius: puzzle.corner + edge
        color: "transparent"
        border.width: edge
        border.color: puzzle.ground
    }
}
