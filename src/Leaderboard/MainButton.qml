import QtQuick
import Game.Core
import Game.Kit
import Game.Leaderboard

LeaderboardMainButton {
    id: entry

    button: menuButton
    implicitWidth: menuButton.implicitWidth
    implicitHeight: menuButton.implicitHeight
    countdown: menuButton.clock

    MenuButton {
        id: menuButton
        objectName: "leaderboardButton"
        iconName: "UI/trophy"
        text: Texts.tr("tab_leaderboard")
        opacity: entry.locked ? 0.6 : 1
        timed: false
        showsTime: !entry.locked && !entry.loading && clock.text !== ""
        clock.ranges: [{ below: entry.outOfTime + 1, color: Theme.danger }]
    }

    Icon {
        visible: entry.locked
        anchors.horizontalCenter: parent.horizontalCenter
        y: 46
        name: "UI/lock"
        size: 58
    }

    Spinner {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 126
        running: entry.loading
        size: 36
    }
}
