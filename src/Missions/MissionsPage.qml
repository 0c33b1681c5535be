import QtQuick
import Game.Economy
import Game.Kit
import Game.Missions

DailyMissionsController {
    id: panel

    anchors.fill: parent

    Page {
        title: Texts.tr("missions")
        canGoBack: false
        headerItems: BalanceCounter {}

        Flickable {
            anchors.fill: parent
            contentHeight: column.height + 2 * Theme.spaceLarge
            clip: true
            boundsBehavior: Flickable.StopAtBounds

            Column {
                id: column
                x: Theme.pageMargin
                width: parent.width - 2 * Theme.pageMargin
                spacing: Theme.space

                WeekCard {
                    width: parent.width
                    week: panel.week
                    timeLeft: panel.timeLeft
                    onClaimed: panel.SaveWeeklyReward()
                }

                Rectangle { // introduction for new players
                    visible: panel.isFirstWeek
                    width: parent.width
                    height: hint.implicitHeight + 2 * Theme.space
                    radius: Theme.radiusMedium
                    color: Theme.accentPale

                    GameText {
                        id: hint
                        x: Theme.space
                        y: Theme.space
                        width: parent.width - 2 * Theme.space
                        text: Texts.tr("missions_introduction")
                        size: Theme.textSmall
                        color: Theme.accentDeep
                        wrapMode: Text.Wrap
                        horizontalAlignment: Text.AlignHCenter
                    }
                }

                Item {
                    id: rows
                    visible: !panel.week.complete || leaving < leavingTime
                    width: parent.width
                    height: panel.missions.length * (rowHeight + Theme.spaceSmall)

                    readonly property real rowHeight: 196
                    // Milliseconds since the last claim. The rows then shrink away one by one.
                    readonly property int leavingTime: 150 * panel.missions.length + 100
                    property real leaving: panel.week.complete ? leavingTime : 0

                    Behavior on leaving {
                        id: departure
                        NumberAnimation { duration: departure.targetValue > 0 ? rows.leavingTime : 0 }
                    }

                    Repeater {
                        model: panel.missions.length

                        MissionRow {
                            required property int index
                            readonly property bool isFirst: done && !mission.claimed && mission.order === 0

                            mission: panel.missions[index] || null
                            objectName: "mission" + index
                            width: rows.width
                            height: rows.rowHeight
                            y: mission ? mission.order * (height + Theme.spaceSmall) : 0
                            scale: 1 - Math.max(0, Math.min(1, (rows.leaving - 150 * index) / 250))
                            onIsFirstChanged: if (isFirst) panel.OfferToGuide(claimButton)
                            Component.onCompleted: if (isFirst) panel.OfferToGuide(claimButton)
                            onPlayed: panel.GoToMission(index)
                            onSkipped: panel.SkipMissionWithAds(index)
                            onClaimed: panel.ClaimMission(index)

                            Behavior on y {
                                NumberAnimation {
                                    duration: Theme.motionSlow
                                    easing.type: Easing.InOutCubic
                                }
                            }
                        }
                    }
                }

                Column {
                    visible: !rows.visible
                    width: parent.width
                    topPadding: Theme.spaceHuge
                    spacing: Theme.space

                    Icon {
                        anchors.horizontalCenter: parent.horizontalCenter
                        name: "UI/trophy"
                        size: 220
                        color: Theme.gold
                    }

                    GameText {
                        width: parent.width
                        text: Texts.tr("weekly_mission_complete_info").replace("%X%", panel.timeLeft)
                        size: Theme.textButton
                        wrapMode: Text.Wrap
                        horizontalAlignment: Text.AlignHCenter
                    }
                }
            }
        }
    }
}
