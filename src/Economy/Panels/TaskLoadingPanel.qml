import QtQuick
import Game.Core
import Game.Kit

// Covers the game while waiting for the store.
PopUpLayer {
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: Theme.dim
    }

    MouseArea {
        anchors.fill: parent
    }

    Spinner {
        anchors.centerIn: parent
        size: 180
        color: Theme.textOnAccent
    }
}
