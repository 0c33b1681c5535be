import QtQuick
import Game.Kit
import Game.Seltrane

LandingTutorial {
    id: tutorial

    anchors.fill: parent
    hiddenPictureGroup: group

    Item {
        id: group
        anchors.fill: parent

        Rectangle {
            anchors.fill: parent
            anchors.margins: -400 // beyond the safe area
            color: Theme.dim
        }

        MouseArea {
            anchors.fill: parent
        }

        Rectangle {
            anchors.centerIn: parent
            width: Math.min(820, (parent.height - 560) * 0.75)
            height: width / 0.75
            radius: Theme.radiusLarge
            color: Theme.surface

            Image {
                anchors.fill: parent
                anchors.margins: 18
                source: tutorial.picture
                sourceSize: Qt.size(Math.round(width * Theme.pixelScale), Math.round(height * Theme.pixelScale))
            }
        }
    }
}
