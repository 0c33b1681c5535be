import QtQuick
import Game.Core
import Game.Economy
import Game.Kit
import Game.SeasonPass

BattlePassPanel {
    id: panel

    readonly property real rowHeight: 236
    readonly property real gateHeight: 180 // before the next level
    readonly property real middle: 144 // between the two tracks

    anchors.fill: parent
    anchors.bottomMargin: -Theme.emptyFoot
    active: false
    countdownIndicator: head.clock
    onOpened: row => board.positionViewAtIndex(row, ListView.Beginning)

    PopUpLayer {}

    Page {
        title: Texts.tr("battle_pass_title")
        onBackClicked: panel.close()
        headerItems: BalanceCounter {}

        Column {
            id: top
            x: Theme.pageMargin
            width: parent.width - 2 * Theme.pageMargin
            spacing: Theme.space

            SeasonHead {
                id: head
                width: parent.width
                level: panel.level
                lastLevel: panel.count
                points: panel.points
                pointsNeeded: panel.pointsNeeded
                onPlayed: panel.getMorePoints()
            }

            SeasonPremium {
                visible: !panel.isPremium
                width: parent.width
                total: panel.premiumTotal
                price: panel.price
                onOpened: panel.offerPremium()
            }

            Item {
                width: parent.width
                height: 60

                GameText {
                    anchors.left: parent.left
                    width: (parent.width - panel.middle) / 2
                    height: parent.height
                    text: Texts.tr("battle_pass_free")
                    bold: true
                    color: Theme.textSoft
                    horizontalAlignment: Text.AlignHCenter
                }

                GameText {
                    anchors.right: parent.right
                    width: (parent.width - panel.middle) / 2
                    height: parent.height
                    text: Texts.tr("battle_pass_premium")
                    bold: true
                    color: Theme.warningDeep
                    horizontalAlignment: Text.AlignHCenter
                }
            }
        }

        // --- The milestones ---
        ListView {
            id: board
            objectName: "seasonBoard"
            anchors.top: top.bottom
            anchors.topMargin: Theme.spaceSmall
            anchors.bottom: parent.bottom
            width: parent.width
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: panel.count

            delegate: Item {
                id: row
                required property int index
                readonly property bool reached: index < panel.level
                readonly property bool isNext: index === panel.level
                readonly property real cardWidth: (width - 2 * Theme.pageMargin - panel.middle) / 2

                width: board.width
                height: panel.rowHeight + (isNext ? panel.gateHeight : 0)
                // Above the next rows while it shows what is in a chest
                z: free?.item?.explains || premium?.item?.explains ? 1 : 0

                Behavior on height {
                    NumberAnimation { duration: Theme.motionQuick }
                }

                // The track, gold up to the player's level
                Rectangle {
                    visible: row.index > 0
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 24
                    height: medal.y
                    color: row.reached ? Theme.gold : Theme.surfaceLowest
                }

                Rectangle {
                    visible: row.index < panel.count - 1
                    anchors.horizontalCenter: parent.horizontalCenter
                    anchors.top: medal.verticalCenter
                    anchors.bottom: parent.bottom
                    width: 24
                    color: panel.level > row.index + 1 ? Theme.gold : Theme.surfaceLowest
                }

                Loader {
                    active: row.isNext
                    x: Theme.pageMargin
                    y: 10
                    width: parent.width - 2 * Theme.pageMargin
                    height: panel.gateHeight - 2 * y
                    sourceComponent: SeasonGate {
                        level: panel.level + 1
                        pointsLeft: panel.pointsNeeded - panel.points
                        price: panel.priceOfLevel
                        onSkipped: panel.skipLevel()
                    }
                }

                Rectangle {
                    id: medal
                    anchors.horizontalCenter: parent.horizontalCenter
                    anchors.bottom: parent.bottom
                    anchors.bottomMargin: (panel.rowHeight - height) / 2
                    width: 104
                    height: 104
                    radius: 52
                    color: row.reached ? Theme.gold : row.isNext ? Theme.accent : Theme.surfaceLowest
                    border.width: 8
                    border.color: Theme.surface

                    GameText {
                        anchors.centerIn: parent
                        text: row.index + 1
                        bold: true
                        color: row.isNext ? Theme.textOnAccent : Theme.text
                    }
                }

                Loader {
                    id: free
                    asynchronous: true
                    anchors.left: parent.left
                    anchors.leftMargin: Theme.pageMargin
                    anchors.verticalCenter: medal.verticalCenter
                    width: row.cardWidth
                    height: panel.rowHeight - 28
                    sourceComponent: SeasonReward {
                        index: row.index
                    }
                }

                Loader {
                    id: premium
                    asynchronous: true
                    anchors.right: parent.right
                    anchors.rightMargin: Theme.pageMargin
                    anchors.verticalCenter: medal.verticalCenter
                    width: row.cardWidth
                    height: panel.rowHeight - 28
                    sourceComponent: SeasonReward {
                        objectName: "premium" + (row.index + 1)
                        index: row.index
                        isPremium: true
                    }
                }
            }

            footer: Item {
                width: board.width
                height: last.height + 2 * Theme.spaceLarge

                Card {
                    id: last
                    x: Theme.pageMargin
                    y: Theme.spaceLarge
                    width: parent.width - 2 * Theme.pageMargin

                    Column {
                        width: last.width - 2 * last.padding
                        spacing: Theme.space

                        Row {
                            width: parent.width
                            spacing: Theme.space

                            Icon {
                                id: gift
                                name: "GameResources/GIFT_BOX_RED"
                                size: 170
                            }

                            GameText {
                                width: parent.width - gift.width - parent.spacing
                                height: gift.height
                                text: Texts.fill(Texts.tr("battle_pass_final_reward_description"), "X", panel.finalPointsNeeded)
                                wrapMode: Text.Wrap
                                shrinks: true
                            }
                        }

                        GameProgressBar {
                            width: parent.width
                            height: 68
                            value: panel.finalPoints / Math.max(1, panel.finalPointsNeeded)
                            text: Numbers.fraction(panel.finalPoints, panel.finalPointsNeeded, Texts.languageId)
                        }

                        GameButton {
                            objectName: "seasonFinal"
                            width: parent.width
                            kind: GameButton.Good
                            enabled: panel.finalPoints >= panel.finalPointsNeeded
                            iconName: enabled ? "" : "UI/lock"
                            text: Texts.tr("rewards_claim")
                            harmless: true
                            onClicked: panel.collectFinalReward()
                        }
                    }
                }
            }
        }
    }
}
