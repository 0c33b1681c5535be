import QtQuick
import Game.Kit

// One of the two versions of the progress to choose from, as described by SignInSync.
Card {
    id: card

    property string heading
    property string iconName
    property string buttonName
    property var shown
    signal chosen

    function reached(level) {
        return level > 0 ? Texts.fill(Texts.tr("level_x"), "X", level) : "-";
    }

    sunken: !shown.isRecommended
    color: shown.isRecommended ? Theme.accentPale : Theme.surfaceLow
    padding: Theme.space

    Column {
        width: parent.width
        spacing: Theme.spaceSmall

        Item {
            width: parent.width
            height: Math.max(icon.height, place.height)

            Icon {
                id: icon
                anchors.left: parent.left
                anchors.verticalCenter: parent.verticalCenter
                name: card.iconName
                size: 104
            }

            Column {
                id: place
                anchors.left: icon.right
                anchors.right: parent.right
                anchors.leftMargin: Theme.space
                anchors.verticalCenter: parent.verticalCenter

                GameText {
                    width: parent.width
                    text: card.heading
                    size: Theme.textButton
                    bold: true
                }

                Repeater {
                    model: [card.shown.phone, card.shown.played].filter(known => known)

                    GameText {
                        required property string modelData
                        width: place.width
                        text: modelData
                        size: Theme.textSmall
                        color: card.shown.isRecommended ? Theme.accentDeep : Theme.textSoft
                        bold: card.shown.isRecommended
                    }
                }
            }
        }

        GameProgressBar {
            width: parent.width
            height: 48
            value: card.shown.progress
            text: (card.shown.name ? card.shown.name + " · " : "") + Texts.fill(Texts.tr("level_x"), "X", card.shown.level)
            animated: false
        }

        Column {
            id: facts
            width: parent.width

            Repeater {
                model: [
                    [Texts.tr("sync_experience"), card.shown.experience],
                    [Texts.tr("levels_world_iq"), Numbers.written(card.shown.worldIQ, Texts.languageId)],
                    [Texts.tr("daily_word"), Numbers.written(card.shown.daily, Texts.languageId)],
                    [Texts.tr("mode_endless"), Numbers.written(card.shown.endless, Texts.languageId)],
                    [Texts.tr("sync_word_run"), card.reached(card.shown.wordRun)],
                    [Texts.tr("mode_levels"), card.reached(card.shown.levels)]
                ]

                Item {
                    required property var modelData
                    width: facts.width
                    height: 42

                    GameText {
                        anchors.left: parent.left
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width * 0.62
                        text: modelData[0]
                        size: Theme.textSmall
                        color: Theme.textSoft
                    }

                    GameText {
                        anchors.right: parent.right
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width * 0.36
                        text: modelData[1]
                        size: Theme.textSmall
                        bold: true
                        horizontalAlignment: Text.AlignRight
                    }
                }
            }
        }

        Flow {
            width: parent.width
            spacing: Theme.space

            Repeater {
                model: card.shown.balances

                Row {
                    required property var modelData
                    spacing: Theme.spaceTiny

                    Icon {
                        name: "GameResources/" + modelData.id
                        size: 52
                    }

                    GameText {
                        text: Numbers.written(modelData.amount, Texts.languageId)
                        size: Theme.textSmall
                        bold: true
                    }
                }
            }
        }

        GameButton {
            objectName: card.buttonName
            width: parent.width
            height: 120
            kind: card.shown.isRecommended ? GameButton.Primary : GameButton.Secondary
            text: Texts.tr("sync_keep")
            onClicked: card.chosen()
        }
    }
}
