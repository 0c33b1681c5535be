import QtQuick
import Game.Kit

// The buttons below the results share its width; a single button doesn't fill it.
Row {
    id: row

    readonly property real room: (parent ? parent.width : 0) - 2 * Theme.pageMargin

    function fit() {
        const count = visibleChildren.length;
        for (let i = 0; i < count; ++i)
            visibleChildren[i].width = Math.min(680, (room - (count - 1) * spacing) / count);
    }

    x: parent ? (parent.width - width) / 2 : 0
    spacing: Theme.space
    onVisibleChildrenChanged: fit()
    onRoomChanged: fit()
}
