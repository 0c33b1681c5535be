import QtQuick
import Game.Core
import Game.Kit

TransitionScreen {
    anchors.fill: parent
    overlay: dimmer
    band: sweep

    Rectangle {
        id: dimmer
        anchors.fill: parent
        color: "black"

        // Blocks taps during the transition.
        MouseArea {
            anchors.fill: parent
        }
    }

    WipeBand {
        id: sweep
        height: parent.height
    }
}
