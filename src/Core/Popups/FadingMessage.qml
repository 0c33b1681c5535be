import QtQuick
import Game.Core
import Game.Kit

MessageController {
    id: message

    property string text

    width: Math.min(label.implicitWidth + 96, 960)
    height: label.implicitHeight + 56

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

    GameText {
        id: label
        anchors.centerIn: parent
        width: Math.min(implicitWidth, 864)
        text: message.text
        bold: true
        color: Theme.textOnAccent
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
}
