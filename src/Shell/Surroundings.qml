import QtQuick
import Game.Kit

// What is seen beside the game in a wide window, and below it while it keeps room for a banner.
Item {
    id: surroundings

    readonly property real column: 1080
    readonly property bool seen: width > column + 1

    anchors.fill: parent

    Rectangle {
        anchors.bottom: parent.bottom
        width: parent.width
        height: 300
        color: Theme.backgroundBottom
    }

    Loader {
        anchors.fill: parent
        active: surroundings.seen
        sourceComponent: Rectangle {
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.backgroundTop }
                GradientStop { position: 1; color: Theme.backgroundBottom }
            }

            ChosenBackdrop {
                lively: false
            }

            // The game stands out from it.
            Rectangle {
                anchors.fill: parent
                color: Theme.accentDeep
                opacity: 0.45
            }

            Item {
                id: game
                anchors.horizontalCenter: parent.horizontalCenter
                width: surroundings.column
                height: parent.height
            }

            SoftShadow {
                under: game
                drop: 0
                opacity: 0.6
            }
        }
    }
}
