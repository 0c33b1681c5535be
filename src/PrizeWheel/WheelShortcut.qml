import QtQuick
import Game.Kit

// The icon of the wheel's button in the menu.
Icon {
    name: "Games/prize-wheel"
    size: 126
}
