import QtQuick
import Game.Kit
import Game.Seltrane

// Shows one part of the picture. Every field draws the whole image and clips it, so that it is loaded only once.
RevealedField {
    id: field

    property Item board

    clip: true
    transform: Scale {
        origin.x: field.width / 2
        xScale: field.xScale
    }

    Loader {
        active: field.xScale > 0
        x: -field.x
        y: -field.y
        width: field.parent ? field.parent.width : 0
        height: field.parent ? field.parent.height : 0
        sourceComponent: Image {
            source: field.board ? field.board.image : ""
            sourceSize: Qt.size(Math.round(width * Theme.pixelScale), Math.round(height * Theme.pixelScale))
            asynchronous: true
        }
    }
}
