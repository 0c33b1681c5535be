import QtQuick
import Game.Tabs

PageFrame {
    width: parent ? parent.width : 0
    height: parent ? parent.height : 0

    MouseArea { // the menu below it is out of reach
        anchors.fill: parent
    }
}
