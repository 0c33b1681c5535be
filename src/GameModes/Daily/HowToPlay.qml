import QtQuick
import Game.Core
import Game.GameModes
import Game.Kit

InstructionPopupLocalisation {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame
    tiles: [right.board, wrong.board, absent.board]

    component Rule: Row {
        property alias text: words.text
        readonly property alias board: tile

        width: parent.width
        spacing: Theme.spaceLarge

        WordPanel {
            id: tile
            width: 150
            height: 150
            anchors.verticalCenter: parent.verticalCenter
        }

        GameText {
            id: words
            width: parent.width - tile.width - parent.spacing
            anchors.verticalCenter: parent.verticalCenter
            wrapMode: Text.Wrap
        }
    }

    PopupFrame {
        id: popupFrame
        title: Texts.tr("how_to_play_title", Texts.languageId)
        spacing: Theme.spaceLarge

        GameText {
            width: parent.width
            text: Texts.tr("how_to_play_message", Texts.languageId)
            wrapMode: Text.Wrap
            bottomPadding: Theme.space
        }

        Rule {
            id: right
            text: Texts.tr("how_to_play_right", Texts.languageId)
        }

        Rule {
            id: wrong
            text: Texts.tr("how_to_play_wrong", Texts.languageId)
        }

        Rule {
            id: absent
            text: Texts.tr("how_to_play_absent", Texts.languageId)
        }
    }
}
