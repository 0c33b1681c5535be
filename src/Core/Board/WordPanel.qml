import QtQuick
import Game.Core

WordPanelController {
    scrollArea: area

    Flickable {
        id: area
        anchors.fill: parent
        contentWidth: width
        interactive: false
        boundsBehavior: Flickable.DragOverBounds
    }
}
