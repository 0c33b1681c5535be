import QtQuick
import Game.Core
import Game.GameModes
import Game.Kit
import Game.PlayerStats

DailyWordController {
    id: game

    anchors.fill: parent

    wordPanel: area.wordPanel
    keyboard: area.keyboard
    submitButton: area.submitButton
    message: area.message
    topBar: bar
    hintBar: hintBar
    endGameScreen: results
    endGamePanelController: cheer
    endGamePurchaseController: offer
    instructionPopup: howToPlay
    playerLevelCompleteScreen: levelComplete

    Page {
        header: false
        canGoBack: false

        // For special days: tiles that lie about behind the board.
        Repeater {
            model: game.decorations ? [[-60, 0.12, 200, 18], [960, 0.2, 170, -14], [-40, 0.52, 150, -20],
                [980, 0.56, 210, 12]] : []

            Rectangle {
                required property var modelData

                x: modelData[0]
                y: modelData[1] * game.height
                width: modelData[2]
                height: width
                rotation: modelData[3]
                radius: width * 0.2
                color: Theme.gold
                opacity: 0.28
            }
        }

        Item {
            anchors.fill: parent
            anchors.topMargin: Theme.headerHeight

            GuessArea {
                id: area
                anchors.fill: parent
                messageLayer: messages
                hints: HintBar {
                    id: hintBar
                    active: area.submitButton.active
                }
            }
        }
    }

    EndGamePanel {
        id: cheer
        covers: [area.keyboard, area.submitButton, hintBar]
    }

    ResultsScreen {
        id: results
        active: false
        widgetTemplates: ["GameModes/BoardPreviewWidget", "GameModes/CorrectWordWidget",
            "GameModes/DailyStatisticsWidget", "GameModes/LeaderboardWidget"]
        endButtons: ["GameModes/ResetButton", "GameModes/DailyPlayNextButton", "GameModes/DailyExitButton"]
    }

    SafeArea {
        GameTopBar {
            id: bar
            titleLabel: day
        }

        Row {
            id: day
            parent: bar
            anchors.centerIn: parent
            spacing: Theme.spaceSmall
            opacity: area.message.shown ? 0 : 1 // messages take its place

            Behavior on opacity {
                NumberAnimation { duration: Theme.motionQuick }
            }

            Image {
                anchors.verticalCenter: parent.verticalCenter
                width: 64
                height: 64
                source: game.flagImage
                sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
            }

            GameText {
                text: game.infoLabel
                size: Theme.textTitle
                bold: true
            }
        }
    }

    Item {
        id: messages
        anchors.fill: parent
    }

    ExtraTriesOffer {
        id: offer
    }

    HowToPlay {
        id: howToPlay
    }

    PlayerLevelComplete {
        id: levelComplete
    }
}
