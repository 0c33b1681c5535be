import QtQuick

// A small mark on a corner: a number, a short text or, with `dot`, only a dot. Hidden when empty.
Rectangle {
    id: badge

    property int count: 0
    property string text: count > 99 ? "99+" : count > 0 ? count : ""
    property bool dot: false

    visible: dot || text !== ""
    implicitHeight: text !== "" ? 52 : 28
    implicitWidth: text !== "" ? Math.max(height, label.implicitWidth + 24) : height
    radius: height / 2
    color: Theme.danger
    border.width: 4
    border.color: Theme.surface

    GameText {
        id: label
        anchors.centerIn: parent
        text: badge.text
        size: Theme.textTiny
        bold: true
        color: Theme.textOnAccent
    }
}
