import QtQuick
import Game.Economy
import Game.Kit

CurrencyController {
    id: controller

    readonly property alias icon: counter.icon
    property color ground: Theme.surface
    // Follows the balance with a delay, so that the player sees it count up.
    property real shown: balance

    visible: active
    implicitWidth: counter.implicitWidth
    implicitHeight: counter.implicitHeight

    Behavior on shown {
        NumberAnimation { duration: Theme.motionSlow }
    }

    Counter {
        id: counter
        anchors.fill: parent
        iconName: controller.currencyId ? "GameResources/" + controller.currencyId : ""
        text: Numbers.written(Math.round(controller.shown), Texts.languageId)
        ground: controller.ground
        plus: controller.currencyId === "GEM"
        onClicked: controller.clicked()
    }
}
