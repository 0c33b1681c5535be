import QtQuick
import Game.Core
import Game.Kit
import Game.SeasonPass

BattlePassShortCut {
    id: shortcut

    button: menuButton
    implicitWidth: menuButton.implicitWidth
    implicitHeight: menuButton.implicitHeight

    MenuButton {
        id: menuButton
        iconName: "GameResources/SEASON_PASS"
        text: Texts.tr("battle_pass_title")
        opacity: shortcut.locked ? 0.6 : 1
    }

    Icon {
        visible: shortcut.locked
        anchors.horizontalCenter: parent.horizontalCenter
        y: 46
        name: "UI/lock"
        size: 58
    }

    Badge {
        objectName: "seasonUnclaimed"
        anchors.right: parent.right
        anchors.rightMargin: 8
        y: -8
        count: shortcut.unclaimed
    }
}
