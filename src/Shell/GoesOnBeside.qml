import QtQuick
import Game.Shell

// The world of a game: in a wide window its picture goes on beside it.
QtObject {
    property string picture

    onPictureChanged: BackgroundPicture.world = picture
    Component.onDestruction: BackgroundPicture.world = ""
}
