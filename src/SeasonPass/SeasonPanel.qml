import QtQuick
import Game.Core
import Game.Economy
import Game.Kit
import Game.SeasonPass

BattlePassPanel {
    id: panel

    readonly property real rowHeight: 236
    readonly property real middle: 176 // between the two tracks

    anchors.fill: parent
    active: false
    countdownIndicator: clock
    onOpened: row => board.positionViewAtIndex(row, ListView.Beginning)

    PopUpLayer {}

    Page {
        title: Texts.tr("battle_pass_title")
        onBackClicked: panel.close()
        headerItems: CurrencyCounter {
            currencyId: "GEM"
        }

        MouseArea {
            anchors.fill: parent
        }

        Column {
            id: top
            x: Theme.pageMargin
            width: parent.width - 2 * Theme.pageMargin
            spacing: Theme.space

            // --- How far the player is ---
            Item {
                width: parent.width
                height: 216

                ShadedRect {
                    anchors.fill: parent
                    radius: Theme.radiusLarge
                    light: Theme.accentLight
                    shade: Theme.accent
                }

                Rectangle {
                    id: medal
                    anchors.left: parent.left
                    anchors.leftMargin: Theme.space
                    anchors.verticalCenter: parent.verticalCenter
                    width: 160
                    height: 160
                    radius: 80
                    color: Theme.gold
                    border.width: 10
                    border.color: Theme.surface

                    GameText {
                        objectName: "seasonLevel"
                        anchors.centerIn: parent
                        text: panel.level
                        size: Theme.textTitle
                        bold: true
                    }
                }

                GameText {
                    anchors.left: medal.right
                    anchors.leftMargin: Theme.space
                    anchors.right: clock.left
                    anchors.rightMargin: Theme.spaceSmall
                    y: 30
                    text: Texts.fill(Texts.tr("player_level"), "level", panel.level)
                    bold: true
                    color: Theme.textOnAccent
                }

                Countdown {
                    id: clock
                    anchors.right: play.left
                    anchors.rightMargin: Theme.space
                    y: 34
                    visible: text !== ""
                    defaultColor: Theme.textOnAccent
                }

                GameProgressBar {
                    anchors.left: medal.right
                    anchors.leftMargin: Theme.space
                    anchors.right: play.left
                    anchors.rightMargin: Theme.space
                    y: 108
                    height: 68
                    color: Theme.good
                    value: panel.level >= panel.count ? 1 : panel.points / Math.max(1, panel.pointsNeeded)
                    text: panel.level >= panel.count ? "" : Numbers.fraction(panel.points, panel.pointsNeeded, Texts.languageId)
                }

                IconButton {
                    id: play
                    objectName: "seasonPlay"
                    anchors.right: parent.right
                    anchors.rightMargin: Theme.space
                    anchors.verticalCenter: parent.verticalCenter
                    width: 140
                    height: 140
                    iconName: "UI/play"
                    label: Texts.tr("battle_pass_more")
                    color: Theme.accent
                    onClicked: panel.getMorePoints()
                }
            }

            GameButton {
                objectName: "seasonPremium"
                visible: !panel.isPremium
                width: parent.width
                height: 128
                kind: GameButton.Gold
                iconName: "UI/crown"
                text: Texts.tr("battle_pass_activate")
                onClicked: panel.offerPremium()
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
                readonly property real cardWidth: (width - 2 * Theme.pageMargin - panel.middle) / 2

                width: board.width
                height: panel.rowHeight
                // Over the veil while it tells what is in a chest, but not over the button on the veil
                z: (free?.item?.explains || premium?.item?.explains) && index !== panel?.level ? 3 : 1

                // The track, gold as far as the player came
                Rectangle {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 24
                    height: parent.height / 2
                    color: panel.level > row.index ? Theme.gold : Theme.surfaceLowest
                }

                Rectangle {
                    visible: row.index < panel.count - 1
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: parent.height / 2
                    width: 24
                    height: parent.height / 2
                    color: panel.level > row.index + 1 ? Theme.gold : Theme.surfaceLowest
                }

                // Makes room for the button that skips the level
                Rectangle {
                    anchors.centerIn: parent
                    anchors.verticalCenterOffset: row.index === panel.level ? -52 : 0
                    width: 104
                    height: 104
                    radius: 52
                    color: panel.level > row.index ? Theme.gold : Theme.surfaceLowest
                    border.width: 8
                    border.color: Theme.surface

                    GameText {
                        anchors.centerIn: parent
                        text: row.index + 1
                        bold: true
                    }
                }

                Loader {
                    id: free
                    asynchronous: true
                    anchors.left: parent.left
                    anchors.leftMargin: Theme.pageMargin
                    anchors.verticalCenter: parent.verticalCenter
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
                    anchors.verticalCenter: parent.verticalCenter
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
                            mayBeTappedOn: true
                            onClicked: panel.collectFinalReward()
                        }
                    }
                }
            }

            // --- The levels to come lie under a veil, which lifts as the player rises ---
            Rectangle {
                parent: board.contentItem
                z: 2
                visible: panel.level < panel.count
                y: panel.level * panel.rowHeight
                width: board.width
                height: (panel.count - panel.level) * panel.rowHeight
                color: "#80F4E6D4"

                Behavior on y {
                    NumberAnimation { duration: Theme.motionQuick }
                }

                GameButton {
                    objectName: "seasonSkip"
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 128
                    width: panel.middle + 16
                    height: 96
                    padding: 8
                    kind: GameButton.Gold
                    iconName: "GameResources/GEM"
                    textSize: Theme.textBody
                    text: panel.priceOfLevel
                    about: Texts.fill(Texts.tr("player_level"), "level", panel.level + 1)
                    onClicked: panel.skipLevel()
                }
            }
        }
    }
}
