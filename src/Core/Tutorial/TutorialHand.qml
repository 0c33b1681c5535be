import QtQuick
import Game.Kit

// Its position is the tip of the finger, around which it turns. It takes no taps.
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
