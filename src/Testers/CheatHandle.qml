import QtQuick
import Game.Kit

// Opens the testers' panel.
Rectangle {
    id: handle
    objectName: "cheatHandle"

    required property var panel

    anchors.right: parent.right
    anchors.rightMargin: -20
    y: parent.height * 0.62
    z: 1 // above popups that open later
    width: 84
    height: 120
    radius: 20
    color: Theme.text
    opacity: 0.5

    Icon {
        anchors.centerIn: parent
        anchors.horizontalCenterOffset: -8
        name: "UI/bulb"
        size: 48
        color: Theme.gold
    }

    PressArea {
        label: "Testers' panel"
        onClicked: handle.panel.open()
    }
}
