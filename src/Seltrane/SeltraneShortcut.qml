import QtQuick
import Game.Kit

// The event's icon in the menu.
Icon {
    name: "Games/seltrane"
    size: 130
}
