import QtQuick
import Game.Kit

// What wipes over the screen: the rows of a board, some a little ahead of the others. The band itself goes from one side
// of its parent to the other; the rows go further, so that their round ends stay outside when it covers everything.
Item {
    id: band

    property color color

    readonly property var lags: [0.2, 0.65, 0.35, 0.9, 0.5, 0.15, 0.75, 0.4]
    readonly property real rowHeight: Math.ceil(height / lags.length)
    readonly property real furthest: 360 // that a row may lag behind
    readonly property real stretch: parent && parent.width > 0 ? (parent.width + furthest + rowHeight / 2) / parent.width : 1

    Repeater {
        model: band.lags.length

        Rectangle {
            required property int index

            readonly property real lag: band.rowHeight / 2 + (band.furthest - band.rowHeight / 2) * band.lags[index]

            x: band.x * (band.stretch - 1) - lag
            y: index * band.rowHeight
            width: band.width * band.stretch
            height: band.rowHeight + 1 // no gaps between them
            radius: band.rowHeight / 2 * Math.min(1, width / band.rowHeight)
            color: index % 2 === 0 ? band.color : Qt.lighter(band.color, 1.07)
        }
    }
}
