import QtQuick
import Game.Kit
import Game.Levels

// The picture of a world, as large as its place. It is drawn beside the game: too much for one frame.
Image {
    property string world

    source: WorldPictures.source(world)
    sourceSize: Qt.size(1080 * Theme.pixelScale, 2400 * Theme.pixelScale)
    fillMode: Image.PreserveAspectCrop
    asynchronous: true
    clip: true
}
