import QtQuick
import Game.Core
import Game.Kit

// Mutes the background picture behind a board. Grows with the rows until they fill the available space and scroll.
Rectangle {
    required property WordPanel panel
    readonly property rect rows: panel.rowsItem.childrenRect
    readonly property real rim: 22

    objectName: "boardBackdrop"
    visible: rows.width > 0
    x: Math.round((panel.width - width) / 2)
    y: Math.round((panel.height - height) / 2)
    width: rows.width + 2 * rim
    height: Math.min(rows.height, Math.floor(panel.height)) + 2 * rim
    radius: Theme.radiusLarge
    color: Qt.alpha(Theme.surface, 0.55)
}
