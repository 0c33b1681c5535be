import QtQuick
import Game.Kit

// The colours of the guesses so far, without letters, on a small board.
Item {
    id: board

    property int rows: 6
    property int columns: 5
    property var marks: [] // a LetterCheck for each letter

    readonly property int gap: 5
    readonly property int cell: Math.floor(Math.min((height + gap) / rows, (width + gap) / columns)) - gap
    readonly property var colors: [Theme.correct, Theme.misplaced, Theme.absent]

    Grid {
        visible: board.cell > 11 // smaller cells would be mere dots
        anchors.left: parent.left
        anchors.verticalCenter: parent.verticalCenter
        columns: board.columns
        spacing: board.gap
        layoutDirection: Theme.rightToLeft ? Qt.RightToLeft : Qt.LeftToRight

        Repeater {
            model: board.rows * board.columns

            Rectangle {
                required property int index

                width: board.cell
                height: board.cell
                radius: 5
                color: index < board.marks.length ? board.colors[board.marks[index]] : Theme.surfaceLow
            }
        }
    }
}
