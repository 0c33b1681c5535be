import QtQuick
import Game.Kit
import Game.Levels

// A part of the world's picture; the pieces that are still missing lie under paper.
Item {
    id: puzzle

    property string world
    property int columns: 1
    property int rows: 1
    property int collected: 0
    readonly property real corner: Theme.radiusLarge

    clip: true

    WorldBackground {
        anchors.fill: parent
        world: puzzle.world
    }

    Grid {
        columns: puzzle.columns

        Repeater {
            model: puzzle.columns * puzzle.rows

            Rectangle {
                required property int index

                width: puzzle.width / puzzle.columns
                height: puzzle.height / puzzle.rows
                color: Theme.surfaceLow
                border.color: Theme.outline
                border.width: 2
                opacity: index < puzzle.collected ? 0 : 0.9
            }
        }
    }

    // Rounds the corners in the colour of what lies around.
    Rectangle {
        readonly property real edge: puzzle.corner * 0.45

        anchors.fill: parent
        anchors.margins: -edge
        radius: puzzle.corner + edge
        color: "transparent"
        border.width: edge
        border.color: Theme.surface
    }
}
