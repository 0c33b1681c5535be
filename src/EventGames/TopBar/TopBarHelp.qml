import QtQuick
import Game.EventGames
import Game.Kit

HelpButton {
    id: button

    property color ground: Theme.surface

    objectName: "HelpButton"
    implicitWidth: Theme.touch
    implicitHeight: Theme.touch

    IconButton {
        anchors.fill: parent
        iconName: "UI/help"
        ground: button.ground
        onClicked: button.clicked()
    }
}
