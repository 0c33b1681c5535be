import QtQuick
import Game.Kit

// The name of the game on tiles of its board.
Row {
    id: row

    readonly property string name: Texts.tr("game_name")
    readonly property var faces: [Theme.correct, Theme.misplaced, Theme.accent]
    readonly property var edges: [Theme.correctDeep, Theme.misplacedDeep, Theme.accentDeep]

    LayoutMirroring.enabled: false // Latin letters also in Arabic
    spacing: 10

    Repeater {
        model: row.name.length

        Rectangle {
            required property int index

            width: 84
            height: 96
            radius: 20
            color: row.edges[index % 3]

            Rectangle {
                width: parent.width
                height: parent.height - 8
                radius: parent.radius
                color: row.faces[parent.index % 3]

                GameText {
                    anchors.centerIn: parent
                    text: row.name[parent.parent.index].toUpperCase()
                    size: 60
                    bold: true
                    languageId: "EN"
                    color: Theme.textOnAccent
                }
            }
        }
    }
}
