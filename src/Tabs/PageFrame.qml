import QtQuick
import Game.Tabs

PageFrame {
    width: parent ? parent.width : 0
    height: parent ? parent.height : 0

    MouseArea { // blocks touches on the menu below
        anchors.fill: parent
    }
}
