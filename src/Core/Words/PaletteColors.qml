import QtQuick
import Game.Kit

QtObject {
    readonly property color correctColor: Theme.correct
    readonly property color wrongPlaceColor: Theme.misplaced
    readonly property color incorrectColor: Theme.absent
    readonly property color deleteKeyColor: Theme.danger
    readonly property color keyColor: Theme.key
    readonly property color backgroundColor: Theme.background
    readonly property color textColor: Theme.text
}
