import QtQuick
import Game.Core
import Game.Kit

HighlightOverlay {
    id: overlay

    objectName: "HighlightCanvas"
    anchors.fill: parent
    veil: ground

    HighlightVeil {
        id: ground
        anchors.fill: parent
        color: Theme.dim
        glowColor: Theme.gold

        TapHandler {
            onTapped: overlay.continueTapped()
        }
    }

    GameText {
        visible: text !== ""
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height * 0.8
        width: 900
        text: overlay.message
        size: Theme.textButton
        bold: true
        color: Theme.textOnAccent
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
}
