import QtQuick
import Game.Core

WordPanelController {
    readonly property Item rowsItem: area.contentItem

    scrollArea: area

    Flickable {
        id: area
        anchors.fill: parent
        contentWidth: width
        interactive: false
        boundsBehavior: Flickable.DragOverBounds
    }
}
