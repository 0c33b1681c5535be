import QtQuick
import Game.Kit
import Game.Shell

// A background picture behind a whole screen, with what floats over it.
Backdrop {
    id: scenery

    property bool lively: true
    property alias particleEffect: particles.effect

    Particles {
        id: particles
        anchors.fill: parent
        z: 1 // over what a screen lays on the picture
        visible: scenery.lively
        effect: BackgroundPicture.particleEffect(scenery.picture)
    }
}
