import QtQuick
import Game.Classic
import Game.Daily

DailyWordController {
    id: game

    anchors.fill: parent
    screen: parts

    ClassicScene {
        id: parts
        game: game
        widgets: ["Classic/BoardPreviewWidget", "Classic/CorrectWordWidget", "Daily/DailyStatisticsWidget",
            "Classic/LeaderboardWidget"]
        buttons: ["Daily/ResetButton", "Daily/DailyPlayNextButton", "Daily/DailyExitButton"]
    }
}
