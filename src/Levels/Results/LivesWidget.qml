import QtQuick
import Game.Economy
import Game.Kit
import Game.Levels

LivesWidget {
    container: card
    width: parent ? parent.width : 0
    height: card.height

    Card {
        id: card
        width: parent.width
        height: 168
        padding: Theme.space

        Item {
            width: card.width - 2 * card.padding
            height: card.height - 2 * card.padding

            GameText {
                anchors.left: parent.left
                anchors.leftMargin: Theme.space
                anchors.right: lives.left
                anchors.verticalCenter: parent.verticalCenter
                text: Texts.tr("levels_lives")
                bold: true
            }

            LivesCounter {
                id: lives
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                anchors.verticalCenterOffset: -20 // the time to the next life is shown below
                ground: Theme.surfaceLow
            }
        }
    }
}
