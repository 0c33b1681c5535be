import QtQuick

// A bar that fills up; the fill moves to a new `value` (from 0 to 1) by itself.
Item {
    id: bar

    property real value: 0
    property string text
    property color color: Theme.good
    property color colorLight: Qt.lighter(color, 1.1) // its text is white
    property color ground: Theme.surfaceLowest
    property bool animated: true
    property real textScale: 1

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    implicitWidth: 400
    implicitHeight: 56

    Accessible.role: Accessible.ProgressBar
    Accessible.name: text || Math.round(100 * fill.part) + "%"

    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: bar.ground
    }

    ShadedRect {
        id: fill
        readonly property real part: Math.max(0, Math.min(1, bar.value))

        anchors.left: parent.left
        anchors.leftMargin: 4
        anchors.verticalCenter: parent.verticalCenter
        height: parent.height - 8
        // A little progress still shows as a whole round drop.
        width: part > 0 ? Math.max(height, part * (parent.width - 8)) : 0
        visible: width > 0
        radius: height / 2
        light: bar.colorLight
        shade: bar.color

        Behavior on width {
            enabled: bar.animated
            NumberAnimation {
                duration: Theme.motionSlow
                easing.type: Easing.OutCubic
            }
        }
    }

    GameText {
        id: label
        visible: text !== ""
        anchors.centerIn: parent
        width: Math.min(implicitWidth, parent.width - parent.height) // off the round ends
        text: bar.text
        size: Math.round(bar.height * 0.64)
        scale: bar.textScale
        bold: true
        Accessible.ignored: true
    }

    // The same text again where the fill has reached it.
    Item {
        visible: label.visible && fill.visible
        anchors.fill: fill
        clip: true

        GameText {
            x: label.x - fill.x
            y: label.y - fill.y
            width: label.width
            height: label.height
            text: bar.text
            size: label.size
            scale: label.scale
            bold: true
            color: Theme.textOnAccent
            Accessible.ignored: true
        }
    }
}
