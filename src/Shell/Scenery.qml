import QtQuick
import Game.Kit
import Game.Shell

// A background picture for a whole screen, with floating particles.
Backdrop {
    id: scenery

    property bool lively: true
    property alias particleEffect: particles.effect

    Particles {
        id: particles
        anchors.fill: parent
        z: 1 // above anything that a screen puts on the picture
        visible: scenery.lively
        effect: BackgroundPicture.particleEffect(scenery.picture)
    }
}
