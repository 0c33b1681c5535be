import QtQuick
import Game.Core
import Game.Kit

// Makes a button of its content, which shrinks a little while pressed.
AnimatedButton {
    id: button

    property string label // for screen readers
    default property alias content: body.data
    property alias harmless: area.harmless

    implicitWidth: body.childrenRect.width
    implicitHeight: body.childrenRect.height
    opacity: enabled ? 1 : 0.45

    Item {
        id: body
        anchors.fill: parent
    }

    PressArea {
        id: area
        target: body
        label: button.label
        onClicked: button.clicked()
    }
}
