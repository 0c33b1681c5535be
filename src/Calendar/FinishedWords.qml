import QtQuick
import Game.Kit

// How many of all daily words are finished. Celebrates when another one is counted.
GameProgressBar {
    id: bar

    required property int finished
    required property int total

    value: finished / Math.max(1, total)
    text: Numbers.fraction(finished, total, Texts.languageId)

    function cheer() {
        pulse.restart();
    }

    SequentialAnimation {
        id: pulse

        NumberAnimation { target: bar; property: "scale"; to: 1.05; duration: 300; easing.type: Easing.OutBack }
        PauseAnimation { duration: 200 }
        NumberAnimation { target: bar; property: "scale"; to: 1; duration: 300 }
    }
}
