import QtQuick
import Game.Kit

// One picture with what it means, for the help of the event.
Row {
    id: line

    property string iconName
    property string textKey

    width: parent.width
    spacing: Theme.space

    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        width: 130
        height: width
        radius: width / 2
        color: Theme.accentPale

        Icon {
            anchors.centerIn: parent
            name: line.iconName
            size: 84
            color: Theme.accent
        }
    }

    GameText {
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - 130 - parent.spacing
        text: Texts.tr(line.textKey, Texts.languageId)
        wrapMode: Text.Wrap
        horizontalAlignment: Theme.rightToLeft ? Text.AlignRight : Text.AlignLeft
    }
}
