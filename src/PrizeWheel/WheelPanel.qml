import QtQuick
import Game.Core
import Game.Economy
import Game.Kit
import Game.PlayerStats
import Game.PrizeWheel

RoulettePanel {
    id: panel

    anchors.fill: parent
    anchors.bottomMargin: -Theme.emptyFoot
    roulette: wheel
    result: prize

    PopUpLayer {}

    Page {
        title: Texts.tr("prize_wheel")
        canGoBack: panel.canLeave && !panel.spinning
        onBackClicked: panel.leave()
        headerItems: BalanceCounter {
            enabled: !panel.spinning
        }
        backdrop: Image {
            anchors.fill: parent
            source: "qrc:/assets/Art/PrizeWheel/fair.svg"
            sourceSize: Qt.size(1080 * Theme.pixelScale, 2400 * Theme.pixelScale)
            fillMode: Image.PreserveAspectCrop
            asynchronous: true
        }

        // --- The wheel ---
        Item {
            id: stand
            readonly property real foot: width * 0.17 // height of the stand's foot

            anchors.horizontalCenter: parent.horizontalCenter
            y: (spin.y - height - foot) * 0.62
            width: Math.min(940, parent.width - 2 * Theme.pageMargin, (spin.y - 2 * Theme.spaceLarge) / 1.17)
            height: width

            Image {
                anchors.horizontalCenter: parent.horizontalCenter
                y: parent.height / 2 - height / 12 // the wheel's axle
                width: parent.width * 0.96
                height: width * 0.8
                source: "qrc:/assets/Art/PrizeWheel/stand.svg"
                sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
                asynchronous: true
            }

            // Shadow on the ground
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

                    Column {
                        id: section
                        required property var modelData
                        required property int index
                        objectName: "wheelSign" + index
                        readonly property real turn: wheel.angle * (index + 0.5) * Math.PI / 180
                        // Distance from the centre.
                        readonly property real way: wheel.width * (wheel.angle < 30 ? 0.34 : 0.31)
                        // Distance to the nearest edge of the section
                        readonly property real room: Math.min(wheel.width * 0.44 - way,
                            way * Math.sin(Math.min(90, wheel.angle / 2) * Math.PI / 180))

                        x: (wheel.width - width) / 2 + way * Math.sin(turn)
                        y: (wheel.height - height) / 2 - way * Math.cos(turn)
                        rotation: -wheel.rotation // keeps it upright while the wheel turns

                        Icon {
                            id: face
                            anchors.horizontalCenter: parent.horizontalCenter
                            name: section.modelData.icon === "" ? "" : "GameResources/" + section.modelData.icon
                            size: section.room * (amount.visible ? 1.12 : 1.3)

                            PressArea {
                                anchors.margins: -0.2 * face.width // makes small icons easier to tap
                                target: face
                                label: Spoken.amount(section.modelData.icon, section.modelData.amount || "")
                                harmless: true
                                onClicked: panel.explain(section.modelData.icon)
                            }
                        }

                        GameText {
                            id: amount
                            anchors.horizontalCenter: parent.horizontalCenter
                            visible: section.modelData.amount > 0
                            height: size
                            text: Numbers.written(section.modelData.amount, Texts.languageId)
                            size: Math.max(34, Math.min(Theme.textButton, section.room * 0.46))
                            bold: true
                            color: Theme.textOnAccent
                        }
                    }
                }
            }

            Icon { // a picture, because a round Rectangle can show thin gaps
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

            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                y: -height * 0.42
                name: "Games/wheel-pointer"
                size: 150
            }
        }

        // --- Spin button ---
        GameButton {
            id: spin
            readonly property var faces: [{ text: "wheel_spin", icon: "UI/reset" }, { text: "wheel_spin", icon: "UI/video" },
                { text: "wheel_spin", icon: "" }, { text: "", icon: "UI/clock" }]

            objectName: "wheelSpin"
            anchors.horizontalCenter: parent.horizontalCenter
            // Above the place where the prize is collected, so that a finger that keeps tapping there buys no spin.
            anchors.bottom: marks.top
            anchors.bottomMargin: Theme.spaceHuge + Theme.space
            width: 640
            kind: panel.offer === RoulettePanel.Wait ? GameButton.Quiet : GameButton.Good
            enabled: !panel.spinning && !panel.loading && panel.offer !== RoulettePanel.Wait
            text: panel.offer === RoulettePanel.Wait ? panel.timeLeft : Texts.tr("wheel_spin")
            iconName: faces[panel.offer].icon
            priceText: panel.offer === RoulettePanel.Gems ? panel.price : ""
            priceIcon: "GameResources/GEM"
            harmless: panel.offer === RoulettePanel.Free
            onClicked: panel.press()
        }

        // The spins of this period: free ones, those for ads, and used ones
        Rectangle {
            id: marks
            readonly property bool tellsTime: panel.slots === 0 && panel.slotsReturn && panel.offer !== RoulettePanel.Wait

            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.emptyFoot + Theme.spaceHuge + Theme.space
            width: (tellsTime ? wait.width : row.width) + 2 * Theme.space
            height: 104
            radius: height / 2
            color: Theme.surface
            opacity: panel.slots > 0 || tellsTime ? 1 : 0

            Row {
                id: row
                anchors.centerIn: parent
                spacing: Theme.spaceSmall

                Repeater {
                    model: panel.slots

                    Rectangle {
                        required property int index
                        readonly property bool used: index < panel.usedSlots

                        width: 76
                        height: 76
                        radius: 38
                        color: used ? Theme.surfaceLow : index < panel.freeSlots ? Theme.gold : Theme.good

                        Icon {
                            anchors.centerIn: parent
                            name: parent.used ? "UI/check" : parent.index < panel.freeSlots ? "UI/gift" : "UI/video"
                            size: 44
                            color: parent.used ? Theme.textSoft : parent.index < panel.freeSlots ? Theme.text : Theme.textOnAccent
                        }
                    }
                }
            }

            Amount {
                id: wait
                visible: marks.tellsTime
                anchors.centerIn: parent
                iconName: "UI/clock"
                text: Texts.tr("wheel_new_spins").replace("%time%", panel.timeLeft)
                size: 44
                textSize: Theme.textSmall
                spacing: Theme.spaceSmall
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
            wayOut: collectButton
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
                    id: collectButton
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
