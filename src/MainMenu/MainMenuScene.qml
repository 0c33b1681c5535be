import QtQuick
import Game.Accounts
import Game.Daily
import Game.Economy
import Game.Kit
import Game.MainMenu
import Game.PlayerStats
import Game.SeasonPass
import Game.Shell
import Game.Tabs

MainMenuController {
    id: menu

    panel: home
    popups: popupLayer
    metaGroup: metaRow
    merchandiseGroup: merchandiseRow

    onMessageShown: message => toast.show(message)

    Page {
        id: home
        leastHeight: 1880
        header: false
        canGoBack: false
        visible: false

        backdrop: ChosenBackdrop {
            // A haze over the upper part of a picture, so that text on it can be read.
            Rectangle {
                anchors.fill: parent
                visible: BackgroundPicture.chosen !== ""
                gradient: Gradient {
                    GradientStop { position: 0; color: "#66FDF6EA" }
                    GradientStop { position: 0.1; color: "#A6FDF6EA" }
                    GradientStop { position: 0.35; color: "#A6FDF6EA" }
                    GradientStop { position: 0.55; color: "#00FDF6EA" }
                }
            }
        }

        // --- Player and currencies ---
        Item {
            id: top
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.leftMargin: 32
            anchors.rightMargin: 32
            height: Theme.headerHeight

            PlayerLevel {
                id: level
                objectName: "playerLevel"
                anchors.left: parent.left
                anchors.verticalCenter: parent.verticalCenter
                width: 430
            }

            Row {
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                spacing: Theme.spaceSmall

                ConnectionMark {}

                BalanceCounter {
                    onClicked: menu.explainGems()
                }

                IconButton {
                    objectName: "settings"
                    iconName: "UI/settings"
                    label: Texts.tr("settings")
                    badge.dot: menu.suggestsLinking
                    onClicked: menu.openSettings()
                }
            }
        }

        // --- Events and offers; they take no room while there are none ---
        EventButtons {
            id: events
            anchors.top: top.bottom
            anchors.left: top.left
            anchors.right: top.right
            height: implicitHeight
            meta: metaRow
            merchandise: merchandiseRow
            mirrored: Theme.rightToLeft

            Item {
                id: metaRow

                SeasonShortcut {
                    onMessageRequested: message => toast.show(message)
                }
            }

            Item {
                id: merchandiseRow
            }
        }

        // --- The daily word ---
        Item {
            id: daily
            readonly property int columns: menu.dailyWords.length === 3 ? 3 : 2
            readonly property int rows: Math.max(1, Math.ceil(menu.dailyWords.length / columns))
            readonly property real cardRoom: height - heading.height - rows * Theme.space
            // On tall screens the cards grow, as long as the game's name keeps its place above them.
            readonly property real cardHeight: Math.max(200, Math.min(340, cardRoom / rows),
                Math.min(rows === 1 ? 560 : 440, (cardRoom - name.height - 4 * Theme.spaceHuge) / rows))
            readonly property real spare: height - heading.height - rows * (cardHeight + Theme.space)

            anchors.top: events.bottom
            anchors.bottom: games.top
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.leftMargin: Theme.pageMargin
            anchors.rightMargin: Theme.pageMargin
            anchors.topMargin: Theme.space
            anchors.bottomMargin: Theme.spaceLarge

            // Only shown where there is room to spare.
            GameName {
                id: name
                readonly property real gap: (daily.spare - height - Theme.spaceLarge) / 2

                visible: gap > 60
                anchors.horizontalCenter: parent.horizontalCenter
                y: gap * 0.8
            }

            Column {
                y: name.visible ? name.y + name.height + Theme.spaceLarge : daily.spare / 2
                width: parent.width
                spacing: Theme.space

                Column {
                    id: heading
                    width: parent.width
                    bottomPadding: Theme.spaceSmall

                    Item {
                        width: parent.width
                        height: title.height

                        NoticePlace {
                            id: noticePlace
                            x: Theme.touch + Theme.spaceSmall
                            width: parent.width - 2 * x
                            height: heading.height
                        }

                        GameText {
                            id: title
                            opacity: noticePlace.titleOpacity
                            anchors.horizontalCenter: parent.horizontalCenter
                            width: parent.width - 2 * (Theme.touch + Theme.spaceLarge)
                            text: Texts.tr("daily_word")
                            size: Theme.textHeadline
                            bold: true
                            horizontalAlignment: Text.AlignHCenter
                        }

                        IconButton {
                            objectName: "calendar"
                            anchors.left: parent.left
                            anchors.verticalCenter: parent.verticalCenter
                            anchors.verticalCenterOffset: 16
                            iconName: "UI/calendar"
                            label: Texts.tr("calendar")
                            badge.dot: menu.calendarHasReward
                            onClicked: menu.openCalendar()
                        }

                        IconButton {
                            objectName: "statistics"
                            anchors.right: parent.right
                            anchors.verticalCenter: parent.verticalCenter
                            anchors.verticalCenterOffset: 16
                            iconName: "UI/stats"
                            label: Texts.tr("statistics_title")
                            onClicked: menu.openStatistics()
                        }
                    }

                    GameText {
                        width: parent.width
                        opacity: noticePlace.titleOpacity
                        text: menu.timeToNextWords === "" ? menu.date.charAt(0).toUpperCase() + menu.date.slice(1)
                            : Texts.tr("daily_word_next").replace("%time%", menu.timeToNextWords)
                        color: Theme.textSoft
                        horizontalAlignment: Text.AlignHCenter
                    }
                }

                Grid {
                    id: words
                    readonly property var cards: menu.dailyWords // read once, not by every card

                    columns: daily.columns
                    spacing: Theme.space

                    Repeater {
                        model: words.cards.length // the cards are reused when their words change

                        DailyWordButton {
                            required property int index

                            objectName: "daily" + card.length
                            card: words.cards[Math.min(index, words.cards.length - 1)]
                            width: (daily.width - (daily.columns - 1) * Theme.space) / daily.columns
                            height: daily.cardHeight
                            onClicked: menu.StartDailyWord(card.length)
                        }
                    }
                }
            }
        }

        // --- The other games ---
        Grid {
            id: games
            readonly property var modes: menu.modes
            readonly property int count: modes.length
            readonly property real buttonWidth: (width - (columns - 1) * spacing) / columns
            readonly property int buttonPadding: 28
            // One size for all, in which the longest name fits next to its icon.
            readonly property int textSize: {
                const icon = 1.2 * Theme.textButton + 20;
                const widest = Math.max(1, ...modes.map(each => ink.advanceWidth(Texts.tr(each.text))));
                const fit = (buttonWidth - 2 * buttonPadding - icon) / widest;
                return Math.floor(Theme.textButton * Math.min(1, Math.max(0.7, fit)));
            }

            anchors.bottom: parent.bottom
            anchors.bottomMargin: (bar.height - bar.covered) / home.fit + (count > 0 ? Theme.spaceLarge : 0)
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * Theme.pageMargin
            height: count > 0 ? implicitHeight : 0
            columns: count > 4 ? 3 : Math.min(2, Math.max(1, count))
            spacing: Theme.space

            FontMetrics {
                id: ink
                font.family: Theme.fontFamily
                font.pixelSize: Theme.textButton
                font.bold: true
            }

            Repeater {
                model: games.count

                LevelLock {
                    id: lock
                    required property int index
                    readonly property var mode: games.modes[Math.min(index, games.count - 1)]

                    feature: mode.lock
                    name: Texts.tr(mode.text)
                    width: games.buttonWidth
                    height: Theme.buttonHeight

                    GameButton {
                        objectName: "mode" + lock.mode.mode
                        width: lock.width
                        kind: GameButton.Secondary
                        text: Texts.tr(lock.mode.text)
                        note: lock.mode.note
                        iconName: lock.mode.icon
                        harmless: true
                        textSize: games.textSize
                        padding: games.buttonPadding
                        onClicked: menu.enterMode(lock.mode.mode)
                    }
                }
            }
        }
    }

    Item {
        id: pageLayer
        anchors.top: parent.top
        anchors.bottom: bar.top
        width: parent.width
    }

    TabBar {
        id: bar
        active: false
        pages: pageLayer
        covers: coverLayer
        anchors.bottom: parent.bottom
        width: parent.width
    }

    Item {
        id: coverLayer
        anchors.fill: parent
    }

    Item {
        id: popupLayer
        anchors.fill: parent
    }

    Toast {
        id: toast
    }
}
