import QtQuick
import Game.Calendar
import Game.Economy
import Game.Kit

DailyWordCalendarReworked {
    id: calendar

    anchors.fill: parent
    active: false
    pointsBar: points
    closeButton: page.backButton

    onLengthChanging: direction => {
        slide.from = direction * width * (Theme.rightToLeft ? 1 : -1);
        slide.restart();
    }
    onWinCounted: finishedWords.cheer()
    onDayReset: day => {
        const cell = grid.cellOf(day);
        if (cell)
            cell.turn();
    }

    Page {
        id: page
        title: Texts.tr("calendar")
        leastHeight: 1750
        onBackClicked: calendar.CloseCalendar()
        headerItems: BalanceCounter {}

        Column {
            id: top
            x: Theme.pageMargin
            width: parent.width - 2 * Theme.pageMargin
            spacing: Theme.space

            MonthPoints {
                id: points
                visible: !calendar.isOlder
                width: parent.width
            }

            FinishedWords {
                id: finishedWords
                visible: calendar.isOlder
                width: parent.width
                height: 72
                finished: calendar.finishedWords
                total: calendar.totalWords
            }

            // --- Every day of the month with the season pass ---
            Item {
                id: pass
                objectName: "calendarPass"
                visible: calendar.offersPass || calendar.isOpenWithPass
                width: parent.width
                height: 104

                ShadedRect {
                    anchors.fill: parent
                    radius: Theme.radiusMedium
                    light: Theme.accentLight
                    shade: Theme.accent
                }

                Icon {
                    anchors.left: parent.left
                    anchors.leftMargin: Theme.space
                    anchors.verticalCenter: parent.verticalCenter
                    name: "GameResources/SEASON_PASS"
                    size: 76
                }

                GameText {
                    anchors.left: parent.left
                    anchors.leftMargin: 124
                    anchors.right: parent.right
                    anchors.rightMargin: Theme.space
                    anchors.verticalCenter: parent.verticalCenter
                    height: parent.height
                    text: Texts.tr(calendar.isOpenWithPass ? "battle_pass_days_open" : "calendar_pass")
                    size: Theme.textSmall
                    wrapMode: Text.Wrap
                    bold: true
                    color: Theme.textOnAccent
                }

                PressArea {
                    enabled: calendar.offersPass
                    label: Texts.tr("calendar_pass")
                    harmless: true
                    onClicked: calendar.openPass()
                }
            }

            // --- Word lengths ---
            Rectangle {
                width: parent.width
                height: Theme.touch
                radius: Theme.radiusLarge
                color: Theme.surfaceLow

                Row {
                    id: lengthRow

                    readonly property var lengths: calendar.lengths

                    anchors.fill: parent

                    Repeater {
                        model: lengthRow.lengths

                        TabButton {
                            required property var modelData

                            objectName: "calendarLength" + modelData.length
                            width: lengthRow.width / lengthRow.lengths.length
                            text: Texts.tr("difficulty_%1letter".arg(modelData.length))
                            selected: modelData.length === calendar.length
                            badge.dot: modelData.hasNews
                            badge.x: width - 44
                            onClicked: calendar.ChangeDifficulty(modelData.length)
                        }
                    }
                }
            }

            // --- Month ---
            Item {
                width: parent.width
                height: Theme.touch

                IconButton {
                    objectName: "previousMonth"
                    visible: calendar.hasPreviousMonth
                    anchors.left: parent.left
                    iconName: "UI/back"
                    label: Texts.tr("calendar_previous")
                    badge.dot: calendar.hasChestBefore && !calendar.isOlder
                    onClicked: calendar.ShowPreviousMonth()
                }

                GameText {
                    anchors.centerIn: parent
                    width: parent.width - 2 * Theme.touch - 2 * Theme.space
                    text: calendar.month
                    size: Theme.textTitle
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                }

                IconButton {
                    objectName: "nextMonth"
                    visible: calendar.hasNextMonth
                    anchors.right: parent.right
                    iconName: "UI/next"
                    label: Texts.tr("calendar_next")
                    badge.dot: calendar.hasChestAfter && !calendar.isOlder
                    onClicked: calendar.ShowNextMonth()
                }
            }
        }

        // --- Days ---
        Item {
            id: room
            anchors.top: top.bottom
            anchors.topMargin: Theme.spaceSmall
            anchors.bottom: foot.top
            anchors.bottomMargin: Theme.spaceSmall
            x: Theme.pageMargin
            width: top.width
            clip: slide.running

            Grid {
                id: grid

                readonly property var days: calendar.days // read once, not by every cell
                readonly property real cellWidth: (room.width - 6 * spacing) / 7
                readonly property real cellHeight: Math.min(1.3 * cellWidth, (room.height - 56 - 6 * spacing) / 6)

                function cellOf(day) {
                    for (let i = 0; i < children.length; ++i) {
                        if (children[i].item?.day === day)
                            return children[i].item;
                    }
                    return null;
                }

                columns: 7
                spacing: 10

                NumberAnimation on x {
                    id: slide
                    running: false
                    to: 0
                    duration: 2 * Theme.motionQuick
                    easing.type: Easing.OutCubic
                }

                Repeater {
                    model: ["sunday", "monday", "tuesday", "wednesday", "thursday", "friday", "saturday"]

                    GameText {
                        required property string modelData

                        width: grid.cellWidth
                        height: 46
                        text: Texts.tr(modelData)
                        size: Theme.textSmall
                        bold: true
                        color: Theme.textSoft
                        horizontalAlignment: Text.AlignHCenter
                    }
                }

                Repeater {
                    model: 42

                    Loader {
                        id: place
                        required property int index

                        asynchronous: true // all of them are too many for one frame
                        width: grid.cellWidth
                        height: grid.cellHeight
                        sourceComponent: CalendarCell {
                            card: place.index < grid.days.length ? grid.days[place.index] : null
                            selected: day > 0 && day === calendar.selectedDay
                            onClicked: calendar.SelectDay(day)
                        }
                    }
                }
            }
        }

        // --- The action for the selected day ---
        Item {
            id: foot

            readonly property bool resets: calendar.action === DailyWordCalendarReworked.Reset

            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.spaceLarge
            x: Theme.pageMargin
            width: top.width
            height: Theme.buttonHeight

            GameText {
                anchors.left: parent.left
                anchors.right: button.left
                anchors.rightMargin: Theme.space
                anchors.verticalCenter: parent.verticalCenter
                text: calendar.selectedDate
                size: Theme.textButton
                bold: true
            }

            GameButton {
                id: button
                objectName: "calendarPlay"
                anchors.right: parent.right
                width: 540
                enabled: calendar.canAct
                kind: calendar.action === DailyWordCalendarReworked.Unlock ? GameButton.Gold : GameButton.Primary
                text: Texts.tr(["calendar_play", "view", "reset", "calendar_unlock"][calendar.action])
                iconName: ["UI/play", "UI/eye", calendar.resetShowsAd ? "UI/video" : "UI/reset", "UI/lock"][calendar.action]
                priceText: foot.resets && !calendar.resetShowsAd ? calendar.resetPrice : ""
                priceIcon: "GameResources/GEM"
                harmless: !foot.resets
                onClicked: calendar.act()
            }
        }
    }
}
