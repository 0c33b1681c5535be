import QtQuick
import Game.Kit

Icon {
    name: "UI/star"
    size: 72
    color: Theme.gold
}
