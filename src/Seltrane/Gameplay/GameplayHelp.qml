import QtQuick
import Game.Core
import Game.EventGames
import Game.Kit

SimplePopup {
    anchors.fill: parent
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("seltrane_help_title", Texts.languageId)
        spacing: Theme.spaceLarge

        HelpLine {
            iconName: "UI/link"
            text: Texts.tr("seltrane_help_trace", Texts.languageId)
        }

        HelpLine {
            iconName: "UI/check"
            text: Texts.tr("seltrane_help_words", Texts.languageId)
        }

        HelpLine {
            iconName: "UI/reset"
            text: Texts.tr("seltrane_help_turn", Texts.languageId)
        }
    }
}
