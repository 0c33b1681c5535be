import QtQuick
import Game.Core
import Game.EventGames
import Game.Kit
import Game.Seltrane

WordsListsPanel {
    id: panel

    anchors.fill: parent
    anchors.bottomMargin: -Theme.emptyFoot
    topBarController: bar

    PopUpLayer {}

    MouseArea {
        anchors.fill: parent
    }

    EventPage {
        game: "Seltrane"
    }

    SafeArea {
        ScreenBar {
            id: bar
        }

        GameProgressBar {
            id: progress
            anchors.top: bar.bottom
            anchors.topMargin: Theme.space
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * Theme.pageMargin
            height: 84
            value: panel.totalWords > 0 ? panel.wordsFound / panel.totalWords : 0
            text: Texts.tr("name_and_value").replace("%name%", Texts.tr("words"))
                .replace("%value%", Numbers.fraction(panel.wordsFound, panel.totalWords, Texts.languageId))
            ground: Theme.surface
            animated: false
        }

        Flickable {
            anchors.top: progress.bottom
            anchors.bottom: parent.bottom
            anchors.topMargin: Theme.spaceLarge
            width: parent.width
            contentHeight: lists.height + Theme.spaceHuge
            clip: true

            Column {
                id: lists
                x: Theme.pageMargin
                width: parent.width - 2 * x
                spacing: Theme.spaceLarge

                Repeater {
                    model: panel.lists

                    Card {
                        id: list
                        required property var modelData

                        width: lists.width
                        color: modelData.isBonus ? Theme.accentPale : Theme.surface

                        Column {
                            width: parent.width
                            spacing: Theme.space

                            Item {
                                width: parent.width
                                height: title.height

                                GameText {
                                    id: title
                                    anchors.left: parent.left
                                    text: list.modelData.title
                                    bold: true
                                    color: list.modelData.isBonus ? Theme.accentDeep : Theme.text
                                }

                                GameText {
                                    anchors.right: parent.right
                                    text: list.modelData.progress
                                    bold: true
                                    color: list.modelData.isBonus ? Theme.accent : Theme.goodDeep
                                }
                            }

                            Flow {
                                width: parent.width
                                spacing: Theme.spaceLarge

                                Repeater {
                                    model: list.modelData.words

                                    GameText {
                                        required property var modelData

                                        text: modelData.text
                                        bold: true
                                        opacity: modelData.found ? 1 : 0.2
                                    }
                                }
                            }
                        }
                    }
                }
            }
        }
    }
}
