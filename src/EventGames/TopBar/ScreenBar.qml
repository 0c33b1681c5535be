import QtQuick
import Game.EventGames
import Game.Kit

TopBarController {
    width: parent ? parent.width : 0
    height: Theme.headerHeight

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    TopBarSet {
        objectName: "default"
    }
}
