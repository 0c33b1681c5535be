import QtQuick
import Game.Core
import Game.Kit

// What each hint of the bar does.
SimplePopup {
    id: popup

    property var hints: []

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("hints_help_title", Texts.languageId)
        spacing: Theme.spaceLarge

        Repeater {
            model: popup.hints

            Row {
                id: line
                required property string modelData

                width: popupFrame.scroll.width
                spacing: Theme.spaceLarge

                Icon {
                    id: picture
                    anchors.verticalCenter: parent.verticalCenter
                    name: "GameResources/" + line.modelData
                    size: 150
                }

                Column {
                    width: parent.width - picture.width - parent.spacing
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: Theme.spaceTiny

                    GameText {
                        width: parent.width
                        text: Texts.tr("hint_title_" + line.modelData, Texts.languageId)
                        bold: true
                    }

                    GameText {
                        width: parent.width
                        text: Texts.tr("hint_description_" + line.modelData, Texts.languageId)
                        size: Theme.textSmall
                        color: Theme.textSoft
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }
}
