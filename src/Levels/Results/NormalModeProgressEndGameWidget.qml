import QtQuick
import Game.Classic
import Game.Kit
import Game.Levels

NormalModeProgressEndGameWidget {
    id: widget

    container: card
    levelBar: bar
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card
        spacing: Theme.space
        title: widget.title

        LevelBar {
            id: bar
            width: parent.width
        }
    }
}
