import QtQuick
import Game.Kit

// The gem packs, in rows of three.
Grid {
    objectName: "PacksHolder"
    width: parent ? parent.width : 0
    columns: 3
    columnSpacing: Theme.space
    rowSpacing: Theme.spaceLarge
    topPadding: Theme.spaceSmall
}
