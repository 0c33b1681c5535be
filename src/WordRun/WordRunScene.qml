import QtQuick
import Game.Classic
import Game.Kit
import Game.Levels
import Game.Shell
import Game.WordRun

WordRunController {
    id: game

    anchors.fill: parent
    screen: parts
    chapterBar: bar
    transition: chapterTransition

    readonly property GoesOnBeside around: GoesOnBeside {
        picture: game.background
    }

    ClassicScene {
        id: parts
        game: game
        background: Backdrop {
            anchors.fill: parent
            picture: game.background
        }
        underBar: Row {
            id: run
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.space

            GameText {
                width: 200
                height: 80
                anchors.verticalCenter: parent.verticalCenter
                text: game.current
                size: Theme.textSmall
                wrapMode: Text.Wrap
                shrinks: true
                lineHeight: 0.8
                horizontalAlignment: Text.AlignHCenter
            }

            LevelBar {
                id: bar
                width: 540
                height: 72
            }

            GameText {
                width: 200
                height: 80
                anchors.verticalCenter: parent.verticalCenter
                text: game.best
                size: Theme.textSmall
                wrapMode: Text.Wrap
                shrinks: true
                lineHeight: 0.8
                horizontalAlignment: Text.AlignHCenter
            }
        }
        widgets: ["Classic/BoardPreviewWidget", "Classic/CorrectWordWidget", "WordRun/ProgressEndGameWidget",
            "WordRun/StatisticsWidget", "Classic/LeaderboardWidget"]
    }

    WorldTransition {
        id: chapterTransition
        lively: false
    }
}
