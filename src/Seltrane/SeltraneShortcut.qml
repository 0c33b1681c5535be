import QtQuick
import Game.Kit

// The event's face in the menu.
Icon {
    name: "Games/seltrane"
    size: 130
}
