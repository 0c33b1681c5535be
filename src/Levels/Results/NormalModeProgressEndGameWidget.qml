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

    Card {
        id: card
        width: parent.width
        height: implicitHeight
        padding: Theme.space

        Column {
            width: card.width - 2 * card.padding
            spacing: Theme.space

            GameText {
                width: parent.width
                text: widget.title
                bold: true
                horizontalAlignment: Text.AlignHCenter
            }

            LevelBar {
                id: bar
                width: parent.width
            }
        }
    }
}
