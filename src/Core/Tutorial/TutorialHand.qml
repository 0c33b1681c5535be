import QtQuick
import Game.Kit

// Positioned and rotated by the fingertip. Ignores taps.
Item {
    objectName: "tutorialHand"
    z: 100
    transformOrigin: Item.TopLeft

    Icon {
        x: -72
        y: -10
        name: "Tutorial/hand"
        size: 180
    }
}
