import QtQuick
import Game.Kit
import Game.Shell

// The theme that the player has chosen; without one, pale tiles pass slowly by.
Scenery {
    id: chosen

    anchors.fill: parent
    picture: BackgroundPicture.chosen
    particleEffect: picture === "" ? "motes" : BackgroundPicture.particleEffect(picture)

    Particles {
        anchors.fill: parent
        visible: chosen.lively && chosen.picture === ""
        effect: "tiles"
    }
}
