import QtQuick
import Game.Classic
import Game.Core
import Game.Kit
import Game.PlayerStats

EndGamePanelController {
    id: panel

    // The parts of the game that make room for the panel.
    property list<Item> covers

    anchors.fill: parent
    active: false
    onActiveChanged: if (active) clearing.restart()

    exclamationList: ["end_exclamation_1", "end_exclamation_2", "end_exclamation_3",
        "end_exclamation_4", "end_exclamation_5", "end_exclamation_6"]
    victoryPopup: victory
    victoryParticles: stars
    lossPopup: loss
    lossWordBoard: answer

    NumberAnimation {
        id: clearing
        targets: panel.covers
        property: "opacity"
        to: 0
        duration: Theme.motion
    }

    Confetti {
        anchors.fill: parent
        running: victory.visible
    }

    ResultCard {
        id: victory
        ground: Theme.accent
        light: Theme.accentLight
        onAppeared: panel.ShowVictoryParticles()
        content: [
            Column {
                anchors.left: parent.left
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                anchors.verticalCenterOffset: 50
                spacing: Theme.spaceSmall

                GameText {
                    width: parent.width
                    text: panel.victoryExclamation
                    size: Theme.textDisplay
                    bold: true
                    color: Theme.textOnAccent
                    horizontalAlignment: Text.AlignHCenter
                }

                GameText {
                    width: parent.width
                    text: panel.attemptsText
                    size: Theme.textButton
                    color: Theme.textOnAccent
                    horizontalAlignment: Text.AlignHCenter
                }
            },
            // Stars on the upper edge of the card that light up one after another.
            Item {
                id: stars
                anchors.horizontalCenter: parent.horizontalCenter
                y: -110

                Repeater {
                    model: [{ x: -250, y: 26, size: 170, angle: -16 }, { x: -110, y: -26, size: 220, angle: 0 },
                        { x: 80, y: 26, size: 170, angle: 16 }]

                    Icon {
                        required property var modelData

                        x: modelData.x
                        y: modelData.y
                        size: modelData.size
                        rotation: modelData.angle
                        name: "UI/star"
                        color: Theme.gold
                        visible: false
                        onVisibleChanged: if (visible) shine.restart()

                        NumberAnimation on scale {
                            id: shine
                            running: false
                            from: 0
                            to: 1
                            duration: 380
                            easing.type: Easing.OutBack
                            easing.overshoot: 3
                        }
                    }
                }
            }
        ]
    }

    ResultCard {
        id: loss
        content: [
            GameText {
                id: phrase
                width: parent.width
                text: panel.lossPhrase
                size: Theme.textButton
                bold: true
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            },
            WordPanel {
                id: answer
                anchors.top: phrase.bottom
                anchors.topMargin: Theme.space
                anchors.bottom: parent.bottom
                width: parent.width
            }
        ]
    }
}
