import QtQuick
import Game.EventGames
import Game.Kit
import Game.Seltrane

SeltraneGame {
    id: game

    anchors.fill: parent

    topBarController: bar
    progressBar: progress
    lineRenderer: board.traceLine
    boardController: board
    endGameController: endGame
    hintsManager: hints
    wordsListsButton: listsButton
    safeArea: area
    foundColor: Theme.good
    alreadyFoundColor: Theme.warning
    notFoundColor: Theme.danger

    EventPage {
        game: "Seltrane"
    }

    SafeArea {
        id: area

        ScreenBar {
            id: bar
        }

        // The progress in words found, and the button that opens their lists.
        Row {
            id: progressRow
            anchors.top: bar.bottom
            anchors.topMargin: Theme.spaceSmall
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.space

            FillingBar {
                id: progress
                anchors.verticalCenter: parent.verticalCenter
                width: 640
                height: 64

                GameProgressBar {
                    anchors.fill: parent
                    value: progress.filled
                    ground: Theme.surface
                    animated: false
                }
            }

            GameButton {
                id: listsButton
                objectName: "wordsLists"
                width: 260
                implicitHeight: Theme.touch
                kind: GameButton.Secondary
                iconName: "UI/menu"
                text: game.wordsFound
                harmless: true
                textSize: Theme.textBody
                padding: Theme.space
            }
        }

        GameplayBoard {
            id: board
            anchors.top: progressRow.bottom
            anchors.bottom: hintsPlace.top
            anchors.topMargin: Theme.spaceSmall
            anchors.bottomMargin: Theme.spaceSmall
            width: parent.width
        }

        Item {
            id: hintsPlace
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.spaceLarge
            width: parent.width
            height: 190

            EventHintBar {
                id: hints
                anchors.centerIn: parent
            }
        }

        MouseArea {
            anchors.fill: parent
            anchors.topMargin: bar.height
            visible: !game.takesInput
        }
    }

    SeltraneEndGame {
        id: endGame
        anchors.fill: parent
    }
}
