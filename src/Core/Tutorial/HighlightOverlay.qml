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
            gesturePolicy: TapHandler.ReleaseWithinBounds // otherwise the press would also reach the screen below
            onTapped: overlay.continueTapped()
        }
    }

    Rectangle {
        visible: overlay.message !== ""
        anchors.fill: say
        anchors.margins: -32
        radius: Theme.radiusLarge
        color: Theme.surface
    }

    GameText {
        id: say
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height * 0.8
        width: Math.min(implicitWidth, 900)
        text: overlay.message
        size: Theme.textButton
        bold: true
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
}
