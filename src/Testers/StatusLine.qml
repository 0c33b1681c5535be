import QtQuick
import Game.Kit
import Game.Modules

ProcessStatusUI {
    id: line

    readonly property color tint: [Theme.textSoft, Theme.goodDeep, Theme.danger][status]

    active: false
    visible: active
    implicitHeight: Math.max(icon.height, label.height)

    Icon {
        id: icon
        visible: line.status !== ProcessStatusUI.InProcess
        name: line.status === ProcessStatusUI.Complete ? "UI/check" : "UI/warning"
        color: line.tint
    }

    Spinner {
        running: line.active && line.status === ProcessStatusUI.InProcess
        size: icon.size
    }

    GameText {
        id: label
        anchors.left: icon.right
        anchors.leftMargin: Theme.space
        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        text: line.description
        color: line.tint
        wrapMode: Text.Wrap
    }
}
