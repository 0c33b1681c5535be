import QtQuick
import Game.Classic
import Game.Core
import Game.Kit

BoardZoom {
    id: zoom

    anchors.fill: parent
    backButton: page.backButton
    shareButton: share
    wordPanel: board

    Page {
        id: page
        title: zoom.title
        headerItems: Image {
            width: 72
            height: 72
            visible: source.toString() !== ""
            source: zoom.picture
            sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
            asynchronous: true
        }

        WordPanel {
            id: board
            anchors.fill: parent
            anchors.margins: Theme.pageMargin
            anchors.bottomMargin: Theme.buttonHeight + 2 * Theme.spaceHuge
            largestTile: 200
        }

        GameButton {
            id: share
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.spaceHuge
            width: 640
            text: Texts.tr("end_game_share")
            harmless: true
            iconName: "UI/share"
        }
    }

    // Blocks touches on the screen below.
    MouseArea {
        anchors.fill: parent
        z: -1
    }
}
