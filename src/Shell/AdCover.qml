import QtQuick
import Game.Kit

// Takes the taps while an ad that the player has asked for is on its way.
Item {
    anchors.fill: parent

    MouseArea {
        anchors.fill: parent
    }

    // Most come at once.
    Item {
        anchors.fill: parent
        opacity: 0

        SequentialAnimation on opacity {
            PauseAnimation {
                duration: 700
            }
            NumberAnimation {
                to: 1
                duration: 200
            }
        }

        Rectangle {
            anchors.fill: parent
            color: Theme.dim
        }

        Spinner {
            anchors.centerIn: parent
            size: 180
            color: Theme.textOnAccent
        }
    }
}
