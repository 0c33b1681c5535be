import QtQuick
import Game.Core
import Game.Kit

MainMenuButton {
    id: menuButton

    property string iconName
    property string text
    property bool timed: true

    button: press
    notification: dot
    countdownIndicator: timed ? clock : null

    implicitWidth: 190
    implicitHeight: column.height

    Column {
        id: column
        width: parent.width
        spacing: 6

        PressButton {
            id: press
            anchors.horizontalCenter: parent.horizontalCenter
            width: 150
            height: 150
            label: menuButton.text

            SoftShadow {
                under: face
                drop: 8
            }

            Rectangle {
                id: face
                anchors.fill: parent
                radius: Theme.radiusLarge
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.surface }
                    GradientStop { position: 1; color: Theme.surfaceLow }
                }
            }

            Icon {
                anchors.centerIn: parent
                name: menuButton.iconName
                size: 104
                color: Theme.accent
            }

            Badge {
                id: dot
                anchors.right: parent.right
                anchors.top: parent.top
                anchors.margins: -8
                dot: true
                visible: false
            }
        }

        GameText {
            visible: text !== ""
            width: parent.width
            text: menuButton.text
            size: Theme.textTiny
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        Countdown {
            id: clock
            anchors.horizontalCenter: parent.horizontalCenter
            visible: menuButton.timed && text !== ""
            size: Theme.textTiny
            clock: false
        }
    }
}
