import QtQuick
import Game.Kit
import Game.Modules

// Two tabs side by side; the highlight slides to the selected one.
TabSwitchBar {
    id: bar

    property alias leftText: left.text
    property alias rightText: right.text
    readonly property bool atRight: chosen.x > 0

    implicitHeight: Theme.touch
    leftPos: left
    rightPos: right
    highLight: chosen
    leftBtn: left
    rightBtn: right

    Rectangle {
        anchors.fill: parent
        radius: Theme.radiusMedium
        color: Theme.surfaceLow
    }

    Item {
        id: chosen
    }

    Rectangle {
        x: chosen.x
        width: bar.width / 2
        height: bar.height
        radius: Theme.radiusMedium
        color: Theme.accentPale

        Behavior on x {
            NumberAnimation { duration: Theme.motionQuick }
        }
    }

    Row {
        TabButton {
            id: left
            width: bar.width / 2
            selected: !bar.atRight
        }
        TabButton {
            id: right
            objectName: "rightTab"
            width: bar.width / 2
            selected: bar.atRight
        }
    }
}
