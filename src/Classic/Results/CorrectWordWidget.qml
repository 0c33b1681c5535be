import QtQuick
import Game.Classic
import Game.Core
import Game.Kit

CorrectWordWidget {
    id: widget

    container: card
    wordPanel: board
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card
        title: Texts.tr("end_game_correct_word")

        WordPanel {
            id: board
            width: parent.width
            height: 124
            largestTile: 124
        }
    }
}
