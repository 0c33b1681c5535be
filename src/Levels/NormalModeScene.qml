import QtQuick
import Game.Classic
import Game.Levels

NormalModeController {
    id: game

    anchors.fill: parent
    screen: parts

    ClassicScene {
        id: parts
        game: game
        background: WorldBackground {
            anchors.fill: parent
            world: game.background
        }
        widgets: ["Classic/BoardPreviewWidget", "Classic/CorrectWordWidget", "Levels/LivesWidget",
            "Levels/NormalModeProgressEndGameWidget", "Levels/ProgressionWidget", "Levels/WorldIQWidget"]
        buttons: ["Classic/ContinueButton", "Levels/NormalModeRetryButton"]
    }
}
