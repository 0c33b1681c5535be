import QtQuick
import Game.Kit

// One player on the board of an event game. `entry` has rank (from 1, or 0 for none), name, score, rewardIcon and
// rewardAmount.
Item {
    id: row

    property var entry: ({ rank: 0, name: "-", score: 0, rewardIcon: "", rewardAmount: "" })
    property bool own: false // whether it is the player's own row
    property bool canRename: false

    signal renameClicked
    signal rewardClicked

    height: 132

    Rectangle {
        anchors.fill: parent
        radius: Theme.radiusMedium
        color: row.own ? Theme.accentPale : Theme.surface
        border.width: row.own ? 4 : 0
        border.color: Theme.accent
    }

    Item {
        id: rank
        anchors.left: parent.left
        anchors.leftMargin: 20
        anchors.verticalCenter: parent.verticalCenter
        width: 92
        height: 92

        Icon {
            anchors.fill: parent
            visible: row.entry.rank >= 1 && row.entry.rank <= 3
            name: visible ? "Ranks/place-" + row.entry.rank : ""
            size: 92
        }

        Rectangle {
            anchors.centerIn: parent
            visible: row.entry.rank < 1 || row.entry.rank > 3
            width: 80
            height: 80
            radius: 40
            color: Theme.surfaceLow

            GameText {
                anchors.centerIn: parent
                width: 72
                text: row.entry.rank > 0 ? Numbers.written(row.entry.rank, Texts.languageId) : "-"
                bold: true
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }

    GameText {
        anchors.left: rank.right
        anchors.leftMargin: 20
        anchors.right: score.left
        anchors.rightMargin: 16
        anchors.verticalCenter: parent.verticalCenter
        text: row.entry.name
        bold: row.own
        minimumPixelSize: 34 // longer names are cut off
    }

    Row {
        id: score
        anchors.right: reward.left
        anchors.rightMargin: 16
        anchors.verticalCenter: parent.verticalCenter
        spacing: 8

        IconButton {
            anchors.verticalCenter: parent.verticalCenter
            visible: row.canRename
            flat: true
            iconName: "UI/edit"
            color: Theme.accent
            onClicked: row.renameClicked()
        }

        Amount {
            anchors.verticalCenter: parent.verticalCenter
            spacing: parent.spacing
            iconName: "UI/trophy"
            iconColor: Theme.warning
            text: Numbers.written(row.entry.score, Texts.languageId)
            size: 48
        }
    }

    Item {
        id: reward
        anchors.right: parent.right
        anchors.rightMargin: 12
        anchors.verticalCenter: parent.verticalCenter
        width: 132
        height: 120

        Icon {
            id: gift
            anchors.horizontalCenter: parent.horizontalCenter
            visible: row.entry.rewardIcon !== ""
            name: visible ? "GameResources/" + row.entry.rewardIcon : ""
            size: 84
        }

        GameText {
            anchors.top: gift.bottom
            anchors.topMargin: -8
            width: parent.width
            text: row.entry.rewardAmount
            size: Theme.textTiny
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        PressArea {
            enabled: row.entry.rewardIcon !== ""
            target: gift
            label: Texts.tr("reward")
            harmless: true
            onClicked: row.rewardClicked()
        }
    }
}
