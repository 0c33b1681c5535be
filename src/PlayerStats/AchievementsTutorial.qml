import QtQuick
import Game.PlayerStats

AchievementsTutorial {
    anchors.fill: parent
    active: false
}
