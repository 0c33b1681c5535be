import QtQuick
import Game.Kit
import Game.Shell

AdCover {
    id: cover
    anchors.fill: parent

    MouseArea {
        anchors.fill: parent
    }

    // Fades in after a delay, because most ads start immediately.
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

        GameButton {
            objectName: "leaveAd"
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.top: parent.verticalCenter
            anchors.topMargin: 90 + Theme.spaceHuge
            width: Math.min(implicitWidth, parent.width - 2 * Theme.pageMargin)
            visible: cover.canLeave
            kind: GameButton.Secondary
            text: Texts.tr("ad_leave")
            onClicked: cover.leave()
        }
    }
}
