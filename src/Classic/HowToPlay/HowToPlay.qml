import QtQuick
import Game.Classic
import Game.Core
import Game.Kit

InstructionPopupLocalisation {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame
    tiles: [right.board, wrong.board, absent.board]

    component Rule: Row {
        property alias text: words.text
        readonly property alias board: tile

        width: parent.width
        spacing: Theme.spaceLarge

        WordPanel {
            id: tile
            width: 150
            height: 150
            anchors.verticalCenter: parent.verticalCenter
        }

        GameText {
            id: words
            width: parent.width - tile.width - parent.spacing
            anchors.verticalCenter: parent.verticalCenter
            wrapMode: Text.Wrap
        }
    }

    PopupFrame {
        id: popupFrame
        title: Texts.tr("how_to_play_title")
        spacing: Theme.spaceLarge

        GameText {
            width: parent.width
            text: Texts.tr("how_to_play_message")
            wrapMode: Text.Wrap
            bottomPadding: Theme.space
        }

        Rule {
            id: right
            text: Texts.tr("how_to_play_right")
        }

        Rule {
            id: wrong
            text: Texts.tr("how_to_play_wrong")
        }

        Rule {
            id: absent
            text: Texts.tr("how_to_play_absent")
        }

        Rectangle {
            width: parent.width
            height: 4
            radius: 2
            color: Theme.surfaceLow
        }

        // Explains the hint buttons next to the keyboard, which only show their price.
        Loader {
            width: parent.width
            active: popup.active // created when needed, so that the board opens sooner

            sourceComponent: Column {
                spacing: Theme.spaceSmall

                Repeater {
                    model: ["HINT_REVEAL_LETTER", "HINT_REVEAL_KEYBOARD", "HINT_REVEAL_KEYBOARD_CORRECT"]

                    Row {
                        id: help
                        required property string modelData

                        width: parent.width
                        spacing: Theme.spaceLarge

                        Item {
                            width: 150
                            height: 96
                            anchors.verticalCenter: parent.verticalCenter

                            Icon {
                                anchors.centerIn: parent
                                name: "GameResources/" + help.modelData
                                size: 92
                            }
                        }

                        GameText {
                            width: parent.width - 150 - parent.spacing
                            anchors.verticalCenter: parent.verticalCenter
                            text: Texts.tr("ceremony_description_" + help.modelData)
                            size: Theme.textSmall
                            color: Theme.textSoft
                            wrapMode: Text.Wrap
                        }
                    }
                }
            }
        }
    }
}
