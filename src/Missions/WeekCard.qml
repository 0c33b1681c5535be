import QtQuick
import Game.Kit

// The progress towards the week's chest.
Item {
    id: card

    property var week
    property string timeLeft

    signal claimed

    implicitHeight: 260

    Card {
        anchors.fill: parent
    }

    Item {
        anchors.fill: parent
        anchors.margins: Theme.space

        Icon {
            id: clock
            anchors.left: parent.left
            name: "UI/clock"
            size: 48
            color: Theme.textSoft
        }

        GameText {
            anchors.left: clock.right
            anchors.leftMargin: 12
            anchors.right: count.left
            anchors.verticalCenter: clock.verticalCenter
            text: Texts.tr("reset_timer") + " " + card.timeLeft
            size: Theme.textSmall
            color: Theme.textSoft
        }

        GameText {
            id: count
            anchors.right: parent.right
            anchors.verticalCenter: clock.verticalCenter
            text: Numbers.fraction(card.week.claimed, card.week.total, Texts.languageId)
            size: Theme.textSmall
            bold: true
        }

        Item {
            id: track
            anchors.left: parent.left
            anchors.right: chest.horizontalCenter
            anchors.verticalCenter: chest.verticalCenter
            height: 64

            GameProgressBar {
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width
                height: 32
                value: card.week.progress
            }

            Repeater {
                model: card.week.days

                Rectangle {
                    required property int index

                    readonly property bool done: index < card.week.daysDone
                    readonly property real place: (0.18 * index + 0.09) * track.width - width / 2

                    x: Theme.rightToLeft ? track.width - width - place : place
                    width: 60
                    height: 60
                    radius: 30
                    color: done ? Theme.good : Theme.surface
                    border.width: 5
                    border.color: done ? Theme.goodDeep : Theme.outline

                    Icon {
                        visible: parent.done
                        anchors.centerIn: parent
                        name: "UI/check"
                        size: 36
                        color: Theme.textOnAccent
                    }

                    GameText {
                        visible: !parent.done
                        anchors.centerIn: parent
                        text: parent.index + 1
                        size: Theme.textTiny
                        bold: true
                        color: Theme.textSoft
                    }
                }
            }
        }

        Item {
            id: chest
            objectName: "weeklyChest"
            anchors.right: parent.right
            anchors.bottom: parent.bottom
            width: 140
            height: 140

            Rectangle {
                id: ground
                anchors.fill: parent
                radius: width / 2
                color: card.week.chestOpen ? Theme.gold : Theme.surfaceLow
            }

            Icon {
                id: box
                anchors.centerIn: parent
                name: card.week.complete && !card.week.chestOpen ? "GameResources/GIFT_BOX_BLUE_OPEN"
                                                                 : "GameResources/GIFT_BOX_BLUE"
                size: 110

                SequentialAnimation on rotation {
                    running: card.week.chestOpen
                    loops: 3
                    NumberAnimation { to: 8; duration: 120 }
                    NumberAnimation { to: -8; duration: 240 }
                    NumberAnimation { to: 0; duration: 120 }
                    PauseAnimation { duration: 900 }
                }
            }

            PressArea {
                target: box
                enabled: card.week.chestOpen
                harmless: true
                label: Texts.tr("rewards_claim")
                onClicked: card.claimed()
            }
        }
    }
}
