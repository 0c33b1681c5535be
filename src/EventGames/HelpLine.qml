import QtQuick
import Game.Kit

// A picture with its explanation, for the help of the event games.
Row {
    id: line

    property string iconName
    property string title
    property string text

    readonly property bool isSymbol: iconName.startsWith("UI/")

    width: parent ? parent.width : 0
    spacing: Theme.space

    Rectangle {
        id: ground
        anchors.verticalCenter: parent.verticalCenter
        width: 150
        height: width
        radius: width / 2
        color: line.isSymbol ? Theme.accentPale : "transparent"

        Icon {
            anchors.centerIn: parent
            name: line.iconName
            size: line.isSymbol ? 92 : parent.width
            color: Theme.accent
        }
    }

    Column {
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - ground.width - parent.spacing
        spacing: Theme.spaceTiny

        GameText {
            visible: text !== ""
            width: parent.width
            text: line.title
            bold: true
        }

        GameText {
            width: parent.width
            text: line.text
            size: line.title === "" ? Theme.textBody : Theme.textSmall
            color: line.title === "" ? Theme.text : Theme.textSoft
            wrapMode: Text.Wrap
        }
    }
}
