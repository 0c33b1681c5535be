import QtQuick
import Game.Kit
import Game.Trellune

GridNodeObject {
    id: cell

    // By NodeType: empty, correct, misplaced, wrong, selected, and correct in a finished puzzle.
    readonly property var look: [
        { face: "transparent", edge: "transparent", text: Theme.text },
        { face: Theme.correct, edge: Theme.correctDeep, text: Theme.correctText },
        { face: Theme.misplaced, edge: Theme.misplacedDeep, text: Theme.misplacedText },
        { face: Theme.absent, edge: Theme.absentDeep, text: Theme.absentText },
        { face: Theme.accent, edge: Theme.accentDeep, text: Theme.textOnAccent },
        { face: Theme.gold, edge: Theme.goldDeep, text: Theme.text }
    ][type]

    opacity: dimmed ? 0.15 : 1

    Behavior on opacity {
        NumberAnimation { duration: 200 }
    }

    Rectangle {
        anchors.fill: parent
        radius: Corners.closed(width * 0.2)
        color: cell.look.edge
    }

    Rectangle {
        anchors.fill: parent
        anchors.bottomMargin: parent.height * 0.07
        radius: Corners.closed(width * 0.2)
        color: cell.look.face
    }

    GameText {
        anchors.centerIn: parent
        anchors.verticalCenterOffset: -parent.height * 0.035
        text: cell.letter
        size: Math.round(parent.height * 0.62)
        bold: true
        shrinks: false
        color: cell.look.text
    }
}
