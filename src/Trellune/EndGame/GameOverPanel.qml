import QtQuick
import Game.Core
import Game.EventGames
import Game.Kit
import Game.PlayerStats
import Game.Trellune

GameOverPanel {
    id: panel

    anchors.fill: parent
    rewardTrack: track
    lives: livesWidget
    stars: starLayer

    // Moves in when its part is shown.
    component Revealed: Item {
        property int part
        readonly property bool isShown: panel.shown >= part

        width: parent.width
        opacity: isShown ? 1 : 0
        enabled: isShown
        transform: Translate {
            y: isShown || part === GameOverPanel.Rewards ? 0 : 120 // the rewards slide in from the side instead

            Behavior on y {
                NumberAnimation { duration: Theme.motionSlow; easing.type: Easing.OutBack }
            }
        }

        Behavior on opacity {
            NumberAnimation { duration: Theme.motion }
        }
    }

    component Figure: Column {
        property alias value: number.text
        property alias label: words.text
        property color ground: Theme.surfaceLow
        property color ink: Theme.text

        width: 340
        spacing: Theme.spaceSmall

        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 150
            height: 150
            radius: 75
            color: parent.ground

            GameText {
                id: number
                anchors.centerIn: parent
                size: Theme.textHeadline
                bold: true
                color: parent.parent.ink
            }
        }

        GameText {
            id: words
            width: parent.width
            size: Theme.textSmall
            color: Theme.textSoft
            wrapMode: Text.Wrap
            maximumLineCount: 2
            horizontalAlignment: Text.AlignHCenter
        }
    }

    component Gain: Row {
        property alias iconName: icon.name
        property alias text: amount.text

        spacing: Theme.spaceSmall

        Icon {
            id: icon
            size: 80
            color: Theme.warning
        }

        GameText {
            id: amount
            anchors.verticalCenter: parent.verticalCenter
            size: Theme.textTitle
            bold: true
        }
    }

    MouseArea {
        anchors.fill: parent
        onPressed: panel.FinishMotion()
    }

    EventPage {
        game: "Trellune"
    }

    Confetti {
        anchors.fill: parent
        running: panel.victory && panel.shown >= GameOverPanel.Ribbon
    }

    SafeArea {
        Item {
            width: parent.width
            height: Theme.headerHeight
            LayoutMirroring.enabled: Theme.rightToLeft
            LayoutMirroring.childrenInherit: true

            IconButton {
                objectName: "resultBack"
                anchors.left: parent.left
                anchors.leftMargin: 32
                anchors.verticalCenter: parent.verticalCenter
                visible: panel.shown >= GameOverPanel.Buttons
                iconName: "UI/back"
                onClicked: panel.Leave()
            }

            LevelLabel {
                text: panel.levelText
            }
        }

        Column {
            anchors.centerIn: parent
            anchors.verticalCenterOffset: 50 // room for the remaining swaps above
            width: parent.width - 2 * Theme.pageMargin
            spacing: Theme.space

            Revealed {
                part: GameOverPanel.Ribbon
                height: won.height

                VictoryBanner {
                    id: won
                    visible: panel.victory && parent.isShown
                    text: Texts.tr("level_completed")
                }

                DefeatBanner {
                    visible: !panel.victory && parent.isShown
                    text: Texts.tr("level_lost")
                    note: ""
                }
            }

            Revealed {
                part: GameOverPanel.Rewards
                height: 150

                RewardTrack {
                    id: track
                    visible: panel.victory
                    anchors.centerIn: parent
                    width: 760
                }

                LivesWidget {
                    id: livesWidget
                    visible: !panel.victory
                    anchors.centerIn: parent
                }
            }

            Revealed {
                part: GameOverPanel.Swaps
                height: 320

                SoftShadow {
                    under: figures
                }

                Rectangle {
                    id: figures
                    anchors.fill: parent
                    radius: Theme.radiusLarge
                    color: Theme.surface

                    Row {
                        anchors.centerIn: parent
                        spacing: Theme.space

                        Figure {
                            value: panel.perfectSwaps
                            label: Texts.tr("trellune_best_swaps")
                        }

                        Figure {
                            value: panel.usedSwaps
                            label: Texts.tr("trellune_your_swaps")
                            ground: panel.victory ? Theme.good : Theme.danger
                            ink: Theme.textOnAccent
                        }
                    }
                }
            }

            Revealed {
                part: GameOverPanel.Rating
                height: panel.victory ? 120 : 0
                visible: panel.victory

                GameText {
                    anchors.centerIn: parent
                    width: parent.width
                    text: Texts.tr(panel.rating)
                    size: Theme.textHeadline
                    bold: true
                    color: Theme.accent
                    horizontalAlignment: Text.AlignHCenter
                }
            }

            Revealed {
                part: GameOverPanel.Rating
                height: 100
                visible: panel.experience > 0 || panel.boardPoints !== ""

                Row {
                    anchors.centerIn: parent
                    spacing: Theme.spaceHuge

                    Gain {
                        visible: panel.experience > 0
                        iconName: "GameResources/EXPERIENCE"
                        text: Numbers.gain(panel.experience, Texts.languageId)
                    }

                    Gain {
                        visible: panel.boardPoints !== ""
                        opacity: panel.shown >= GameOverPanel.Points ? 1 : 0
                        iconName: "UI/leaderboard"
                        text: panel.boardPoints

                        Behavior on opacity {
                            NumberAnimation { duration: Theme.motion }
                        }
                    }
                }
            }

            Revealed {
                part: GameOverPanel.Buttons
                height: buttons.height

                Column {
                    id: buttons
                    width: parent.width
                    spacing: Theme.space

                    GameButton {
                        objectName: "levelGoOn"
                        kind: panel.victory ? GameButton.Good : GameButton.Primary
                        width: parent.width
                        text: Texts.tr(panel.canTryAgain ? "trellune_try_again" : "continue")
                        harmless: true
                        onClicked: panel.GoOn()
                    }

                    GameButton {
                        objectName: "levelShare"
                        visible: panel.victory
                        width: parent.width
                        kind: GameButton.Secondary
                        iconName: "UI/share"
                        text: Texts.tr("share")
                        harmless: true
                        onClicked: panel.ShareLevelResult()
                    }
                }
            }
        }
    }

    Item {
        id: starLayer
        anchors.fill: parent
    }
}
