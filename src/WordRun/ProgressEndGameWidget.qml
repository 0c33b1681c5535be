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

    WidgetCard {
        id: card
        padding: Theme.spaceLarge

        LevelBar {
            id: bar
            width: parent.width
        }
    }
}
