import QtQuick
import Game.Kit

// The band that sweeps over the screen in transitions. It looks like the rows of a board, some ahead of others. The
// band moves from one side of its parent to the other; the rows move further, so that their round ends are outside when
// the screen is covered.
Item {
    id: band

    property color color

    readonly property var lags: [0.2, 0.65, 0.35, 0.9, 0.5, 0.15, 0.75, 0.4]
    readonly property real rowHeight: Math.ceil(height / lags.length)
    readonly property real furthest: 360 // the largest distance that a row can lag behind
    readonly property real stretch: parent && parent.width > 0 ? (parent.width + furthest + rowHeight / 2) / parent.width : 1

    Repeater {
        model: band.lags.length

        Rectangle {
            required property int index

            readonly property real lag: band.rowHeight / 2 + (band.furthest - band.rowHeight / 2) * band.lags[index]

            x: band.x * (band.stretch - 1) - lag
            y: index * band.rowHeight
            width: band.width * band.stretch
            height: band.rowHeight + 1 // avoids gaps between rows
            radius: band.rowHeight / 2 * Math.min(1, width / band.rowHeight)
            color: index % 2 === 0 ? band.color : Qt.lighter(band.color, 1.07)
        }
    }
}
