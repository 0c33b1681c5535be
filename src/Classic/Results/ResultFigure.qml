import QtQuick
import Game.Classic
import Game.Kit

// One number of the statistics, with its label.
Rectangle {
    id: figure

    property alias value: number.value
    property alias percent: number.percent
    property string label
    property string iconName
    property color iconColor
    property color textColor

    function count() {
        number.count();
    }

    height: 176
    radius: Theme.radiusMedium

    Column {
        anchors.centerIn: parent
        width: parent.width - Theme.space

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.spaceTiny

            Icon {
                anchors.verticalCenter: parent.verticalCenter
                name: figure.iconName
                size: 60
                color: figure.iconColor
            }

            CountingText {
                id: number
                width: Math.min(implicitWidth, figure.width - Theme.space - 60 - parent.spacing)
                size: 72
                bold: true
                color: figure.textColor
            }
        }

        GameText {
            width: parent.width
            text: figure.label
            size: Theme.textSmall
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
