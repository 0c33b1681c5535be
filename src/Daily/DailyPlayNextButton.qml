import QtQuick
import Game.Daily
import Game.Kit

DailyPlayNextButton {
    implicitWidth: face.implicitWidth
    implicitHeight: face.implicitHeight
    button: face

    GameButton {
        id: face
        anchors.fill: parent
        textSize: 48
        padding: 28
        kind: GameButton.Good
        iconName: "UI/play"
        harmless: true
    }
}
