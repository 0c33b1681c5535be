import QtQuick
import Game.Kit

// One of the two stands of progress to choose from.
Card {
    id: column

    property string heading
    property string iconName
    property string buttonName
    property var shown
    signal chosen

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    sunken: true
    padding: Theme.space

    Column {
        width: parent.width
        spacing: Theme.spaceSmall

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: column.iconName
            size: 120

            // What the games below were played in.
            Icon {
                anchors.horizontalCenter: parent.right
                anchors.bottom: parent.bottom
                name: "Languages/" + Texts.languageId
                size: 56
            }
        }

        GameText {
            width: parent.width
            text: column.heading
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            text: column.shown.name || "-"
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        GameProgressBar {
            width: parent.width
            height: 48
            value: column.shown.progress
            text: Texts.fill(column.say("level_x"), "X", column.shown.level) + " · " + column.shown.experience
            animated: false
        }

        Repeater {
            model: [
                [column.say("levels_world_iq"), Numbers.written(column.shown.worldIQ, Texts.languageId)],
                [column.say("daily_word"), column.shown.daily],
                [column.say("sync_word_run"), Texts.fill(column.say("level_x"), "X", column.shown.wordRun)],
                [column.say("mode_levels"), Texts.fill(column.say("level_x"), "X", column.shown.levels)]
            ]

            Item {
                required property var modelData
                width: parent.width
                height: 48

                GameText {
                    anchors.left: parent.left
                    anchors.verticalCenter: parent.verticalCenter
                    width: parent.width * 0.62
                    text: modelData[0]
                    size: Theme.textSmall
                    color: Theme.textSoft
                    horizontalAlignment: Text.AlignLeft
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

        Flow {
            width: parent.width
            spacing: Theme.spaceSmall

            Repeater {
                model: column.shown.balances

                Row {
                    required property var modelData
                    spacing: Theme.spaceTiny

                    Icon {
                        name: "GameResources/" + modelData.id
                        size: 52
                    }

                    GameText {
                        text: modelData.amount
                        size: Theme.textSmall
                        bold: true
                    }
                }
            }
        }

        GameButton {
            objectName: column.buttonName
            width: parent.width
            text: column.say("sync_keep")
            onClicked: column.chosen()
        }
    }
}
