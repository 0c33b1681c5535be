import QtQuick

// What everything that can be tapped has in common: the area, the small shrink of `target`
// while pressed, the click sound and what a screen reader says.
MouseArea {
    id: area

    property Item target: parent
    property string label

    anchors.fill: parent
    onPressed: Theme.tapped()

    Accessible.role: Accessible.Button
    Accessible.name: label
    Accessible.onPressAction: area.clicked(null)

    Binding {
        target: area.target
        property: "scale"
        value: area.pressed ? Theme.pressedScale : 1
    }
}
