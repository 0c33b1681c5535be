import QtQuick
import Game.Kit

// In the header of the board and of its result, beside the way back: help and gems fill the other half.
GameText {
    objectName: "levelLabel"
    anchors.left: parent.left
    anchors.leftMargin: 32 + Theme.touch + Theme.space
    anchors.verticalCenter: parent.verticalCenter
    width: 380
    size: Theme.textButton
    bold: true
}
