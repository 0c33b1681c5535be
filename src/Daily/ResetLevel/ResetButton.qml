import QtQuick
import Game.Daily
import Game.Kit

ResetButton {
    id: reset

    implicitWidth: face.implicitWidth
    implicitHeight: face.implicitHeight
    button: face

    GameButton {
        id: face
        objectName: "resetButton"
        anchors.fill: parent
        textSize: 48
        padding: 28
        kind: GameButton.Primary
        text: Texts.tr("reset_level")
        iconName: reset.showsAd ? "UI/video" : "UI/reset"
        priceText: reset.showsAd ? "" : reset.price
        priceIcon: "GameResources/GEM"
    }
}
