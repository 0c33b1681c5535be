import QtQuick
import Game.Kit

// Shown in the header of the board and of its result, next to the back button: help and gems use the other half.
GameText {
    objectName: "levelLabel"
    anchors.left: parent.left
    anchors.leftMargin: 32 + Theme.touch + Theme.space
    anchors.verticalCenter: parent.verticalCenter
    width: 380
    size: Theme.textButton
    bold: true
}
