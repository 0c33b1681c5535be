import QtQuick
import Game.Core
import Game.Kit

AnimatedToggle {
    id: toggle

    property string label // for screen readers

    implicitWidth: 160
    implicitHeight: Theme.touch

    Rectangle {
        id: track
        anchors.centerIn: parent
        width: 148
        height: 84
        radius: height / 2
        color: Theme.absentDeep

        Rectangle {
            anchors.fill: parent
            radius: height / 2
            color: Theme.good
            opacity: toggle.knob
        }

        Rectangle {
            // "On" is at the end of the reading direction.
            readonly property real share: Theme.rightToLeft ? 1 - toggle.knob : toggle.knob

            x: 8 + share * (parent.width - width - 16)
            y: 8
            width: 68
            height: 68
            radius: 34
            color: Theme.surface

            Icon {
                anchors.centerIn: parent
                name: "UI/check"
                size: 40
                color: Theme.good
                opacity: toggle.knob
            }
        }
    }

    PressArea {
        id: area
        target: track
        label: toggle.label
        harmless: true
        onClicked: toggle.toggle()

        Accessible.role: Accessible.CheckBox
        Accessible.checked: toggle.on
        Accessible.onToggleAction: TapGuard.tap(area)
    }
}
