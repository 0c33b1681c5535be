import QtQuick
import Game.Classic
import Game.Levels
import Game.Shell

NormalModeController {
    id: game

    anchors.fill: parent
    screen: parts

    readonly property GoesOnBeside around: GoesOnBeside {
        picture: game.background
    }

    ClassicScene {
        id: parts
        game: game
        background: Scenery {
            anchors.fill: parent
            picture: game.background
        }
        widgets: ["Classic/BoardPreviewWidget", "Classic/CorrectWordWidget", "Levels/LivesWidget",
            "Levels/NormalModeProgressEndGameWidget", "Levels/ProgressionWidget", "Levels/WorldIQWidget"]
        buttons: ["Classic/ContinueButton", "Levels/NormalModeRetryButton"]
    }
}
