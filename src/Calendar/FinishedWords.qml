import QtQuick
import Game.Kit

// How many of all daily words are over. A word that was just won is counted before the player's eyes.
GameProgressBar {
    id: bar

    required property int finished
    required property int total
    property int uncounted: 0

    function countLast() {
        uncounted = 1;
        counting.restart();
    }

    value: (finished - uncounted) / Math.max(1, total)
    text: (finished - uncounted) + " / " + total

    SequentialAnimation {
        id: counting

        PauseAnimation { duration: 850 }
        NumberAnimation { target: bar; property: "scale"; to: 1.05; duration: 300; easing.type: Easing.OutBack }
        PropertyAction { target: bar; property: "uncounted"; value: 0 }
        PauseAnimation { duration: 200 }
        NumberAnimation { target: bar; property: "scale"; to: 1; duration: 300 }
    }
}
