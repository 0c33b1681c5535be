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
            iconName: "GameResources/EVENT_TOKEN_VQ"
            textKey: "seltrane_help_keys"
        }

        HelpLine {
            iconName: "UI/eye"
            textKey: "seltrane_help_picture"
        }

        HelpLine {
            iconName: "UI/gift"
            textKey: "seltrane_help_gifts"
        }
    }
}
