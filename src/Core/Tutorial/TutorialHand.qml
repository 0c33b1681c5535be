import QtQuick
import Game.Kit

// Its position is the tip of the finger. It takes no taps.
Item {
    z: 100
    transformOrigin: Item.TopLeft

    Icon {
        x: -46
        y: -10
        name: "Tutorial/hand"
        size: 180
    }
}
