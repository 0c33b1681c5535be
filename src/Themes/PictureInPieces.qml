import QtQuick
import Game.Kit
import Game.Shell

// A background that is collected piece by piece. Missing pieces have no colour or, with `tempts`, are veiled.
Item {
    id: puzzle

    property string picture
    property int columns: 1
    property int rows: 1
    property int collected: 0
    property bool tempts
    property real detail: 1080
    property color ground: Theme.surface // the colour around the picture, which rounds its corners
    readonly property real corner: Theme.radiusLarge

    clip: true

    Rectangle { // shown until the picture is drawn
        anchors.fill: parent
        color: Theme.surfaceLow
    }

    Backdrop {
        anchors.fill: parent
        picture: puzzle.collected > 0 || puzzle.tempts ? puzzle.picture : ""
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

            // Reaches a little under the next pieces, which are missing as well. Otherwise the colours would show where
            // two edges fall within a pixel.
            Item {
                width: parent.width + 4
                height: parent.height + 4
                clip: true

                Backdrop {
                    x: -cell.x
                    y: -cell.y
                    width: puzzle.width
                    height: puzzle.height
                    picture: puzzle.tempts ? "" : "Locked/" + puzzle.picture
                    detail: puzzle.detail
                }
            }

            Rectangle {
                anchors.fill: parent
                color: puzzle.tempts ? "#2EFFFFFF" : "transparent"
                border.color: puzzle.tempts ? "#E6FFFFFF" : "#B3FFFDF8"
                border.width: puzzle.tempts ? 3 : 2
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
