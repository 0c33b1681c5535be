import QtQuick

// A switch. A tap only emits `toggled`: the owner changes the setting, and `checked` follows.
Item {
    id: toggle

    property bool checked: false
    property string label // for screen readers

    signal toggled(bool checked)

    implicitWidth: 160
    implicitHeight: Theme.touch
    opacity: enabled ? 1 : 0.45

    Rectangle {
        id: track
        anchors.centerIn: parent
        width: 148
        height: 84
        radius: height / 2
        color: toggle.checked ? Theme.good : Theme.absentDeep

        Behavior on color {
            ColorAnimation { duration: Theme.motionQuick }
        }

        Rectangle {
            // "On" is at the end of the reading direction.
            readonly property bool atRight: toggle.checked !== Theme.rightToLeft

            x: atRight ? parent.width - width - 8 : 8
            y: 8
            width: 68
            height: 68
            radius: 34
            color: Theme.surface

            Behavior on x {
                NumberAnimation {
                    duration: Theme.motionQuick
                    easing.type: Easing.OutCubic
                }
            }

            Icon {
                anchors.centerIn: parent
                name: toggle.checked ? "UI/check" : ""
                size: 40
                color: Theme.good
            }
        }
    }

    PressArea {
        id: area
        target: track
        label: toggle.label
        harmless: true
        onClicked: toggle.toggled(!toggle.checked)

        Accessible.role: Accessible.CheckBox
        Accessible.checked: toggle.checked
        Accessible.onToggleAction: TapGuard.tap(area)
    }
}
