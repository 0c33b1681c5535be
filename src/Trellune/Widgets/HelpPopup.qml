import QtQuick
import Game.Core
import Game.EventGames
import Game.Kit

// Explains how to play the crossword.
SimplePopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("how_to_play_title")
        spacing: Theme.spaceLarge

        Repeater {
            model: [["QZ_Announcement_Gesture", "trellune_announcement_info1"],
                ["QZ_Announcement_Swaps", "trellune_announcement_info2"],
                ["QZ_Announcement_Tower", "trellune_announcement_info3"],
                ["EVENT_TOKEN_QZ", "trellune_help_lives"]]

            HelpLine {
                required property var modelData

                iconName: "GameResources/" + modelData[0]
                text: Texts.tr(modelData[1])
            }
        }
    }
}
