import QtQuick
import Game.Classic
import Game.Kit
import Game.WordRun

WordRunProgressEndGameWidget {
    id: widget

    container: card
    barController: bar
    width: parent ? parent.width : 0
    height: card.height

    Card {
        id: card
        width: parent.width
        height: implicitHeight
        padding: Theme.spaceLarge

        LevelBar {
            id: bar
            width: card.width - 2 * card.padding
        }
    }
}
