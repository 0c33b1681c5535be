import QtQuick
import Game.Shell

// Sets the background of a game, which is also shown next to it in a wide window.
QtObject {
    property string picture

    onPictureChanged: BackgroundPicture.world = picture
    Component.onDestruction: BackgroundPicture.world = ""
}
