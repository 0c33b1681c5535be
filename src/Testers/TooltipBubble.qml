import QtQuick
import Game.Kit
import Game.Modules

Tooltip {
    id: tip

    active: false
    visible: active
    width: label.implicitWidth + 2 * Theme.space
    height: 84

    Rectangle {
        anchors.fill: parent
        radius: Theme.radiusSmall
        color: Theme.text
    }

    GameText {
        id: label
        anchors.centerIn: parent
        text: tip.text
        size: Theme.textSmall
        color: Theme.textOnAccent
    }
}
