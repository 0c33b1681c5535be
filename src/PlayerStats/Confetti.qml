import QtQuick
import Game.Kit

// Confetti that falls once each time `running` is set.
Item {
    id: confetti

    property bool running: false
    readonly property var colors: [Theme.gold, Theme.goodLight, Theme.warningLight, Theme.dangerLight, Theme.surface]

    visible: running

    Repeater {
        model: confetti.running ? 48 : 0

        Rectangle {
            id: piece

            required property int index
            readonly property real start: Math.random() * confetti.width
            readonly property real chance: Math.random()
            readonly property real otherChance: Math.random()
            readonly property real turn: 360 * (otherChance < 0.5 ? -2 : 2)
            readonly property int fall: 2200 + 1600 * chance

            x: start
            y: -60
            width: 18 + 18 * otherChance
            height: 30
            radius: 6
            color: confetti.colors[index % confetti.colors.length]

            SequentialAnimation {
                running: true
                PauseAnimation { duration: 900 * piece.otherChance }
                ParallelAnimation {
                    NumberAnimation {
                        target: piece
                        property: "y"
                        to: confetti.height + 60
                        duration: piece.fall
                        easing.type: Easing.InOutSine
                    }
                    // Fades out before it reaches the bottom, because the area may end in the middle of the screen.
                    SequentialAnimation {
                        PauseAnimation { duration: 0.7 * piece.fall }
                        NumberAnimation { target: piece; property: "opacity"; to: 0; duration: 0.3 * piece.fall }
                    }
                    NumberAnimation {
                        target: piece
                        property: "x"
                        to: piece.start + 240 * (piece.otherChance - 0.5)
                        duration: 2600
                    }
                    RotationAnimation {
                        target: piece
                        to: piece.turn
                        duration: 3000
                    }
                }
            }
        }
    }
}
