import QtQuick
import Game.Kit

// The wheel's face in the menu.
Icon {
    name: "Games/prize-wheel"
    size: 126
}
