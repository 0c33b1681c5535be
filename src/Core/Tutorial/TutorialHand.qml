import QtQuick
import Game.Kit

// Its position is the tip of the finger. It takes no taps.
Item {
    id: hand

    property bool fromAbove: false

    z: 100
    transformOrigin: Item.TopLeft

    Icon {
        x: -46
        y: -10
        name: "Tutorial/hand"
        size: 180
        transform: Rotation { origin.x: 46; origin.y: 10; angle: hand.fromAbove ? 180 : 0 }
    }
}
