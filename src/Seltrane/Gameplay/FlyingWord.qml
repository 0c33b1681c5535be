import QtQuick
import Game.Kit

GameText {
    z: 10
    size: Theme.textHeadline
    bold: true
    color: Theme.goodDeep
}
