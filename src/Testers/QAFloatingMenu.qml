import QtQuick
import Game.Kit

// Stays over the game. It can be dragged anywhere by its upper end, and folds down to its first button.
Item {
    id: menu

    property bool adsOn
    property bool isPaused
    property bool expanded: false

    signal adsClicked
    signal pauseClicked
    signal debugClicked
    signal shareClicked
    signal homeClicked

    readonly property real margin: 40
    readonly property real grip: 44 // by which it is dragged

    x: parent.width - width - margin
    y: 400
    width: 132
    height: grip + (expanded ? buttons.height : Theme.touch) + 6
    clip: true

    Behavior on height {
        NumberAnimation { duration: 200 }
    }

    function keepWithinBoundary() {
        x = Math.max(margin, Math.min(x, parent.width - width - margin));
        y = Math.max(margin, Math.min(y, parent.height - height - margin));
    }

    Rectangle {
        anchors.fill: parent
        radius: Theme.radiusLarge
        color: Theme.text
        opacity: 0.75
    }

    MouseArea {
        anchors.fill: parent
        drag.target: menu
        onReleased: menu.keepWithinBoundary()
    }

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 18
        width: 60
        height: 8
        radius: 4
        color: Theme.textOnAccent
    }

    Column {
        id: buttons
        x: 6
        y: menu.grip

        MenuButton {
            objectName: "qaExpand"
            iconName: menu.expanded ? "UI/close" : "UI/menu"
            onClicked: menu.expanded = !menu.expanded
        }
        MenuButton {
            objectName: "qaMenuAds"
            iconName: "UI/video"
            color: menu.adsOn ? Theme.textOnAccent : Theme.dangerLight
            onClicked: menu.adsClicked()
        }
        MenuButton {
            objectName: "qaShareLogs"
            iconName: "UI/share"
            onClicked: menu.shareClicked()
        }
        MenuButton {
            objectName: "qaDebug"
            iconName: "UI/edit"
            onClicked: menu.debugClicked()
        }
        MenuButton {
            objectName: "qaPause"
            iconName: menu.isPaused ? "UI/play" : "UI/pause"
            onClicked: menu.pauseClicked()
        }
        MenuButton {
            objectName: "qaHome"
            iconName: "UI/home"
            onClicked: menu.homeClicked()
        }
    }

    component MenuButton: IconButton {
        label: objectName
        flat: true
        color: Theme.textOnAccent
    }
}
