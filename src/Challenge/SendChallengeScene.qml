import QtQuick
import Game.Challenge
import Game.Core
import Game.Kit

SendChallengeController {
    id: screen

    anchors.fill: parent
    createWordPanel: written
    sendWordPanel: chosen
    keyboard: keys
    koreanKeyboard: koreanKeys
    submitButton: submit

    onForgotten: {
        playerName.clear();
        hint.clear();
    }
    onMessageShown: message => toast.show(message)

    Page {
        title: Texts.tr("mode_challenge")
        onBackClicked: screen.sending ? screen.Back() : screen.Exit()

        // --- The word ---
        Item {
            id: writing
            anchors.fill: parent
            visible: !screen.sending

            Grid {
                id: flags
                anchors.horizontalCenter: parent.horizontalCenter
                anchors.top: parent.top
                anchors.topMargin: Theme.spaceSmall
                columns: 5
                spacing: Theme.spaceSmall

                Repeater {
                    model: screen.languages

                    Item {
                        id: flag
                        required property var modelData
                        readonly property bool chosen: modelData.name === screen.selectedLanguage

                        objectName: "challengeLanguage" + modelData.id
                        width: 184
                        height: Theme.touch

                        Rectangle {
                            id: flagFace
                            anchors.fill: parent
                            radius: Theme.radiusMedium
                            color: flag.chosen ? Theme.accentPale : "transparent"
                            border.width: flag.chosen ? 6 : 0
                            border.color: Theme.accent

                            Icon {
                                anchors.centerIn: parent
                                name: "Languages/" + flag.modelData.id
                                size: flag.chosen ? 92 : 76
                            }
                        }

                        PressArea {
                            target: flagFace
                            label: flag.modelData.native
                            harmless: true
                            onClicked: screen.ChangeChallengeLanguage(flag.modelData.name)

                            Accessible.selectable: true
                            Accessible.selected: flag.chosen
                        }
                    }
                }
            }

            Row {
                id: sizes
                anchors.horizontalCenter: parent.horizontalCenter
                anchors.top: flags.bottom
                anchors.topMargin: Theme.space
                spacing: Theme.space

                Repeater {
                    model: screen.lengths

                    GameButton {
                        required property int modelData

                        objectName: "challengeLength" + modelData
                        width: 200
                        height: Theme.touch
                        kind: modelData === screen.selectedLength ? GameButton.Primary : GameButton.Secondary
                        text: modelData
                        about: Texts.tr("difficulty_%1letter".arg(modelData))
                        harmless: true
                        onClicked: screen.SetSelectedLength(modelData)
                    }
                }
            }

            Column {
                anchors.top: sizes.bottom
                anchors.bottom: submit.top
                anchors.left: parent.left
                anchors.right: parent.right
                anchors.margins: Theme.pageMargin
                spacing: Theme.space

                GameText {
                    id: question
                    width: parent.width
                    text: Texts.tr("challenge_write_word")
                    color: Theme.textSoft
                    wrapMode: Text.Wrap
                    horizontalAlignment: Text.AlignHCenter
                }

                WordPanel {
                    id: written
                    width: parent.width
                    height: parent.height - question.height - parent.spacing
                    largestTile: 190
                }
            }

            SubmitKey {
                id: submit
                anchors.bottom: keys.top
                anchors.bottomMargin: Theme.space
                anchors.horizontalCenter: parent.horizontalCenter
                width: 620
            }

            Keyboard {
                id: keys
                anchors.left: parent.left
                anchors.right: parent.right
                anchors.leftMargin: 14
                anchors.rightMargin: 14
                anchors.bottom: parent.bottom
                anchors.bottomMargin: Theme.space
                height: Math.min(screen.writesSyllables ? 620 : idealHeight, 620, Math.max(400, writing.height * 0.38))
                active: !screen.writesSyllables
            }

            Loader {
                id: koreanKeys
                anchors.fill: keys
                active: screen.writesSyllables
                asynchronous: true
                visible: status === Loader.Ready
                sourceComponent: KoreanChallengeKeyboard {
                    syllableState: screen.koTileState
                }
            }
        }

        // --- Name, hint and sending ---
        Column {
            visible: screen.sending
            anchors.top: parent.top
            anchors.topMargin: Theme.spaceLarge
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * Theme.pageMargin
            spacing: Theme.spaceLarge

            WordPanel {
                id: chosen
                width: parent.width
                height: 220
                largestTile: 170
            }

            GameText {
                width: parent.width
                text: Texts.tr("challenge_send_message")
                color: Theme.textSoft
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }

            TextBox {
                id: playerName
                objectName: "challengeName"
                width: parent.width
                maximumLength: 40
                placeholder: Texts.tr("challenge_your_name")
            }

            TextBox {
                id: hint
                objectName: "challengeHint"
                width: parent.width
                maximumLength: 100
                placeholder: Texts.tr("challenge_hint_optional")
            }

            GameButton {
                objectName: "challengeSend"
                anchors.horizontalCenter: parent.horizontalCenter
                width: 620
                kind: GameButton.Good
                text: Texts.tr("challenge_send")
                harmless: true
                iconName: "UI/share"
                onClicked: screen.SendChallenge(playerName.text, hint.text)
            }
        }
    }

    Toast {
        id: toast
    }
}
