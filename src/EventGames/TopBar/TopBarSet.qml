import QtQuick
import Game.Kit

// One look of a ScreenBar.
Item {
    property color ground: Theme.surface
    readonly property alias startElements: start
    readonly property alias endElements: end

    anchors.fill: parent
    anchors.leftMargin: 32
    anchors.rightMargin: 32
    visible: false

    Row {
        id: start
        anchors.left: parent.left
        anchors.verticalCenter: parent.verticalCenter
        spacing: 16
    }

    Row {
        id: end
        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        spacing: 16
    }
}
