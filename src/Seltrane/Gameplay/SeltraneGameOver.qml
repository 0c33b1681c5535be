import QtQuick
import Game.Core
import Game.EventGames
import Game.Kit
import Game.PlayerStats
import Game.Seltrane

SeltraneGameOver {
    id: panel

    anchors.fill: parent
    topBarController: bar
    ribbon: title
    scorablesContainer: scorableCard
    bonusContainer: bonusCard
    buttonsContainer: buttons
    shareButton: share
    continueButton: next

    MouseArea {
        anchors.fill: parent
        onPressed: panel.FinishMotion()
    }

    EventPage {
        game: "Seltrane"
    }

    component CountCard: Card {
        id: card
        property string label
        property int count
        property string iconName
        property color accent

        width: parent.width

        Row {
            width: parent.width
            spacing: Theme.spaceLarge

            Icon {
                id: mark
                anchors.verticalCenter: parent.verticalCenter
                name: card.iconName
                size: 110
                color: card.accent
            }

            GameText {
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - mark.width - number.width - 2 * parent.spacing
                text: card.label
                size: Theme.textTitle
                bold: true
            }

            GameText {
                id: number
                anchors.verticalCenter: parent.verticalCenter
                width: 180
                text: card.count
                size: Theme.textDisplay
                bold: true
                color: card.accent
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }

    SafeArea {
        ScreenBar {
            id: bar
        }

        Column {
            anchors.centerIn: parent
            width: parent.width - 2 * Theme.pageMargin
            spacing: Theme.spaceLarge

            Item {
                id: title
                width: parent.width
                height: banner.height

                VictoryBanner {
                    id: banner
                    visible: title.scale > 0 // hidden until its animation starts
                    text: Texts.tr("level_completed")
                }
            }

            CountCard {
                id: scorableCard
                label: Texts.tr("words")
                count: panel.scorables
                iconName: "UI/check"
                accent: Theme.good
            }

            CountCard {
                id: bonusCard
                label: Texts.tr("bonus")
                count: panel.bonus
                iconName: "UI/star"
                accent: Theme.warning
            }

            Amount {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: panel.experience > 0
                spacing: Theme.spaceSmall
                iconName: "GameResources/EXPERIENCE"
                text: Numbers.gain(panel.experience, Texts.languageId)
                size: 90
                textSize: Theme.textTitle
            }

            Column {
                id: buttons
                width: parent.width
                spacing: Theme.space

                GameButton {
                    id: next
                    objectName: "continue"
                    width: parent.width
                    kind: GameButton.Good
                    text: Texts.tr("continue")
                    harmless: true
                }

                GameButton {
                    id: share
                    objectName: "share"
                    width: parent.width
                    kind: GameButton.Secondary
                    iconName: "UI/share"
                    text: Texts.tr("end_game_share")
                    harmless: true
                }
            }
        }
    }

    Confetti {
        anchors.fill: parent
        running: width > 0
    }

    MouseArea {
        anchors.fill: parent
        visible: !panel.takesInput
        onPressed: panel.FinishMotion()
    }
}
