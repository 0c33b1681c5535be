import QtQuick
import Game.Challenge
import Game.Classic
import Game.Core
import Game.Kit

PlayChallengeController {
    id: game

    anchors.fill: parent
    wordPanel: area.wordPanel
    keyboard: area.keyboard
    submitButton: area.submitButton
    message: area.message
    exitButton: page.backButton
    endGamePopup: end

    Page {
        id: page
        title: game.challenger
        titleMakesWay: false // it names the friend who set the word

        Row {
            id: clue
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.space

            Image {
                id: flag
                anchors.verticalCenter: parent.verticalCenter
                width: 72
                height: 72
                source: game.flag
                sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
            }

            GameText {
                width: Math.min(implicitWidth, page.width - 2 * Theme.pageMargin - flag.width - clue.spacing)
                anchors.verticalCenter: parent.verticalCenter
                text: game.hint
                wrapMode: Text.Wrap
                maximumLineCount: 3
                elide: Text.ElideRight
            }
        }

        GuessArea {
            id: area
            anchors.top: clue.bottom
            anchors.bottom: parent.bottom
            anchors.left: parent.left
            anchors.right: parent.right
        }
    }

    EndGamePanel {
        id: end
        anchors.bottomMargin: 70 // room for the buttons
        covers: [area.keyboard, area.submitButton]
    }

    SafeArea {
        visible: game.over

        Row {
            id: ways
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.space
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.space

            Repeater {
                model: [{ name: "challengeEnd", text: "main_menu", kind: GameButton.Secondary },
                    { name: "challengeBack", text: "challenge_send_back", kind: GameButton.Primary }]

                GameButton {
                    required property var modelData

                    objectName: modelData.name
                    width: (game.width - 2 * Theme.pageMargin - ways.spacing) / 2
                    kind: modelData.kind
                    text: Texts.tr(modelData.text)
                    harmless: true
                    onClicked: modelData.name === "challengeBack" ? game.ChallengeBack() : game.ConfirmExit()
                }
            }
        }
    }
}
