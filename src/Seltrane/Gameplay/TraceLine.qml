import QtQuick
import Game.Kit
import Game.Seltrane

UILineRenderer {
    id: line

    property real thickness: 30
    property color color: "#A88BE0"

    Repeater {
        model: Math.max(0, line.points.length - 1)

        Rectangle {
            required property int index

            readonly property point from: line.points[index]
            readonly property point to: line.points[index + 1] ?? from
            readonly property real length: Math.hypot(to.x - from.x, to.y - from.y)

            x: (from.x + to.x - width) / 2
            y: (from.y + to.y - height) / 2
            width: length + line.thickness
            height: line.thickness
            radius: height / 2
            rotation: Math.atan2(to.y - from.y, to.x - from.x) * 180 / Math.PI
            color: line.color
        }
    }
}
