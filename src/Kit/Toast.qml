import QtQuick

// A short message that slides in from the top and disappears by itself.
Item {
    id: toast

    property string text
    property string iconName
    property int duration: 2200
    property real age: 0
    readonly property bool shown: timer.running
    property real out: shown ? 1 : 0

    function show(message, icon) {
        text = message;
        iconName = icon || "";
        timer.restart();
    }

    function hide() {
        timer.stop();
    }

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    anchors.horizontalCenter: parent ? parent.horizontalCenter : undefined
    width: Math.min(row.implicitWidth + 96, 960)
    height: Math.max(Theme.touch, label.implicitHeight + 56)
    y: (Theme.coveredAbove(parent) + Theme.spaceLarge) * out - (height + 60) * (1 - out)
    visible: out > 0

    Behavior on out {
        NumberAnimation {
            duration: Theme.motion
            easing.type: Easing.OutCubic
        }
    }

    // Not a Timer, because that would use real time in tests.
    NumberAnimation {
        id: timer
        target: toast
        property: "age"
        from: 0
        to: 1
        duration: toast.duration
    }

    SoftShadow {
        under: ground
        opacity: 0.5
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Math.min(height / 2, Theme.radiusHuge)
        color: Theme.text
    }

    Row {
        id: row
        anchors.centerIn: parent
        spacing: 20

        Icon {
            id: icon
            visible: toast.iconName !== ""
            name: toast.iconName
            size: 60
            color: Theme.gold
            anchors.verticalCenter: parent.verticalCenter
        }

        GameText {
            id: label
            width: Math.min(implicitWidth, 864 - (icon.visible ? 80 : 0))
            text: toast.text
            bold: true
            color: Theme.textOnAccent
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            anchors.verticalCenter: parent.verticalCenter
        }
    }
}
