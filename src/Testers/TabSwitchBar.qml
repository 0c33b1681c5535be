import QtQuick
import Game.Kit

// Two tabs side by side; the highlight slides to the chosen one.
Rectangle {
    id: bar

    property string leftText
    property string rightText
    property bool atRight: false

    implicitHeight: Theme.touch
    radius: Theme.radiusMedium
    color: Theme.surfaceLow

    Rectangle {
        x: bar.atRight ? bar.width / 2 : 0
        width: bar.width / 2
        height: bar.height
        radius: bar.radius
        color: Theme.accentPale

        Behavior on x {
            NumberAnimation { duration: Theme.motionQuick }
        }
    }

    Row {
        TabButton {
            width: bar.width / 2
            text: bar.leftText
            selected: !bar.atRight
            onClicked: bar.atRight = false
        }
        TabButton {
            objectName: "rightTab"
            width: bar.width / 2
            text: bar.rightText
            selected: bar.atRight
            onClicked: bar.atRight = true
        }
    }
}
