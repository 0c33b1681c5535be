import QtQuick
import Game.Kit

// One level of the bar. `look` is its state: done, current or next, and on the results won, lost or crossed.
Item {
    id: ball

    property int level
    property string text
    property string icon
    property string look: "next"
    readonly property bool over: look === "done" || look === "won"
    readonly property color face: over ? Theme.good : look === "current" ? Theme.gold
        : look === "lost" ? Theme.danger : Theme.surfaceLowest

    width: parent && parent.parent ? parent.parent.ballSize : 0
    height: width
    onLookChanged: {
        if (look === "won" || look === "lost")
            pop.start();
        else if (look === "crossed")
            stamp.start();
    }

    SequentialAnimation {
        id: pop

        NumberAnimation { target: disc; property: "scale"; to: 1.3; duration: 500; easing.type: Easing.OutQuad }
        NumberAnimation { target: disc; property: "scale"; to: 1; duration: 250; easing.type: Easing.InQuad }
    }

    ParallelAnimation {
        id: stamp

        NumberAnimation { target: cross; property: "scale"; from: 2; to: 1; duration: 500; easing.type: Easing.OutQuad }
        NumberAnimation { target: cross; property: "opacity"; from: 0; to: 1; duration: 500; easing.type: Easing.OutQuad }
    }

    Rectangle {
        anchors.centerIn: parent
        visible: ball.look === "current"
        width: parent.width * 1.2
        height: width
        radius: width / 2
        color: Theme.gold
        opacity: 0.35
    }

    Rectangle {
        id: disc
        anchors.fill: parent
        radius: width / 2
        color: ball.face

        Behavior on color {
            ColorAnimation { duration: 500 }
        }

        GameText {
            anchors.centerIn: parent
            visible: ball.look !== "crossed" && ball.look !== "lost" && !prize.visible
            width: parent.width - 8
            text: ball.text
            size: Math.min(Theme.textSmall, ball.height * 0.5)
            bold: true
            color: ball.over ? Theme.textOnAccent : ball.look === "current" ? Theme.text : Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        Icon {
            id: prize
            anchors.centerIn: parent
            visible: ball.icon !== "" && !ball.over && ball.look !== "crossed" && ball.look !== "lost"
            name: ball.icon
            size: ball.width * 0.74
        }

        Icon {
            id: cross
            anchors.centerIn: parent
            visible: ball.look === "crossed" || ball.look === "lost"
            name: "UI/cross"
            size: ball.width * 0.6
            color: ball.look === "lost" ? Theme.textOnAccent : Theme.danger
        }
    }
}
