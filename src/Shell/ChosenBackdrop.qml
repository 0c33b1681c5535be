import QtQuick
import Game.Kit
import Game.Shell

// The player's theme or, without one, pale tiles that drift by slowly.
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
