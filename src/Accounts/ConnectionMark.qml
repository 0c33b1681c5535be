import QtQuick
import Game.Accounts
import Game.Kit

ConnectionUnavailable {
    id: mark

    visible: noConnection
    implicitWidth: Theme.touch
    implicitHeight: Theme.touch

    IconButton {
        objectName: "noConnection"
        iconName: "UI/no-connection"
        color: Theme.textSoft
        label: Texts.tr("no_connection_title")
        onClicked: mark.OpenNoConnectionPopup()
    }
}
