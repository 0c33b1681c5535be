import QtQuick
import Game.Seltrane

GameplayTutorial {
    anchors.fill: parent
}
