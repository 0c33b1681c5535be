import QtQuick

// A round button with only an icon. With `flat`, it has no background.
Item {
    id: button

    property string iconName
    property string label: Spoken.icon(iconName) // for screen readers
    property color color: Theme.text
    property color ground: Theme.surface
    property bool flat: false
    property alias badge: badge
    property alias harmless: area.harmless // true for most of them, such as arrows

    signal clicked

    implicitWidth: Theme.touch
    implicitHeight: Theme.touch
    opacity: enabled ? 1 : 0.4

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: circle
            drop: 6
            visible: !button.flat
        }

        Rectangle {
            id: circle
            anchors.fill: parent
            anchors.margins: 6
            radius: width / 2
            color: button.flat ? (area.pressed ? Theme.surfaceLow : "transparent") : button.ground
        }

        Icon {
            anchors.centerIn: parent
            name: button.iconName
            size: Math.round(button.width * 0.5)
            color: button.color
        }
    }

    Badge {
        id: badge
        anchors.right: parent.right
        anchors.top: parent.top
    }

    PressArea {
        id: area
        target: body
        label: button.label
        harmless: true
        onClicked: button.clicked()
    }
}
