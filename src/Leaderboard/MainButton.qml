import QtQuick
import Game.Core
import Game.Kit
import Game.Leaderboard

LeaderboardMainButton {
    id: entry

    button: menuButton
    implicitWidth: menuButton.implicitWidth
    implicitHeight: menuButton.implicitHeight + clock.height
    countdown: clock

    MenuButton {
        id: menuButton
        objectName: "leaderboardButton"
        iconName: "UI/trophy"
        text: Texts.tr("tab_leaderboard", Texts.languageId)
        opacity: entry.locked ? 0.6 : 1
        timed: false
    }

    Countdown {
        id: clock
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.top: menuButton.bottom
        anchors.topMargin: 6
        visible: !entry.locked && !entry.loading
        clock: false
        size: Theme.textTiny
        ranges: [{ below: entry.outOfTime + 1, color: Theme.danger }]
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
        anchors.top: menuButton.bottom
        running: entry.loading
        size: 36
    }
}
