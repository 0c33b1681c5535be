import QtQuick
import Game.Core
import Game.Kit
import Game.Seltrane

SimplePopup {
    anchors.fill: parent
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("seltrane_help_title", Texts.languageId)
        spacing: Theme.spaceLarge

        HelpLine {
            iconName: "UI/link"
            textKey: "seltrane_help_trace"
        }

        HelpLine {
            iconName: "UI/check"
            textKey: "seltrane_help_words"
        }

        HelpLine {
            iconName: "UI/reset"
            textKey: "seltrane_help_turn"
        }
    }
}
