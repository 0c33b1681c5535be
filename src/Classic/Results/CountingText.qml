import QtQuick
import Game.Core
import Game.Kit

// A number that can count up from 0.
GameText {
    id: label

    property int value
    property bool percent
    property real shown: value

    function count() {
        run.restart();
    }

    text: percent ? Numbers.percent(Math.round(shown), Texts.languageId)
        : Numbers.written(Math.round(shown), Texts.languageId)

    Connections {
        target: Celebrations

        function onHurried() {
            run.complete();
        }
    }

    SequentialAnimation {
        id: run

        PropertyAction { target: label; property: "shown"; value: 0 }
        PauseAnimation { duration: 200 }
        NumberAnimation { target: label; property: "shown"; to: label.value; duration: 800; easing.type: Easing.OutCubic }
    }
}
