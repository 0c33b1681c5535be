import QtQuick
import Game.Kit

// Sparks that fly out when the boxes open.
Item {
    id: burst

    property bool running: false
    readonly property var colors: [Theme.gold, Theme.surface, Theme.warningLight, Theme.goodLight, Theme.accentLight]

    Repeater {
        model: burst.running ? 28 : 0

        Rectangle {
            id: spark

            required property int index
            readonly property real chance: (index * 0.61803) % 1
            readonly property real angle: Math.PI * (1.08 + 0.84 * ((index * 0.75488) % 1))
            readonly property real reach: 320 + 480 * chance

            width: 16 + 18 * chance
            height: width
            radius: index % 2 ? width / 2 : 5
            color: burst.colors[index % burst.colors.length]

            ParallelAnimation {
                running: true
                NumberAnimation {
                    target: spark; property: "x"; from: 0; to: Math.cos(spark.angle) * spark.reach
                    duration: 900; easing.type: Easing.OutCubic
                }
                SequentialAnimation {
                    NumberAnimation {
                        target: spark; property: "y"; from: 0; to: Math.sin(spark.angle) * spark.reach
                        duration: 600; easing.type: Easing.OutCubic
                    }
                    NumberAnimation {
                        target: spark; property: "y"; to: Math.sin(spark.angle) * spark.reach + 420
                        duration: 800; easing.type: Easing.InQuad
                    }
                }
                NumberAnimation { target: spark; property: "rotation"; to: 400; duration: 1400 }
                SequentialAnimation {
                    PauseAnimation { duration: 900 }
                    NumberAnimation { target: spark; property: "opacity"; to: 0; duration: 500 }
                }
            }
        }
    }
}
