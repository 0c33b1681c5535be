import QtQuick
import Game.Core
import Game.Kit
import Game.Themes

MultipleThemePieces {
    id: screen

    anchors.fill: parent

    PopUpLayer {
        onBackPressed: if (screen.canGoOn) screen.goOn()
    }

    PopupFrame {
        title: screen.title
        closable: false

        Grid {
            id: grid
            readonly property real part: columns > 4 ? 0.6 : columns > 3 ? 0.76 : 1

            anchors.horizontalCenter: parent.horizontalCenter
            columns: screen.pieces.length > 12 ? 5 : screen.pieces.length > 6 ? 4 : screen.pieces.length > 4 ? 3 : Math.min(2, screen.pieces.length)
            spacing: Theme.space * part

            Repeater {
                model: screen.pieces

                Item {
                    id: found
                    required property var modelData

                    width: 250 * grid.part
                    height: 400 * grid.part

                    Loader {
                        active: found.modelData.theme !== ""
                        asynchronous: true
                        anchors.fill: parent
                        sourceComponent: PictureInPieces {
                            detail: 540
                            picture: found.modelData.theme
                            columns: found.modelData.columns || 1
                            rows: found.modelData.rows || 1
                            collected: found.modelData.collected || 0
                        }
                    }

                    Icon { // the rarity, or gems if there was no piece left to give
                        id: mark
                        anchors.horizontalCenter: parent.horizontalCenter
                        anchors.bottom: parent.bottom
                        anchors.bottomMargin: found.modelData.theme !== "" ? -20 : 120
                        name: found.modelData.theme !== "" ? "Themes/piece-" + found.modelData.rarity : "GameResources/GEM"
                        size: found.modelData.theme !== "" ? 110 : 180
                    }

                    SequentialAnimation {
                        running: screen.isLeaving && found.modelData.theme === ""

                        NumberAnimation { target: mark; property: "scale"; to: 0; duration: 250 }
                        ScriptAction { script: sparks.play() }
                    }

                    Particles {
                        id: sparks
                        anchors.centerIn: mark
                        width: 500
                        height: width
                        effect: "burst"
                    }

                    Badge {
                        scale: mark.scale
                        anchors.left: mark.right
                        anchors.leftMargin: -32
                        anchors.bottom: mark.bottom
                        text: Numbers.gain(found.modelData.found, Texts.languageId)
                        color: Theme.good
                    }
                }
            }
        }

        actions: GameButton {
            objectName: "piecesNext"
            enabled: screen.canGoOn
            kind: GameButton.Good
            text: Texts.tr("continue")
            harmless: true
            onClicked: screen.goOn()
        }
    }
}
