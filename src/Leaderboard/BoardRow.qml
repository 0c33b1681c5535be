import QtQuick
import Game.Kit

// One player on a board. `entry` has rank (from 1), name, title, avatar, score, own, and rewards as a list of {id,
// amount}. `isBox` means that they are shown as a box, which opens the list.
Item {
    id: row

    property var entry: null
    property int rank: entry ? entry.rank : 0
    readonly property bool own: entry !== null && entry.own

    signal rewardClicked

    height: 124

    Rectangle {
        anchors.fill: parent
        opacity: row.entry !== null && row.entry.avatar === "" ? 0.5 : 1 // nobody has this rank yet
        radius: Theme.radiusMedium
        color: row.own ? Theme.accentPale : place.isTop ? ["#FFEFC2", "#E9EDF4", "#F8E0CC"][row.rank - 1] : Theme.surface
        border.width: row.own ? 4 : 0
        border.color: Theme.accent
    }

    Item {
        id: place
        anchors.left: parent.left
        anchors.leftMargin: 16
        anchors.verticalCenter: parent.verticalCenter
        width: 84
        height: 84

        readonly property bool isTop: row.rank >= 1 && row.rank <= 3

        Icon {
            visible: parent.isTop
            name: visible ? "Ranks/place-" + row.rank : ""
            size: 84
        }

        // First place sparkles when it becomes visible.
        Repeater {
            model: row.rank === 1 ? [{ x: -8, y: 34 }, { x: 62, y: 48 }, { x: 54, y: 0 }] : []

            Icon {
                id: star

                required property int index
                required property var modelData

                x: modelData.x
                y: modelData.y
                name: "UI/star"
                size: 30
                color: Theme.gold
                scale: 0

                SequentialAnimation {
                    running: star.visible
                    loops: 3

                    PauseAnimation { duration: star.index * Theme.motionSlow }
                    NumberAnimation { target: star; property: "scale"; to: 1; duration: Theme.motion }
                    NumberAnimation { target: star; property: "scale"; to: 0; duration: Theme.motion }
                    PauseAnimation { duration: (3 - star.index) * Theme.motionSlow }
                }
            }
        }

        GameText {
            visible: !parent.isTop
            anchors.centerIn: parent
            width: parent.width
            text: row.rank > 0 ? Numbers.written(row.rank, Texts.languageId) : "-"
            bold: true
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }

    Rectangle {
        id: portrait
        anchors.left: place.right
        anchors.leftMargin: 12
        anchors.verticalCenter: parent.verticalCenter
        width: 92
        height: 92
        radius: 46
        color: Theme.surfaceLow

        Icon {
            anchors.centerIn: parent
            visible: name !== ""
            name: row.entry ? row.entry.avatar : ""
            size: 84
        }
    }

    Column {
        anchors.left: portrait.right
        anchors.leftMargin: 20
        anchors.right: score.left
        anchors.rightMargin: 16
        anchors.verticalCenter: parent.verticalCenter

        GameText {
            width: parent.width
            text: row.entry ? row.entry.name : "-"
            bold: row.own
            minimumPixelSize: 34 // longer names are cut off
        }

        GameText {
            visible: text !== "" && text !== "-"
            width: parent.width
            text: row.entry ? row.entry.title : ""
            size: Theme.textTiny
            color: Theme.textSoft
        }
    }

    GameText {
        id: score
        anchors.right: prize.left
        anchors.rightMargin: 16
        anchors.verticalCenter: parent.verticalCenter
        text: Numbers.written(row.entry ? row.entry.score : 0, Texts.languageId)
        bold: true
    }

    Item {
        id: prize
        anchors.right: parent.right
        anchors.rightMargin: 12
        anchors.verticalCenter: parent.verticalCenter
        width: 140
        height: 116

        Row {
            id: gifts
            anchors.centerIn: parent
            spacing: 4

            Repeater {
                model: row.entry ? row.entry.rewards : []

                Amount {
                    required property var modelData

                    below: true
                    iconName: "GameResources/" + modelData.id
                    text: modelData.amount
                    size: row.entry.rewards.length > 1 ? 60 : row.entry.isBox ? 92 : 68
                    textSize: Theme.textTiny
                }
            }
        }

        PressArea {
            enabled: row.entry !== null && row.entry.isBox
            target: gifts
            label: Texts.tr("reward")
            harmless: true
            onClicked: row.rewardClicked()
        }
    }
}
