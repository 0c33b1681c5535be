import QtQuick
import Game.Kit
import Game.Shell

// A background picture that fills its place. Loaded asynchronously, because drawing it takes longer than a frame.
Image {
    property string picture
    property real detail: 1080 // width in canvas units for which it is drawn; small pictures need less

    source: BackgroundPicture.source(picture)
    sourceSize: Qt.size(detail * Theme.pixelScale, detail * 20 / 9 * Theme.pixelScale)
    fillMode: Image.PreserveAspectCrop
    asynchronous: true
    clip: true
}
