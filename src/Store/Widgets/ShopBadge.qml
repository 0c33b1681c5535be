import QtQuick
import Game.Kit

// A label that highlights an offer. Hidden if the text is empty.
Rectangle {
    property alias text: label.text
    property alias textColor: label.color

    visible: text !== ""
    implicitWidth: label.implicitWidth + 48
    implicitHeight: 60
    radius: height / 2
    color: Theme.gold
    border.width: 4
    border.color: Theme.surface

    GameText {
        id: label
        anchors.centerIn: parent
        width: Math.min(implicitWidth, parent.width - 32)
        size: Theme.textTiny
        bold: true
        horizontalAlignment: Text.AlignHCenter
    }
}
