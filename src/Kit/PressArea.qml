import QtQuick

// What everything that can be tapped has in common: the area, the small shrink of `target` while pressed,
// the click sound and what a screen reader says.
MouseArea {
    id: area

    property Item target: parent
    property string label
    // Whether a press costs nothing: it spends nothing, starts no ad, gives nothing up and chooses nothing for good.
    // Every press then counts at once. All others are for players who have looked: see Engine/TapGuard.h.
    property bool harmless

    property real squeeze: pressed ? Theme.pressedScale : 1

    anchors.fill: parent
    onPressed: mouse => {
        mouse.accepted = !TapGuard.holdsBack(area.mapToItem(null, mouse.x, mouse.y));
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
