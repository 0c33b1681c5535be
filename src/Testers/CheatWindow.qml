import QtQuick
import Game.Kit
import Game.Modules
import Game.Testers

CheatPanel {
    id: cheats

    active: false
    anchors.fill: parent
    subPopups: [{id: "entries", popup: entries}, {id: "reset", popup: question}]
    onResetFailed: resetting.ChangeProcessStatus(ProcessStatusUI.Failed)

    Subpopup {
        id: entries
        anchors.fill: parent

        PopupFrame {
            title: "Testers"
            spacing: 0
            closeButton.objectName: "cheatClose"
            onCloseClicked: cheats.Hide()

            Repeater {
                model: cheats.features

                ListRow {
                    id: feature
                    required property var modelData
                    required property int index
                    readonly property bool isOn: cheats.switched[modelData.id]

                    width: parent.width
                    title: modelData.name
                    clickable: false

                    Small {
                        objectName: "cheatForce" + feature.modelData.id
                        width: 220
                        text: "Force"
                        onClicked: cheats.force(feature.index)
                    }

                    Toggle {
                        objectName: "cheat" + feature.modelData.id
                        label: feature.title
                        checked: feature.isOn
                        onToggled: on => cheats.switchFeature(feature.index, on)
                    }
                }
            }

            Repeater {
                model: cheats.sources

                ListRow {
                    id: source
                    required property var modelData
                    required property int index

                    width: parent.width
                    title: modelData.name
                    subtitle: "Its offers come from"
                    clickable: false

                    Small {
                        objectName: "cheatSource" + source.modelData.id
                        width: 396
                        text: cheats.switched[source.modelData.id]
                        onClicked: cheats.nextSource(source.index)
                    }
                }
            }

            Grid {
                id: grid
                readonly property real share: (width - spacing) / 2

                width: parent.width
                topPadding: Theme.space
                columns: 2
                spacing: Theme.space

                Repeater {
                    model: cheats.actions

                    Small {
                        required property string modelData
                        required property int index

                        width: grid.share
                        text: modelData
                        onClicked: cheats.run(index)
                    }
                }

                Small {
                    width: grid.share
                    kind: GameButton.Danger
                    text: "Reset the game"
                    onClicked: cheats.ShowSubPopup("reset", true)
                }
            }
        }
    }

    Subpopup {
        id: question
        active: false
        anchors.fill: parent

        PopupFrame {
            title: "Reset the game?"
            closable: false

            GameText {
                width: parent.width
                text: "All progress and the wallet go, on this phone and in the cloud."
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }

            StatusLine {
                id: resetting
                width: parent.width
                inprocessMessage: "Resetting"
                failedMessage: "The cloud cannot be reached"
            }

            actions: [
                GameButton {
                    kind: GameButton.Secondary
                    enabled: !resetting.active
                    text: "Keep"
                    onClicked: cheats.HideSubPopup("reset")
                },
                GameButton {
                    objectName: "cheatReset"
                    kind: GameButton.Danger
                    enabled: !resetting.active
                    text: "Reset"
                    onClicked: {
                        resetting.ChangeProcessStatus(ProcessStatusUI.InProcess);
                        cheats.resetApp();
                    }
                }
            ]
        }
    }

    component Small: GameButton {
        height: Theme.touch
        kind: GameButton.Secondary
        textSize: Theme.textSmall
        padding: Theme.spaceSmall
    }
}
