import QtQuick

// The base of everything that can be tapped: the press area, the slight shrinking of `target`, the click sound and the
// text for screen readers.
MouseArea {
    id: area

    property Item target: parent
    property string label
    // Whether a press has no cost: it doesn't spend anything, start an ad, give anything up or make a permanent choice.
    // Such presses always count immediately. For all others, the player must have had time to look: see
    // Engine/TapGuard.h.
    property bool harmless
    // The item that shows the price, unless that is in the middle. A press only counts while it is in sight.
    property Item price
    property bool costsGems // now: right after a free use, the first press doesn't count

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
