import QtQuick
import Game.Classic
import Game.Core
import Game.Kit

GameResultPanelController {
    anchors.fill: parent
    victoryPopup: victory
    lossPopup: loss
    lossWordBoard: answer

    ResultCard {
        id: victory
        ground: Theme.accent
        light: Theme.accentLight
        content: GameText {
            anchors.fill: parent
            text: Texts.tr("end_celebration")
            size: Theme.textHeadline
            bold: true
            color: Theme.textOnAccent
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }

    ResultCard {
        id: loss
        content: WordPanel {
            id: answer
            anchors.fill: parent
        }
    }
}
