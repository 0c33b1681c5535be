import QtQuick
import Game.Economy
import Game.Kit

ClassicHintsController {
    buttons: row
    width: row.width
    height: row.height

    Row {
        id: row
        spacing: Theme.space
    }
}
