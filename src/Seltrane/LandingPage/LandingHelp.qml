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
            iconName: "GameResources/EVENT_TOKEN_VQ"
            text: Texts.tr("seltrane_help_keys")
        }

        HelpLine {
            iconName: "UI/eye"
            text: Texts.tr("seltrane_help_picture")
        }

        HelpLine {
            iconName: "UI/gift"
            text: Texts.tr("seltrane_help_gifts")
        }
    }
}
