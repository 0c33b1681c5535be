import QtQuick

// What everything that can be tapped has in common: the area, the small shrink of `target`
// while pressed, the click sound and what a screen reader says. It takes no press that was not meant
// for it: see Engine/TapGuard.h.
MouseArea {
    id: area

    property Item target: parent
    property string label
    property bool mayBeTappedOn // only for what costs nothing and gives nothing up
    property bool repeats // quick presses all count, as on an arrow or a switch

    property real squeeze: pressed ? Theme.pressedScale : 1

    anchors.fill: parent
    onPressed: mouse => {
        mouse.accepted = !TapGuard.holdsBackPress();
        if (mouse.accepted)
            Theme.tapped();
    }

    Component.onCompleted: TapGuard.watch(area)

    Accessible.role: enabled ? Accessible.Button : Accessible.StaticText
    Accessible.name: label
    Accessible.ignored: !enabled && label === ""
    Accessible.onPressAction: TapGuard.tap(area)

    Behavior on squeeze {
        NumberAnimation {
            duration: Theme.motionPress
            easing.type: Easing.OutQuad
        }
    }

    Binding {
        target: area.target
        property: "scale"
        value: area.squeeze
    }
}
