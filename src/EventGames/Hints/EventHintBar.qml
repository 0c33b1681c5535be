import QtQuick
import Game.EventGames
import Game.Kit

HintsManager {
    id: bar

    buttons: row
    helpButton: help
    width: row.width
    height: row.height

    Row {
        id: row
        spacing: Theme.space

        IconButton {
            id: help
            objectName: "hintsHelp"
            anchors.verticalCenter: parent.verticalCenter
            visible: false
            iconName: "UI/help"
            onClicked: bar.ShowHelpPopup()
        }
    }
}
