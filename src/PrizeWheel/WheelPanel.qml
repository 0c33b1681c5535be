import QtQuick
import Game.Core
import Game.Economy
import Game.Kit
import Game.PlayerStats
import Game.PrizeWheel

RoulettePanel {
    id: panel

    anchors.fill: parent
    roulette: wheel
    result: prize

    PopUpLayer {}

    Page {
        title: Texts.tr("prize_wheel")
        canGoBack: panel.canLeave && !panel.spinning
        onBackClicked: panel.leave()
        headerItems: CurrencyCounter {
            currencyId: "GEM"
            enabled: !panel.spinning
        }

        MouseArea {
            anchors.fill: parent
        }

        // --- The wheel ---
        Item {
            id: stand
            anchors.horizontalCenter: parent.horizontalCenter
            y: (spin.y - height) / 2
            width: Math.min(960, parent.width - 2 * Theme.pageMargin, spin.y - 2 * Theme.spaceHuge)
            height: width

            // Its shadow on the ground
            Rectangle {
                width: parent.width
                height: parent.height
                y: 16
                radius: width / 2
                color: Theme.text
                opacity: 0.14
            }

            Item {
                id: wheel
                readonly property real angle: 360 / Math.max(1, panel.sections.length)

                anchors.fill: parent

                Image {
                    anchors.fill: parent
                    sourceSize: Qt.size(Math.ceil(width * Theme.pixelScale), Math.ceil(height * Theme.pixelScale))
                    source: WheelPicture.source(panel.sections.length, ["#8259CC", "#D06A00", "#0C8474", "#D84B5A",
                        "#3F74D6", "#B8417F", "#6A40B5", "#2E8B57"], Theme.accentDeep)
                    asynchronous: true
                }

                Repeater {
                    model: panel.sections

                    Item {
                        id: section
                        required property var modelData
                        required property int index

                        anchors.fill: parent
                        rotation: wheel.angle * (index + 0.5)

                        Icon {
                            id: face
                            anchors.horizontalCenter: parent.horizontalCenter
                            y: parent.height * 0.085
                            name: "GameResources/" + section.modelData.icon
                            size: Math.min(150, parent.width * 0.62 * Math.sin(Math.min(90, wheel.angle / 2) * Math.PI / 180))

                            PressArea {
                                anchors.margins: -0.2 * face.width // the small ones, too, are easy to hit
                                target: face
                                label: Spoken.amount(section.modelData.icon, section.modelData.amount || "")
                                onClicked: panel.explain(section.modelData.icon)
                            }
                        }

                        GameText {
                            anchors.horizontalCenter: parent.horizontalCenter
                            anchors.top: face.bottom
                            visible: section.modelData.amount > 0
                            text: section.modelData.amount
                            size: Theme.textBody
                            bold: true
                            color: Theme.textOnAccent
                        }
                    }
                }
            }

            Icon { // a picture: a round surface is drawn in pieces, which may leave a line between them
                anchors.centerIn: parent
                name: "Games/wheel-hub"
                size: parent.width * 0.17

                Icon {
                    anchors.centerIn: parent
                    name: "UI/star"
                    size: parent.width * 0.56
                    color: Theme.gold
                }
            }

            // The pointer
            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                y: -height * 0.52
                width: 84
                height: 84
                radius: 14
                rotation: 45
                color: Theme.gold
                border.width: 8
                border.color: Theme.surface
            }
        }

        // --- The way to turn it ---
        GameButton {
            id: spin
            readonly property var faces: [{ text: "wheel_spin", icon: "UI/reset" }, { text: "wheel_spin", icon: "UI/video" },
                { text: "wheel_spin", icon: "" }, { text: "", icon: "UI/clock" }]

            objectName: "wheelSpin"
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: marks.top
            anchors.bottomMargin: Theme.spaceLarge
            width: 640
            kind: panel.offer === RoulettePanel.Wait ? GameButton.Quiet : GameButton.Good
            enabled: !panel.spinning && !panel.loading && panel.offer !== RoulettePanel.Wait
            text: panel.offer === RoulettePanel.Wait ? panel.timeLeft : Texts.tr("wheel_spin")
            iconName: faces[panel.offer].icon
            priceText: panel.offer === RoulettePanel.Gems ? panel.price : ""
            priceIcon: "GameResources/GEM"
            onClicked: panel.press()
        }

        Row {
            id: marks
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.spaceHuge
            height: 40
            spacing: Theme.space

            Repeater {
                model: panel.slots

                Rectangle {
                    required property int index

                    width: 40
                    height: 40
                    radius: 20
                    color: index < panel.usedSlots ? Theme.surfaceLowest : Theme.gold
                }
            }
        }
    }

    Rectangle {
        anchors.fill: parent
        visible: panel.loading
        color: Theme.dim

        MouseArea {
            anchors.fill: parent
        }

        Spinner {
            anchors.centerIn: parent
            size: 180
            color: Theme.textOnAccent
        }
    }

    RouletteResult {
        id: prize
        anchors.fill: parent
        active: false
        frame: prizeFrame

        Confetti {
            anchors.fill: parent
            running: prize.active
        }

        PopupFrame {
            id: prizeFrame
            closable: false
            title: Texts.tr("wheel_won")
            spacing: Theme.spaceLarge

            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: prize.box !== ""
                name: visible ? "GameResources/" + prize.box : ""
                size: 260
            }

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Theme.spaceHuge

                Repeater {
                    model: prize.rewards

                    Amount {
                        required property var modelData

                        below: true
                        spacing: Theme.spaceSmall
                        iconName: "GameResources/" + modelData.icon
                        text: modelData.amount
                        size: 210
                        textSize: Theme.textHeadline
                    }
                }
            }

            actions: Column {
                id: answers
                spacing: Theme.space

                GameButton {
                    objectName: "wheelDouble"
                    width: answers.width
                    kind: GameButton.Good
                    text: Texts.tr("wheel_double")
                    iconName: "UI/video"
                    onClicked: prize.doubleCollect()
                }

                GameButton {
                    objectName: "wheelCollect"
                    kind: GameButton.Secondary
                    width: answers.width
                    text: Texts.tr("rewards_claim")
                    onClicked: prize.collect()
                }
            }
        }
    }
}
