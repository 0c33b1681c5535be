import QtQuick
import Game.Kit
import Game.PlayerStats
import Game.Trellune

TowerController {
    id: tower

    readonly property real sky: 220
    readonly property real art: 560 // height of the picture at the top
    readonly property bool bursts: cheer === TowerController.ConfettiBurst

    onBurstsChanged: if (bursts) burst.play()

    scroll: view
    hero: walker
    floorHeight: 340
    topHeight: sky + art
    doorDistance: 580

    function picture(name) {
        return "qrc:/assets/Art/Trellune/" + name + ".svg";
    }

    component Piece: Image {
        width: 900
        sourceSize.width: Math.ceil(width * Theme.pixelScale)
    }

    Flickable {
        id: view
        anchors.fill: parent
        contentWidth: width
        contentHeight: tower.topHeight + tower.floorCount * tower.floorHeight + 420
        clip: true
        boundsBehavior: Flickable.StopAtBounds

        Item {
            id: content
            x: (view.width - width) / 2
            width: 900
            height: view.contentHeight

            Piece {
                id: top
                y: tower.sky
                height: tower.art
                source: tower.picture("tower-top")

                Piece {
                    id: flag
                    width: 160
                    height: 200
                    anchors.horizontalCenter: parent.horizontalCenter
                    anchors.bottom: parent.top
                    anchors.bottomMargin: -30
                    transformOrigin: Item.BottomLeft // at the foot of its pole
                    source: tower.picture("tower-flag")

                    SequentialAnimation on rotation {
                        running: tower.cheer === TowerController.Celebration
                        alwaysRunToEnd: true // a tap may skip it
                        loops: 4
                        NumberAnimation { to: 16; duration: 140; easing.type: Easing.InOutSine }
                        NumberAnimation { to: -16; duration: 280; easing.type: Easing.InOutSine }
                        NumberAnimation { to: 0; duration: 140; easing.type: Easing.InOutSine }
                    }
                }

                Icon {
                    id: reward
                    x: 450 - size / 2
                    y: 520 - size
                    name: tower.rewardIcon === "" ? "" : "GameResources/" + tower.rewardIcon
                    size: 190

                    SequentialAnimation on rotation {
                        running: tower.cheer === TowerController.ShakeReward
                        alwaysRunToEnd: true // a tap may skip it
                        loops: 3
                        NumberAnimation { to: 8; duration: 80 }
                        NumberAnimation { to: -8; duration: 160 }
                        NumberAnimation { to: 0; duration: 80 }
                    }

                    PressArea {
                        label: Texts.tr("reward")
                        harmless: true
                        onClicked: tower.ShowRewardDetailsPopup()
                    }
                }

                Particles {
                    id: burst
                    anchors.centerIn: reward
                    width: 800
                    height: width
                    effect: "burst"
                }
            }

            // Only floors that are visible or about to be are created.
            Repeater {
                model: tower.floorCount

                Loader {
                    id: floor
                    required property int index
                    readonly property int number: tower.floorCount - 1 - index

                    y: tower.topHeight + index * tower.floorHeight
                    active: y + tower.floorHeight > view.contentY - 500 && y < view.contentY + view.height + 500

                    sourceComponent: Piece {
                        height: tower.floorHeight
                        source: tower.picture("tower-floor-" + (floor.number % 4 + 1))

                        Rectangle {
                            x: 36
                            y: 26
                            width: 84
                            height: 84
                            radius: 42
                            color: Theme.accent

                            GameText {
                                anchors.centerIn: parent
                                text: floor.number + 1
                                bold: true
                                color: Theme.textOnAccent
                            }
                        }
                    }
                }
            }

            Piece {
                y: tower.topHeight + tower.floorCount * tower.floorHeight
                height: 420
                source: tower.picture("tower-bottom")
            }

            Item {
                id: walker
                width: 1

                readonly property real below: Math.max(0, -tower.stairs)
                readonly property real above: Math.max(0, tower.stairs)

                Rectangle { // the hatch that the hero comes out of
                    x: 96
                    y: 298
                    width: 168
                    height: 20
                    radius: 10
                    color: "#4D3B6A"
                    opacity: Math.min(1, 8 * walker.below)
                }

                Item {
                    width: 400
                    height: 308 // puts the feet on the floor
                    clip: walker.below > 0

                    Image {
                        id: mouse
                        objectName: "hero"
                        property int pace: 0

                        // Behind the door, stairs lead up and away from the viewer.
                        x: 100 + 24 * walker.above
                        y: parent.height - height * (1 - walker.below) - 104 * walker.above
                        scale: 1 - 0.58 * Math.sqrt(walker.above)
                        transformOrigin: Item.Bottom
                        width: 160
                        height: 190
                        sourceSize: Qt.size(Math.ceil(width * Theme.pixelScale), Math.ceil(height * Theme.pixelScale))
                        source: tower.picture(["hero", "hero-step-1", "hero-step-2"][tower.walking ? 1 + pace : 0])

                        SequentialAnimation on pace {
                            running: tower.walking
                            loops: Animation.Infinite
                            PropertyAction { value: 0 }
                            PauseAnimation { duration: 140 }
                            PropertyAction { value: 1 }
                            PauseAnimation { duration: 140 }
                        }
                    }
                }
            }
        }
    }

    Item {
        anchors.fill: parent
        clip: true

        Confetti {
            anchors.fill: parent
            running: tower.bursts
        }
    }
}
