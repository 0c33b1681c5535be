import QtQuick
import Game.EventGames
import Game.Kit

BackButton {
    id: button

    property color ground: Theme.surface

    objectName: "BackButton"
    implicitWidth: Theme.touch
    implicitHeight: Theme.touch

    IconButton {
        anchors.fill: parent
        iconName: "UI/back"
        ground: button.ground
        onClicked: button.clicked()
    }
}
