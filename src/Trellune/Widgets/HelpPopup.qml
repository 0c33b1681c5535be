import QtQuick
import Game.Core
import Game.Kit

// How the crossword is played.
SimplePopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("how_to_play_title", Texts.languageId)
        spacing: Theme.spaceLarge

        Repeater {
            model: [["QZ_Announcement_Gesture", "trellune_announcement_info1"],
                ["QZ_Announcement_Swaps", "trellune_announcement_info2"],
                ["QZ_Announcement_Tower", "trellune_announcement_info3"],
                ["EVENT_TOKEN_QZ", "trellune_help_lives"]]

            Row {
                id: line
                required property var modelData

                width: popupFrame.scroll.width
                spacing: Theme.spaceLarge

                Icon {
                    id: picture
                    anchors.verticalCenter: parent.verticalCenter
                    name: "GameResources/" + line.modelData[0]
                    size: 170
                }

                GameText {
                    width: parent.width - picture.width - parent.spacing
                    anchors.verticalCenter: parent.verticalCenter
                    text: Texts.tr(line.modelData[1], Texts.languageId)
                    wrapMode: Text.Wrap
                }
            }
        }
    }
}
