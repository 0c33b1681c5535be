import QtQuick
import Game.Classic
import Game.Kit

LevelBarController {
    id: bar

    readonly property real gap: 8
    readonly property real ballSize: Math.min(height, (width - gap * (count - 1)) / Math.max(1, count))

    row: balls
    implicitHeight: 92

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    Rectangle {
        id: track
        anchors.centerIn: parent
        width: balls.width
        height: bar.ballSize * 0.4
        radius: height / 2
        color: Theme.surfaceLowest

        Rectangle {
            anchors.left: parent.left
            width: Math.max(0, bar.ballSize * bar.current + bar.gap * (bar.current - 1))
            height: parent.height
            radius: height / 2
            color: Theme.good
        }
    }

    Row {
        id: balls
        anchors.centerIn: parent
        spacing: bar.gap
    }
}
