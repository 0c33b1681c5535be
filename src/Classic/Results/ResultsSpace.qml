import QtQuick
import Game.Kit

Item {
    width: 1
    height: Theme.spaceTiny
}
