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

    Card {
        id: card
        width: parent.width
        height: implicitHeight
        padding: Theme.space

        Column {
            width: card.width - 2 * card.padding
            spacing: Theme.spaceSmall

            GameText {
                width: parent.width
                text: Texts.tr("end_game_correct_word", Texts.languageId)
                bold: true
                horizontalAlignment: Text.AlignHCenter
            }

            WordPanel {
                id: board
                width: parent.width
                height: 124
                largestTile: 124
            }
        }
    }
}
