import QtQuick
import Game.Kit

// One event: its description, the time left, the prize for first place, and the player's rank while it is running.
Item {
    id: card

    property var event // as LeaderboardEventController describes it
    property string timer

    signal goClicked

    readonly property bool isRunning: event.state === 1
    readonly property bool isRanked: event.own.rank !== undefined
    // Indexed by GameMode; the fourth is Invalid.
    readonly property var look: [
        { light: Theme.accentLight, shade: Theme.accentDeep },
        { light: Theme.warningLight, shade: Theme.warningDeep },
        { light: Theme.goodLight, shade: Theme.goodDeep },
        null,
        { light: Theme.dangerLight, shade: Theme.dangerDeep },
        { light: "#4E86D8", shade: "#25488A" }
    ][event.mode]

    height: content.height

    SoftShadow {
        under: ground
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusLarge
        color: Theme.surface
    }

    Column {
        id: content
        width: parent.width
        topPadding: 12

        // --- Header: name and countdown ---
        ShadedRect {
            x: 12
            width: parent.width - 2 * x
            height: 208
            radius: Theme.radiusLarge - 12
            light: card.look.light
            shade: card.look.shade
            opacity: card.isRunning ? 1 : 0.8

            Icon {
                id: picture
                anchors.left: parent.left
                anchors.leftMargin: Theme.spaceLarge
                anchors.verticalCenter: parent.verticalCenter
                name: card.event.icon
                size: 156
            }

            Column {
                anchors.left: picture.right
                anchors.right: parent.right
                anchors.margins: Theme.spaceLarge
                anchors.verticalCenter: parent.verticalCenter
                spacing: Theme.spaceSmall

                GameText {
                    width: parent.width
                    text: card.event.name
                    size: Theme.textTitle
                    bold: true
                    color: Theme.textOnAccent
                }

                Amount {
                    anchors.left: parent.left // a column on its own isn't mirrored
                    spacing: Theme.spaceTiny
                    iconName: "UI/clock"
                    text: card.timer
                    size: 44
                    textSize: Theme.textSmall
                    color: Theme.textOnAccent
                }
            }
        }

        Column {
            x: Theme.spaceLarge
            width: parent.width - 2 * Theme.spaceLarge
            topPadding: Theme.space
            bottomPadding: Theme.spaceLarge
            spacing: Theme.space

            GameText {
                width: parent.width
                text: card.event.description
                wrapMode: Text.Wrap
            }

            // --- Prize for first place ---
            Rectangle {
                visible: card.event.state !== 3 && card.event.rewards.length > 0
                width: parent.width
                height: 128
                radius: Theme.radiusMedium
                color: Theme.surfaceLow

                Icon {
                    id: first
                    anchors.left: parent.left
                    anchors.leftMargin: Theme.space
                    anchors.verticalCenter: parent.verticalCenter
                    name: "Ranks/place-1"
                    size: 84
                }

                Row {
                    anchors.right: parent.right
                    anchors.rightMargin: Theme.space
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: Theme.spaceLarge

                    Repeater {
                        model: card.event.rewards

                        Amount {
                            required property var modelData

                            spacing: Theme.spaceTiny
                            iconName: "GameResources/" + modelData.id
                            text: modelData.amount
                            size: 84
                        }
                    }
                }
            }

            // --- The player's rank ---
            BoardRow {
                visible: card.isRanked
                width: parent.width
                entry: card.isRanked ? card.event.own : null
            }

            GameText {
                visible: card.event.unrankedMessage !== ""
                width: parent.width
                text: card.event.unrankedMessage
                size: Theme.textSmall
                color: Theme.textSoft
                wrapMode: Text.Wrap
            }

            GameButton {
                objectName: "goToEvent" + card.event.mode
                visible: card.isRunning && card.event.canGo
                width: parent.width
                // Event games are started by their own buttons in the menu, so this only returns there.
                text: Texts.tr(card.event.mode > 3 ? "continue" : "calendar_play")
                harmless: true
                onClicked: card.goClicked()
            }
        }
    }
}
