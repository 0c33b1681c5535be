import QtQuick
import Game.Core
import Game.Kit

// Shown before the pieces of a pack: it lands, shakes, and opens when `open` is set.
Rectangle {
    id: stage

    property bool open: false

    anchors.fill: parent
    color: Theme.dim

    PopUpLayer {}

    MouseArea {
        anchors.fill: parent
    }

    NumberAnimation on opacity {
        from: 0
        to: 1
        duration: Theme.motion
    }

    Icon {
        anchors.centerIn: parent
        visible: stage.open
        name: "Economy/rays"
        size: 980
        opacity: 0.6
    }

    Icon {
        id: chest
        anchors.centerIn: parent
        name: stage.open ? "GameResources/GIFT_BOX_PURPLE_OPEN" : "GameResources/GIFT_BOX_PURPLE"
        size: 480

        SequentialAnimation {
            running: true

            NumberAnimation { target: chest; property: "scale"; from: 0; to: 1; duration: 900; easing.type: Easing.OutBounce }
            SequentialAnimation {
                loops: 3
                NumberAnimation { target: chest; property: "rotation"; to: 7; duration: 70 }
                NumberAnimation { target: chest; property: "rotation"; to: -7; duration: 140 }
                NumberAnimation { target: chest; property: "rotation"; to: 0; duration: 70 }
                PauseAnimation { duration: 80 }
            }
        }
    }
}
