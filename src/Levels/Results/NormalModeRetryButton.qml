import QtQuick
import Game.Kit
import Game.Levels

NormalModeRetryButton {
    implicitWidth: face.implicitWidth
    implicitHeight: face.implicitHeight
    button: face

    GameButton {
        id: face
        objectName: "retryLevel"
        anchors.fill: parent
        text: Texts.tr("levels_retry")
        iconName: "UI/reset"
        harmless: true
    }
}
