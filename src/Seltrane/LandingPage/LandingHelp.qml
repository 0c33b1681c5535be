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
            iconName: "GameResources/EVENT_TOKEN_VQ"
            text: Texts.tr("seltrane_help_keys", Texts.languageId)
        }

        HelpLine {
            iconName: "UI/eye"
            text: Texts.tr("seltrane_help_picture", Texts.languageId)
        }

        HelpLine {
            iconName: "UI/gift"
            text: Texts.tr("seltrane_help_gifts", Texts.languageId)
        }
    }
}
