import QtQuick
import Game.Core
import Game.EventGames
import Game.Kit

SimplePopup {
    anchors.fill: parent
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("seltrane_help_title")
        spacing: Theme.spaceLarge

        HelpLine {
            iconName: "UI/link"
            text: Texts.tr("seltrane_help_trace")
        }

        HelpLine {
            iconName: "UI/check"
            text: Texts.tr("seltrane_help_words")
        }

        HelpLine {
            iconName: "UI/reset"
            text: Texts.tr("seltrane_help_turn")
        }
    }
}
