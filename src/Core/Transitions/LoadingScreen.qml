import QtQuick
import Game.Core
import Game.Kit

LoadingScreen {
    id: screen

    anchors.fill: parent
    panel: everything
    background: ground
    gameIcon: nameOfGame
    loadingBar: bar
    loadingAnimation: turning
    overlay: dimmer
    wipeOverlay: wipeDimmer
    band: sweep

    Item {
        id: everything
        anchors.fill: parent

        Rectangle {
            id: ground
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.backgroundTop }
                GradientStop { position: 1; color: Theme.backgroundBottom }
            }
        }

        // Blocks taps on the screen below.
        MouseArea {
            anchors.fill: parent
        }

        Rectangle {
            id: dimmer
            anchors.fill: parent
            visible: false
            color: Theme.dim
        }

        // The game's name is written on letter tiles that hop one after another.
        Row {
            id: nameOfGame
            readonly property string name: Texts.tr("game_name")
            readonly property var faces: [Theme.correct, Theme.misplaced, Theme.accent]
            readonly property var edges: [Theme.correctDeep, Theme.misplacedDeep, Theme.accentDeep]

            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height * 0.36
            spacing: 14

            Repeater {
                model: nameOfGame.name.length

                Rectangle {
                    id: tile
                    required property int index

                    width: 116
                    height: 134
                    radius: 26
                    color: nameOfGame.edges[index % 3]
                    transform: Translate { id: hop }

                    Rectangle {
                        width: parent.width
                        height: parent.height - Theme.edge
                        radius: parent.radius
                        color: nameOfGame.faces[tile.index % 3]
                    }

                    GameText {
                        anchors.centerIn: parent
                        anchors.verticalCenterOffset: -Theme.edge / 2
                        text: nameOfGame.name[tile.index].toUpperCase()
                        size: 84
                        bold: true
                        languageId: "EN"
                        color: Theme.textOnAccent
                    }

                    SequentialAnimation {
                        running: turning.visible && nameOfGame.visible
                        loops: Animation.Infinite

                        PauseAnimation { duration: 110 * tile.index }
                        NumberAnimation {
                            target: hop
                            property: "y"
                            to: -34
                            duration: 170
                            easing.type: Easing.OutQuad
                        }
                        NumberAnimation {
                            target: hop
                            property: "y"
                            to: 0
                            duration: 260
                            easing.type: Easing.OutBounce
                        }
                        PauseAnimation { duration: 110 * (nameOfGame.name.length - tile.index) + 700 }
                    }
                }
            }
        }

        Item {
            id: turning
            anchors.centerIn: parent

            Spinner {
                anchors.centerIn: parent
                running: dimmer.visible
                color: Theme.textOnAccent
            }
        }

        GameProgressBar {
            id: bar
            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height * 0.8 - Theme.coveredBelow(parent)
            width: 640
            height: 40
            animated: false
            color: Theme.accent
            value: screen.progress
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.top: bar.bottom
            anchors.topMargin: Theme.space
            width: 900
            text: screen.message
            size: Theme.textSmall
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }

    Rectangle {
        id: wipeDimmer
        anchors.fill: parent
        visible: false
        color: "black"

        MouseArea {
            anchors.fill: parent
        }
    }

    WipeBand {
        id: sweep
        height: parent.height
        visible: false
    }

    // Shows that the game is still working when a scene takes long to load.
    Spinner {
        readonly property bool covered: sweep.visible && sweep.width === screen.width

        anchors.centerIn: parent
        running: covered
        color: Theme.textOnAccent
        opacity: 0

        SequentialAnimation on opacity {
            running: sweep.visible && sweep.width === screen.width
            PropertyAction { value: 0 }
            PauseAnimation { duration: 400 }
            NumberAnimation { to: 1; duration: 200 }
        }
    }
}
