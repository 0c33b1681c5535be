import QtQuick
import Game.Kit
import Game.Leaderboard

LeaderboardPanel {
    id: panel

    anchors.fill: parent
    closeButton: page.backButton

    // How many places lower a row is shown before the player's own row has moved.
    function stepsAway(place) {
        if (place === ownPlace)
            return previousPlace - ownPlace;
        return place > ownPlace && place <= previousPlace ? -1 : place < ownPlace && place >= previousPlace ? 1 : 0;
    }

    Page {
        id: page
        title: Texts.tr("leaderboard_help_title")
        canGoBack: panel.overMenu
        onBackClicked: panel.Close()
        headerItems: [
            Image {
                anchors.verticalCenter: parent.verticalCenter
                source: panel.flag
                width: 84
                height: 84
                sourceSize.width: Math.ceil(width * Theme.pixelScale)
                fillMode: Image.PreserveAspectFit
                asynchronous: true
            },
            IconButton {
                objectName: "leaderboardHelp"
                iconName: "UI/help"
                onClicked: panel.ShowInfoPopup()
            }
        ]

        Spinner {
            anchors.centerIn: parent
            running: panel.loading || panel.rows.length === 0
        }

        Item {
            anchors.fill: parent
            anchors.leftMargin: Theme.pageMargin
            anchors.rightMargin: Theme.pageMargin
            visible: !panel.loading

            BoardTabs {
                id: tabs
                width: parent.width
                boards: panel.tabs
                mode: panel.mode
                timeLeft: panel.eventTimer
                onSelected: mode => panel.ShowEntries(mode)
            }

            Amount {
                id: clock
                anchors.top: tabs.bottom
                anchors.topMargin: Theme.spaceSmall
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 12
                iconName: "UI/clock"
                text: panel.timer
                size: 40
                textSize: Theme.textSmall
                color: panel.isOutOfTime ? Theme.danger : Theme.textSoft
            }

            GameText {
                id: season
                objectName: "seasonEnd"
                visible: text !== ""
                anchors.top: clock.bottom
                width: parent.width
                text: panel.seasonEnd
                size: Theme.textTiny
                color: Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
            }

            ListView {
                id: list
                objectName: "leaderboardRows"
                anchors.top: season.visible ? season.bottom : clock.bottom
                anchors.topMargin: Theme.space
                anchors.bottom: foot.top
                anchors.bottomMargin: Theme.spaceSmall
                width: parent.width
                spacing: 10
                clip: true
                boundsBehavior: Flickable.StopAtBounds
                cacheBuffer: 1400 // includes the rows that the player's own may move across
                model: panel.rows.length

                delegate: BoardRow {
                    required property int index
                    readonly property int steps: panel.climb > 0 ? panel.stepsAway(index) : 0

                    objectName: "place" + (index + 1)
                    width: list.width
                    z: own ? 1 : 0
                    entry: panel.rows[index] || null
                    rank: steps !== 0 ? index + 1 + steps : entry ? entry.rank : 0
                    transform: Translate { y: panel.climb * steps * (height + list.spacing) }
                    onRewardClicked: panel.OpenRewardsPopup(entry.rank)
                }
            }

            Item {
                id: foot
                visible: panel.rows.length > 0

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
                            anchors.right: panel.canPlay ? play.left : parent.right
                            anchors.rightMargin: Theme.space
                            anchors.verticalCenter: parent.verticalCenter
                            text: panel.unrankedMessage
                            size: Theme.textSmall
                            wrapMode: Text.Wrap
                        }

                        GameButton {
                            id: play
                            objectName: "earnPlace"
                            visible: panel.canPlay
                            anchors.right: parent.right
                            anchors.verticalCenter: parent.verticalCenter
                            width: 300
                            text: Texts.tr("calendar_play")
                            harmless: true
                            onClicked: panel.Play()
                        }
                    }
                }
            }
        }
    }
}
