import QtQuick
import Game.Core
import Game.Kit

// A clock icon and the time left, which is red in the last hour.
CountdownIndicator {
    id: countdown

    property int size: Theme.textSmall
    property bool clock: true

    defaultColor: Theme.textSoft
    ranges: [{ below: 3600, color: Theme.danger }]
    implicitWidth: row.width
    implicitHeight: row.height

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    Row {
        id: row
        anchors.centerIn: parent
        spacing: 8

        Icon {
            visible: countdown.clock
            name: "UI/clock"
            size: countdown.size
            color: countdown.color
            anchors.verticalCenter: parent.verticalCenter
        }

        GameText {
            text: countdown.text
            size: countdown.size
            bold: true
            color: countdown.color
        }
    }
}
