import QtQuick

// One choice of a row of tabs or of the bar at the bottom of the screen: an icon, a text or both.
Item {
    id: tab

    property string iconName
    property string text
    property bool selected: false
    property alias badge: badge

    signal clicked

    implicitWidth: 200
    implicitHeight: iconName !== "" && text !== "" ? 150 : Theme.touch
    opacity: enabled ? 1 : 0.4

    Accessible.selected: selected

    Item {
        id: body
        anchors.fill: parent

        Behavior on scale {
            NumberAnimation { duration: Theme.motionPress }
        }

        Rectangle {
            anchors.fill: parent
            anchors.margins: 6
            radius: Theme.radiusMedium
            color: tab.selected ? Theme.accentPale : "transparent"
        }

        Column {
            anchors.centerIn: parent
            spacing: 4

            Icon {
                id: icon
                visible: tab.iconName !== ""
                name: tab.iconName
                size: 68
                color: label.color
                anchors.horizontalCenter: parent.horizontalCenter
            }

            GameText {
                id: label
                visible: text !== ""
                width: tab.width - 32
                text: tab.text
                size: icon.visible ? 32 : Theme.textBody
                bold: true
                color: tab.selected ? Theme.accent : Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
            }
        }

        Badge {
            id: badge
            x: parent.width / 2 + 16
            y: 8
        }
    }

    PressArea {
        target: body
        label: tab.text
        onClicked: tab.clicked()
    }
}
