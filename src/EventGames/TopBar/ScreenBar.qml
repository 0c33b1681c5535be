import QtQuick
import Game.EventGames
import Game.Kit

TopBarController {
    default property alias titles: middle.data

    width: parent ? parent.width : 0
    height: Theme.headerHeight

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    TopBarSet {
        id: set
        objectName: "default"
    }

    NoticePlace {
        id: place
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.leftMargin: 32 + Theme.touch + 16
        anchors.rightMargin: 32 + set.endElements.width + 16
        height: parent.height
    }

    Item {
        id: middle
        anchors.fill: parent
        opacity: place.titleOpacity
    }
}
