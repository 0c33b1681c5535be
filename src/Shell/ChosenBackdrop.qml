import Game.Shell

Backdrop {
    anchors.fill: parent
    picture: BackgroundPicture.chosen
}
