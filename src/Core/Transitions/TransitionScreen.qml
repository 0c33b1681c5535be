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

        // Nothing may be tapped on the way.
        MouseArea {
            anchors.fill: parent
        }
    }

    WipeBand {
        id: sweep
        height: parent.height
    }
}
