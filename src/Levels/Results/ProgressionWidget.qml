import QtQuick
import Game.Classic
import Game.Kit
import Game.Levels

ProgressionWidget {
    id: widget

    container: card
    levelBar: bar
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card
        spacing: Theme.space

        LevelBar {
            id: bar
            width: parent.width
        }

        GameText {
            width: parent.width
            text: widget.goal
            size: Theme.textSmall
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
