import QtQuick
import Game.Core
import Game.Kit

DIPPopup {
    id: bubble

    backgroundColor: "#6F6673"

    Item {
        anchors.fill: parent
        opacity: bubble.toast && bubble.toast.shown ? 0 : 1

        Behavior on opacity {
            NumberAnimation { duration: Theme.motionQuick }
        }

        Rectangle {
            anchors.fill: parent
            anchors.margins: 8
            radius: Math.min(height / 2, Theme.radiusLarge)
            color: bubble.backgroundColor
        }

        GameText {
            anchors.fill: parent
            anchors.margins: 12
            anchors.leftMargin: 36
            anchors.rightMargin: 36
            text: bubble.message
            size: 40
            bold: true
            // White is unreadable on yellow and orange.
            color: Qt.colorEqual(bubble.backgroundColor, Theme.misplaced) ? Theme.misplacedText : Theme.textOnAccent
            wrapMode: Text.Wrap
            shrinks: true
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
