import QtQuick
import Game.Daily
import Game.Kit

DailyExitButton {
    implicitWidth: face.implicitWidth
    implicitHeight: face.implicitHeight
    button: face

    GameButton {
        id: face
        anchors.fill: parent
        textSize: 48
        padding: 28
        text: Texts.tr("continue")
        harmless: true
    }
}
