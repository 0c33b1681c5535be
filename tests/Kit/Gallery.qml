import QtQuick

// All parts of the Kit on one page, to check their design.
Page {
    id: gallery

    property bool popupShown: false

    // Some words in the language of the page.
    readonly property var words: ({
            "KO": { title: "오늘의 단어", play: "게임 시작", next: "다음 도전으로 계속하기", later: "나중에", streak: "연속 기록", best: "최고 기록 24일", sound: "소리", tabs: ["홈", "상점", "순위"], letters: ["단", "어", "게", "임"], info: "초록은 맞는 자리, 주황은 다른 자리입니다." },
            "AR": { title: "كلمة اليوم", play: "العب الآن", next: "متابعة إلى التحدي التالي", later: "لاحقًا", streak: "سلسلة الأيام", best: "أفضل نتيجة 24 يومًا", sound: "الصوت", tabs: ["الرئيسية", "المتجر", "الترتيب"], letters: ["ك", "ت", "ا", "ب"], info: "الأخضر في مكانه والبرتقالي في مكان آخر." },
            "JA": { title: "今日の言葉", play: "はじめる", next: "次のチャレンジへ進む", later: "あとで", streak: "連続記録", best: "最高記録 24日", sound: "サウンド", tabs: ["ホーム", "ショップ", "順位"], letters: ["こ", "と", "ば", "あ"], info: "緑は正しい場所、オレンジは別の場所です。" }
        })[Theme.languageId] || { title: "Daily word", play: "Play", next: "Continue to the next challenge", later: "Maybe later", streak: "Streak", best: "Your best: 24 days", sound: "Sound", tabs: ["Home", "Shop", "Ranking"], letters: ["W", "O", "R", "D"], info: "Green is in its place, orange belongs elsewhere." }

    title: words.title
    headerItems: Counter {
        iconName: "GameResources/GEM"
        text: "1,250"
        plus: true
    }

    Column {
        x: Theme.pageMargin
        width: parent.width - 2 * Theme.pageMargin
        spacing: 32

        Card {
            width: parent.width

            Column {
                width: parent.width
                spacing: 28

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 16

                    Repeater {
                        model: [[Theme.correct, Theme.correctDeep, Theme.correctText], [Theme.misplaced, Theme.misplacedDeep, Theme.misplacedText], [Theme.absent, Theme.absentDeep, Theme.absentText], [Theme.tile, Theme.tileEdge, Theme.tileText]]

                        Rectangle {
                            width: 168
                            height: 168
                            radius: Theme.radiusMedium
                            color: modelData[1]

                            Rectangle {
                                width: parent.width
                                height: parent.height - Theme.edge
                                radius: Theme.radiusMedium
                                color: modelData[0]
                                border.width: index === 3 ? 4 : 0
                                border.color: Theme.tileEdge

                                GameText {
                                    anchors.centerIn: parent
                                    text: gallery.words.letters[index]
                                    size: 104
                                    bold: true
                                    color: modelData[2]
                                }
                            }
                        }
                    }
                }

                GameText {
                    width: parent.width
                    text: gallery.words.info
                    size: Theme.textSmall
                    color: Theme.textSoft
                    wrapMode: Text.Wrap
                    horizontalAlignment: Text.AlignHCenter
                }

                GameProgressBar {
                    width: parent.width
                    value: 0.64
                    text: "16 / 25"
                }
            }
        }

        GameButton {
            width: parent.width
            text: gallery.words.play
            iconName: "UI/play"
        }

        Row {
            width: parent.width
            spacing: 24

            GameButton {
                width: (parent.width - 24) / 2
                kind: GameButton.Good
                text: gallery.words.next
                priceText: "50"
                priceIcon: "GameResources/GEM"
            }

            GameButton {
                width: (parent.width - 24) / 2
                kind: GameButton.Secondary
                text: gallery.words.later
            }
        }

        Row {
            width: parent.width
            spacing: 24

            Repeater {
                model: [GameButton.Gold, GameButton.Danger, GameButton.Quiet]

                GameButton {
                    width: (parent.width - 48) / 3
                    kind: modelData
                    text: gallery.words.later
                }
            }
        }

        ListRow {
            width: parent.width
            iconName: "UI/flame"
            iconColor: Theme.warning
            title: gallery.words.streak
            subtitle: gallery.words.best
            arrow: true

            Badge {
                anchors.verticalCenter: parent.verticalCenter
                count: 3
            }
        }

        ListRow {
            width: parent.width
            iconName: "UI/sound"
            title: gallery.words.sound
            clickable: false

            Toggle {
                checked: true
            }

            Toggle {}
        }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 24

            Repeater {
                model: [["EN", "English"], ["KO", "한국어"], ["AR", "العربية"], ["JA", "日本語"]]

                SelectorTile {
                    width: 228
                    height: 240
                    iconName: "Languages/" + modelData[0]
                    text: modelData[1]
                    languageId: modelData[0]
                    selected: modelData[0] === Theme.languageId
                    locked: index === 3
                }
            }
        }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 20

            Repeater {
                model: ["UI/home", "UI/shop", "UI/leaderboard"]

                TabButton {
                    iconName: modelData
                    text: gallery.words.tabs[index]
                    selected: index === 0
                    badge.dot: index === 1
                }
            }

            IconButton {
                anchors.verticalCenter: parent.verticalCenter
                iconName: "UI/settings"
                badge.count: 2
                onClicked: {
                    gallery.popupShown = true;
                    toast.show(gallery.words.best, "UI/flame");
                }
            }

            Spinner {
                anchors.verticalCenter: parent.verticalCenter
                size: 96
            }
        }
    }

    Loader {
        parent: gallery
        anchors.fill: parent
        active: gallery.popupShown
        sourceComponent: PopupFrame {
            title: gallery.words.streak
            onCloseClicked: gallery.popupShown = false
            actions: [
                GameButton {
                    kind: GameButton.Secondary
                    text: gallery.words.later
                },
                GameButton {
                    text: gallery.words.play
                }
            ]

            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                name: "GameResources/GIFT_BOX_PURPLE"
                size: 320
            }

            GameText {
                width: parent.width
                text: gallery.words.info
                color: Theme.textSoft
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }

    Toast {
        id: toast
        parent: gallery
    }
}
