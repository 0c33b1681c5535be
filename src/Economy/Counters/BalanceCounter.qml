import QtQuick
import Game.Economy
import Game.Kit

CurrencyController {
    id: controller

    readonly property alias icon: counter.icon
    property color ground: Theme.surface

    visible: active
    implicitWidth: counter.implicitWidth
    implicitHeight: counter.implicitHeight

    Counter {
        id: counter
        anchors.fill: parent
        iconName: controller.currencyId ? "GameResources/" + controller.currencyId : ""
        text: Numbers.written(controller.balance, Texts.languageId)
        ground: controller.ground
        plus: controller.currencyId === "GEM"
        onClicked: controller.clicked()
    }
}
