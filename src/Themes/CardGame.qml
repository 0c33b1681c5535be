import QtQuick
import Game.Core
import Game.Kit
import Game.Themes

MiniCardGameController {
    id: game

    readonly property Item wayOut: endButton // the button that the back key stands for

    anchors.fill: parent
    active: false
    visible: active

    PopUpLayer {}

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.accentLight }
            GradientStop { position: 1; color: Theme.accentDeep }
        }
    }

    MouseArea {
        anchors.fill: parent
    }

    SafeArea {
        Column {
            id: head
            x: Theme.pageMargin
            y: Theme.spaceHuge
            width: parent.width - 2 * Theme.pageMargin
            spacing: Theme.spaceSmall

            GameText {
                width: parent.width
                text: Texts.tr("card_game_title")
                size: Theme.textHeadline
                bold: true
                color: Theme.textOnAccent
                horizontalAlignment: Text.AlignHCenter
            }

            GameText {
                width: parent.width
                height: 3 * size // always room for two lines: the cards below must not move
                shrinks: true
                text: Texts.tr(game.phase === MiniCardGameController.Skull ? "card_game_skull" : game.bonusWon ? "card_game_bonus_won"
                    : "card_game_rules")
                color: Theme.textOnAccent
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }

            Row { // the bonus for finding all rewards without two skulls
                anchors.horizontalCenter: parent.horizontalCenter
                visible: game.bonus > 0
                spacing: Theme.spaceSmall

                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: Texts.tr("card_game_bonus")
                    size: Theme.textSmall
                    bold: true
                    color: Theme.gold
                }

                Amount {
                    spacing: parent.spacing
                    iconName: "GameResources/GEM"
                    text: game.bonus
                    color: Theme.gold
                }
            }
        }

        Item {
            id: table
            readonly property real gap: Theme.space
            readonly property real cardWidth: Math.min((parent.width - 2 * Theme.pageMargin - 2 * gap) / 3,
                ((buttons.y - head.y - head.height - 2 * Theme.spaceLarge - 2 * gap) / 3) / 1.25)
            readonly property real cardHeight: cardWidth * 1.25

            anchors.horizontalCenter: parent.horizontalCenter
            y: (head.y + head.height + buttons.y - height) / 2
            width: 3 * cardWidth + 2 * gap
            height: 3 * cardHeight + 2 * gap

            Repeater {
                model: game.cards

                Item {
                    id: card
                    required property var modelData
                    required property int index
                    readonly property int place: game.places[index]
                    readonly property bool up: game.up[index]

                    objectName: "card" + index
                    property real column: place % 3
                    property real row: Math.floor(place / 3)

                    x: column * (table.cardWidth + table.gap)
                    y: row * (table.cardHeight + table.gap)
                    width: table.cardWidth
                    height: table.cardHeight

                    Behavior on column {
                        NumberAnimation { duration: 400; easing.type: Easing.InOutCubic }
                    }
                    Behavior on row {
                        NumberAnimation { duration: 400; easing.type: Easing.InOutCubic }
                    }

                    Item {
                        id: body
                        anchors.fill: parent
                        transform: Scale { // turns over: the face is visible in the second half
                            id: turning
                            origin.x: card.width / 2
                            xScale: Math.abs(2 * card.turned - 1)
                        }

                        Rectangle {
                            anchors.fill: parent
                            radius: Theme.radiusMedium
                            color: card.turned > 0.5 ? (card.modelData.icon ? Theme.surface : Theme.dangerPale) : Theme.gold
                            border.width: 8
                            border.color: Theme.surface
                        }

                        Icon {
                            anchors.centerIn: parent
                            anchors.verticalCenterOffset: amount.visible ? -24 : 0
                            name: card.turned <= 0.5 ? "Games/card-back" : card.modelData.icon
                                ? "GameResources/" + card.modelData.icon : "Games/card-skull"
                            size: parent.width * (card.turned > 0.5 ? 0.6 : 0.8)
                        }

                        GameText {
                            id: amount
                            visible: card.turned > 0.5 && card.modelData.amount > 0
                            anchors.horizontalCenter: parent.horizontalCenter
                            anchors.bottom: parent.bottom
                            anchors.bottomMargin: Theme.spaceSmall
                            text: Numbers.times(card.modelData.amount, Texts.languageId)
                            size: Theme.textBody
                            bold: true
                        }

                        PressArea {
                            enabled: game.phase === MiniCardGameController.Turn && !card.up
                            label: Texts.tr("card_game_title") + " " + (card.place + 1)
                            harmless: true
                            onClicked: game.turn(card.index)
                        }
                    }

                    property real turned: up ? 1 : 0
                    Behavior on turned {
                        NumberAnimation { duration: Theme.motion }
                    }
                }
            }
        }

        Column {
            id: buttons
            readonly property bool prepare: game.phase === MiniCardGameController.Prepare
            readonly property bool skull: game.phase === MiniCardGameController.Skull
            readonly property bool shown: prepare || skull || game.phase === MiniCardGameController.Over

            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.spaceLarge
            width: 700
            height: 2 * Theme.buttonHeight + spacing
            spacing: Theme.spaceSmall
            opacity: shown ? 1 : 0
            enabled: shown

            GameButton {
                objectName: "playCards"
                width: parent.width
                visible: buttons.prepare || buttons.skull
                kind: GameButton.Good
                text: Texts.tr(buttons.skull ? "card_game_go_on" : "card_game_play")
                iconName: "UI/video"
                onClicked: buttons.skull ? game.ContinueToPlay() : game.StartMiniGame()
            }

            GameButton {
                id: endButton
                objectName: "endCards"
                width: parent.width
                kind: GameButton.Secondary
                text: Texts.tr(buttons.prepare ? "card_game_skip" : "card_game_collect")
                onClicked: buttons.prepare ? game.CloseMiniGame() : game.EndMiniGame()
            }
        }
    }
}
