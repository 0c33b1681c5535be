import QtQuick
import Game.Economy
import Game.Kit

CurrencyHandler {
    id: handler

    property color ground: Theme.surface
    // Flying rewards land here.
    readonly property alias icon: counter.icon

    implicitWidth: counter.implicitWidth
    implicitHeight: counter.implicitHeight

    Counter {
        id: counter
        anchors.fill: parent
        iconName: handler.currencyId ? "GameResources/" + handler.currencyId : ""
        text: Numbers.written(handler.balance, Texts.languageId)
        color: handler.labelColor.valid ? handler.labelColor : Theme.text
        ground: handler.ground
        plus: handler.currencyId === "GEM"
        onClicked: handler.clicked()
    }
}
