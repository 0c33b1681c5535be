import QtQuick

// A spinning icon for waiting times. Stops when hidden.
Icon {
    id: spinner

    property bool running: true

    name: "UI/spinner"
    color: Theme.accent
    size: 120
    visible: running

    RotationAnimator on rotation {
        running: spinner.visible
        from: 0
        to: 360
        duration: 900
        loops: Animation.Infinite
    }
}
