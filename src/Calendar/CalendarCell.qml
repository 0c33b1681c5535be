import QtQuick
import Game.Calendar
import Game.Kit

// A day of the month, coloured by the state of its word.
Item {
    id: cell

    property var card // a CalendarDay, or null
    property bool selected: false
    readonly property int day: card ? card.day : 0
    readonly property int standing: card ? card.state : 0

    signal clicked

    function turn() { // when the day was reset
        turning.restart();
    }

    readonly property var ground: [Theme.surface, Theme.misplaced, Theme.correct, Theme.absent]
    readonly property var ink: [Theme.text, Theme.misplacedText, Theme.correctText, Theme.absentText]

    objectName: "day" + day
    opacity: day === 0 ? 0 : card.enabled ? 1 : 0.4

    Item {
        id: body
        anchors.fill: parent

        RotationAnimation on rotation {
            id: turning
            running: false
            from: 0
            to: 360
            duration: 600
            easing.type: Easing.OutBack
        }

        Rectangle {
            anchors.fill: parent
            radius: 26
            color: cell.ground[cell.standing]
            border.width: cell.selected ? 8 : cell.standing === 0 ? 3 : 0
            border.color: cell.selected ? Theme.accent : Theme.outline
        }

        GameText {
            anchors.centerIn: parent
            anchors.verticalCenterOffset: lock.visible ? -14 : 0
            text: cell.day
            size: Theme.textBody
            bold: true
            color: lock.visible ? Theme.textSoft : cell.ink[cell.standing]
        }

        Icon {
            id: lock
            visible: cell.day > 0 && cell.card.showsLock
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 12
            name: "UI/lock"
            size: 32
            color: Theme.textSoft
        }
    }

    PressArea {
        target: body
        enabled: cell.day > 0 && cell.card.enabled
        harmless: true
        label: Spoken.all([cell.day, lock.visible && Spoken.icon(lock.name)])
        onClicked: cell.clicked()

        Accessible.selectable: true
        Accessible.selected: cell.selected
    }
}
