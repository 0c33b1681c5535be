import QtQuick
import Game.Kit
import Game.Leaderboard

LeaderboardPanel {
    id: panel

    anchors.fill: parent

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    Page {
        title: panel.say("tab_leaderboard")
        canGoBack: false
        headerItems: [
            Image {
                anchors.verticalCenter: parent.verticalCenter
                source: panel.flag
                width: 84
                height: 84
                sourceSize.width: Math.ceil(width * Theme.pixelScale)
                fillMode: Image.PreserveAspectFit
            },
            IconButton {
                objectName: "leaderboardHelp"
                iconName: "UI/help"
                label: "help"
                onClicked: panel.ShowInfoPopup()
            }
        ]

        Spinner {
            anchors.centerIn: parent
            running: panel.loading
        }

        Item {
            anchors.fill: parent
            anchors.leftMargin: Theme.pageMargin
            anchors.rightMargin: Theme.pageMargin
            visible: !panel.loading

            Row {
                id: tabs
                width: parent.width
                height: 150

                Repeater {
                    model: panel.tabs

                    TabButton {
                        required property var modelData

                        objectName: "board" + modelData.mode
                        width: tabs.width / panel.tabs.length
                        iconName: modelData.icon
                        text: modelData.name
                        selected: panel.mode === modelData.mode
                        onClicked: panel.ShowEntries(modelData.mode)
                    }
                }
            }

            Row {
                id: clock
                anchors.top: tabs.bottom
                anchors.topMargin: Theme.spaceSmall
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 12

                readonly property color color: panel.isOutOfTime ? Theme.danger : Theme.textSoft

                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    name: "UI/clock"
                    size: 40
                    color: clock.color
                }

                GameText {
                    text: panel.timer
                    size: Theme.textSmall
                    bold: true
                    color: clock.color
                }
            }

            Flickable {
                id: list
                anchors.top: clock.bottom
                anchors.topMargin: Theme.space
                anchors.bottom: foot.top
                anchors.bottomMargin: Theme.spaceSmall
                width: parent.width
                contentHeight: players.height
                clip: true
                boundsBehavior: Flickable.StopAtBounds

                Column {
                    id: players
                    width: parent.width
                    spacing: 10

                    Repeater {
                        model: panel.rows.length

                        BoardRow {
                            required property int index

                            objectName: "place" + (index + 1)
                            width: players.width
                            entry: panel.rows[index] || null
                            onRewardClicked: panel.OpenRewardsPopup(entry.rank)
                        }
                    }
                }
            }

            Item {
                id: foot

                readonly property bool isRanked: panel.own.rank !== undefined

                anchors.bottom: parent.bottom
                anchors.bottomMargin: Theme.space
                width: parent.width
                height: isRanked ? 124 : invitation.height

                BoardRow {
                    objectName: "ownPlace"
                    visible: foot.isRanked
                    width: parent.width
                    entry: foot.isRanked ? panel.own : null
                    onRewardClicked: panel.OpenRewardsPopup(entry.rank)
                }

                Card {
                    id: invitation
                    visible: !foot.isRanked
                    width: parent.width
                    padding: Theme.space

                    Item {
                        width: parent.width
                        height: Math.max(message.height, play.height)

                        GameText {
                            id: message
                            anchors.left: parent.left
                            anchors.right: play.left
                            anchors.rightMargin: Theme.space
                            anchors.verticalCenter: parent.verticalCenter
                            text: panel.unrankedMessage
                            size: Theme.textSmall
                            wrapMode: Text.Wrap
                        }

                        GameButton {
                            id: play
                            objectName: "earnPlace"
                            anchors.right: parent.right
                            anchors.verticalCenter: parent.verticalCenter
                            width: 300
                            text: panel.say("calendar_play")
                            onClicked: panel.Play()
                        }
                    }
                }
            }
        }
    }
}
