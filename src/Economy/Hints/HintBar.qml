import QtQuick
import Game.Economy
import Game.Kit

ClassicHintsController {
    readonly property bool takesGems: active && row.visible && Array.from(row.children).some(hint => hint.payment === 1)

    buttons: row
    width: row.width
    height: row.height

    Row {
        id: row
        spacing: Theme.space
    }
}
