import QtQuick

// A bar that fills up; the fill moves to a new `value` (from 0 to 1) by itself.
Item {
    id: bar

    property real value: 0
    property string text
    property color color: Theme.good
    property color colorLight: Qt.lighter(color, 1.25)
    property color ground: Theme.surfaceLowest
    property bool animated: true

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    implicitWidth: 400
    implicitHeight: 48

    Accessible.role: Accessible.ProgressBar
    Accessible.name: text

    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: bar.ground
    }

    Rectangle {
        readonly property real part: Math.max(0, Math.min(1, bar.value))

        anchors.left: parent.left
        anchors.leftMargin: 4
        anchors.verticalCenter: parent.verticalCenter
        height: parent.height - 8
        // A little progress still shows as a whole round drop.
        width: part > 0 ? Math.max(height, part * (parent.width - 8)) : 0
        visible: width > 0
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: bar.colorLight }
            GradientStop { position: 0.8; color: bar.color }
        }

        Behavior on width {
            enabled: bar.animated
            NumberAnimation {
                duration: Theme.motionSlow
                easing.type: Easing.OutCubic
            }
        }
    }

    GameText {
        visible: text !== ""
        anchors.centerIn: parent
        width: Math.min(implicitWidth, parent.width - 40)
        text: bar.text
        size: Math.round(bar.height * 0.68)
        bold: true
        // Readable on the fill and on the ground.
        style: Text.Outline
        styleColor: Theme.surface
    }
}
