import QtQuick
import Game.EventGames
import Game.Kit
import Game.Trellune

GameplayController {
    id: game

    anchors.fill: parent
    topBar: bar
    grid: board
    hintBar: hints
    topContent: counter
    endOfLevel: end

    EventPage {
        game: "Trellune"

        Item {
            anchors.fill: parent

            ScreenBar {
                id: bar

                LevelLabel {
                    text: game.levelText
                }
            }

            GridManager {
                id: board
                anchors.left: parent.left
                anchors.right: parent.right
                anchors.leftMargin: 50
                anchors.rightMargin: 50
                anchors.top: bar.bottom
                anchors.topMargin: 130
                anchors.bottom: hintArea.top
                anchors.bottomMargin: Theme.space
            }

            Item {
                id: hintArea
                anchors.left: parent.left
                anchors.right: parent.right
                anchors.bottom: parent.bottom
                height: 230

                EventHintBar {
                    id: hints
                    anchors.centerIn: parent
                }
            }
        }
    }

    Item {
        id: end
        anchors.fill: parent
    }

    Item {
        id: counter
        transformOrigin: Item.Top
        anchors.horizontalCenter: parent.horizontalCenter
        y: Theme.coveredAbove(game) + Theme.headerHeight
        width: 240
        height: 116

        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            width: swaps.width + 56
            height: 116
            radius: height / 2
            color: game.fewSwapsLeft ? Theme.danger : Theme.accent

            Behavior on color {
                ColorAnimation { duration: 300 }
            }

            Amount {
                id: swaps
                objectName: "swapsLeft"
                anchors.centerIn: parent
                spacing: Theme.spaceSmall
                iconName: "UI/swap"
                text: game.remainingSwaps
                textSize: Theme.textTitle
                color: Theme.textOnAccent
            }
        }
    }
}
