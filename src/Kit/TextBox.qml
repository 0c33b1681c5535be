import QtQuick

// A single-line text field.
Rectangle {
    id: box

    property alias text: input.text
    property alias maximumLength: input.maximumLength
    property string placeholder
    property bool hidden: false // for passwords

    signal accepted

    implicitWidth: 700
    implicitHeight: Theme.touch
    radius: Theme.radiusMedium
    color: Theme.surface
    border.width: input.activeFocus ? 6 : 4
    border.color: input.activeFocus ? Theme.accent : Theme.surfaceLow

    function clear() {
        input.clear();
        input.focus = false;
    }

    // Scrolls when the text is longer than the field.
    TextInput {
        id: input
        objectName: box.objectName + "Input"
        activeFocusOnTab: true
        anchors.fill: parent
        anchors.leftMargin: Theme.space
        anchors.rightMargin: Theme.space
        clip: true
        echoMode: box.hidden ? TextInput.Password : TextInput.Normal
        verticalAlignment: Text.AlignVCenter
        font: measure.font
        color: Theme.text
        selectionColor: Theme.accent
        Accessible.name: box.placeholder
        onAccepted: {
            focus = false;
            box.accepted();
        }
    }

    GameText {
        id: measure
        anchors.fill: input
        visible: input.text === "" && input.preeditText === ""
        text: box.placeholder
        color: Theme.textSoft
        verticalAlignment: Text.AlignVCenter
        Accessible.ignored: true
    }
}
