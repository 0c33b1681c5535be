import QtQuick
import Game.Core
import Game.EventGames
import Game.Kit

// Explains each hint of the bar.
SimplePopup {
    id: popup

    property var hints: []

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("hints_help_title")
        spacing: Theme.spaceLarge

        Repeater {
            model: popup.hints

            HelpLine {
                required property string modelData

                iconName: "GameResources/" + modelData
                title: Texts.tr("hint_title_" + modelData)
                text: Texts.tr("hint_description_" + modelData)
            }
        }
    }
}
