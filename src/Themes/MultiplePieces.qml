import QtQuick
import Game.Core
import Game.Kit
import Game.Themes

MultipleThemePieces {
    id: screen

    anchors.fill: parent

    PopUpLayer {}

    PopupFrame {
        title: screen.title
        closable: false

        Grid {
            anchors.horizontalCenter: parent.horizontalCenter
            columns: screen.pieces.length > 4 ? 3 : Math.min(2, screen.pieces.length)
            spacing: Theme.space

            Repeater {
                model: screen.pieces

                Item {
                    id: found
                    required property var modelData

                    width: 250
                    height: 400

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

                    Icon { // the rarity; or gems, when there was no piece left to give
                        anchors.horizontalCenter: parent.horizontalCenter
                        anchors.bottom: parent.bottom
                        anchors.bottomMargin: found.modelData.theme !== "" ? -20 : 120
                        name: found.modelData.theme !== "" ? "Themes/piece-" + found.modelData.rarity : "GameResources/GEM"
                        size: found.modelData.theme !== "" ? 110 : 180
                    }
                }
            }
        }

        actions: GameButton {
            objectName: "piecesNext"
            enabled: screen.canGoOn
            kind: GameButton.Good
            text: Texts.tr("continue", Texts.languageId)
            onClicked: screen.goOn()
        }
    }
}
