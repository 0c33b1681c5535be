import QtQuick
import Game.Kit

// One mission: its goal, progress and reward, and the button for the next step.
Item {
    id: row

    property var mission

    signal played
    signal skipped
    signal claimed

    readonly property alias claimButton: claim
    readonly property bool done: mission !== null && mission.completed
    // Background colours by where the mission is played.
    readonly property var grounds: ({ global: Theme.surface, classic: "#F3ECFB", gameModes: "#E4F1FB" })

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    opacity: mission && mission.claimed ? 0.6 : 1

    Card {
        id: ground
        anchors.fill: parent
        sunken: row.mission !== null && row.mission.claimed
        color: sunken || !row.mission ? Theme.surfaceLow : row.grounds[row.mission.look]
    }

    Rectangle {
        id: reward
        anchors.left: parent.left
        anchors.leftMargin: Theme.space
        anchors.verticalCenter: parent.verticalCenter
        width: 132
        height: 148
        radius: Theme.radiusMedium
        color: row.done ? Theme.goodPale : Qt.darker(ground.color, 1.08)

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 10
            name: row.mission ? row.mission.icon : ""
            size: 84
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 6
            text: row.mission ? Numbers.times(row.mission.amount, Texts.languageId) : ""
            size: Theme.textSmall
            bold: true
        }
    }

    Column {
        anchors.left: reward.right
        anchors.leftMargin: Theme.space
        anchors.right: buttons.left
        anchors.rightMargin: Theme.space
        anchors.verticalCenter: parent.verticalCenter
        spacing: 4

        GameText {
            width: parent.width
            height: 128 // room for three lines, which the longest names need
            lineHeight: Theme.lineHeight(0.82)
            text: row.mission ? row.mission.name : ""
            size: 38
            bold: true
            wrapMode: Text.Wrap
            shrinks: true
        }

        GameProgressBar {
            width: parent.width
            height: 46
            color: row.done ? Theme.good : Theme.warning
            value: row.mission ? row.mission.value / Math.max(1, row.mission.target) : 0
            text: row.done ? Texts.tr("completed")
                : row.mission ? Numbers.fraction(row.mission.value, row.mission.target, Texts.languageId) : ""
        }
    }

    Row {
        id: buttons
        anchors.right: parent.right
        anchors.rightMargin: Theme.space
        anchors.verticalCenter: parent.verticalCenter
        spacing: 12

        IconButton {
            objectName: row.objectName + "skip"
            visible: !row.done
            iconName: "UI/video"
            label: Texts.tr("mission_skip")
            harmless: false // it plays an ad
            color: Theme.good
            ground: Theme.goodPale
            onClicked: row.skipped()
        }

        IconButton {
            objectName: row.objectName + "play"
            visible: !row.done
            iconName: "UI/play"
            label: Texts.tr("calendar_play")
            color: Theme.textOnAccent
            ground: Theme.accent
            onClicked: row.played()
        }

        GameButton {
            id: claim
            objectName: row.objectName + "claim"
            visible: row.done && !row.mission.claimed
            width: 252
            height: Theme.touch
            kind: GameButton.Good
            textSize: 42
            padding: 20
            text: Texts.tr("rewards_claim")
            harmless: true
            onClicked: row.claimed()
        }

        Icon {
            visible: row.mission !== null && row.mission.claimed
            name: "UI/check"
            size: 84
            color: Theme.good
        }
    }
}
