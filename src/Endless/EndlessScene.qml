import QtQuick
import Game.Classic
import Game.Endless

EndlessController {
    id: game

    anchors.fill: parent
    screen: parts

    ClassicScene {
        id: parts
        game: game
        canBeLost: false
        widgets: ["Classic/BoardPreviewWidget", "Endless/EndlessStatisticsWidget", "Classic/LeaderboardWidget"]
    }
}
