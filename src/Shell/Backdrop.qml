import QtQuick
import Game.Kit
import Game.Shell

// One of the background pictures, as large as its place. It is drawn beside the game: too much for one frame.
Image {
    property string picture
    property real detail: 1080 // canvas units that it is drawn for; small ones need less

    source: BackgroundPicture.source(picture)
    sourceSize: Qt.size(detail * Theme.pixelScale, detail * 20 / 9 * Theme.pixelScale)
    fillMode: Image.PreserveAspectCrop
    asynchronous: true
    clip: true
}
