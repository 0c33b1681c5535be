import QtQuick
import Game.Classic
import Game.Kit

ContinueButton {
    implicitWidth: face.implicitWidth
    implicitHeight: face.implicitHeight
    button: face

    GameButton {
        id: face
        anchors.fill: parent
        kind: GameButton.Good
        text: Texts.tr("continue")
        harmless: true
    }
}
