import QtQuick
import Game.Core
import Game.Kit

MainMenuButton {
    id: menuButton

    property string iconName
    property string text
    property bool timed: true // the owner starts the clock through `countdownIndicator`
    property bool showsTime: clock.text !== ""
    readonly property alias clock: clock

    button: press
    notification: dot
    countdownIndicator: timed ? clock : null

    implicitWidth: 162
    implicitHeight: press.height + label.anchors.topMargin + label.height

    PressButton {
        id: press
        anchors.horizontalCenter: parent.horizontalCenter
        width: 144
        height: 144
        label: menuButton.text
        harmless: true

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
            anchors.verticalCenterOffset: time.visible ? -8 : 0
            name: menuButton.iconName
            size: 104
            color: Theme.accent
        }

        // On the lower edge, so that the names of all buttons are aligned.
        Rectangle {
            id: time
            z: 1 // above any face that a feature puts on the button
            visible: menuButton.showsTime
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.verticalCenter: parent.bottom
            width: clock.width * clock.scale + 24
            height: 46
            radius: height / 2
            color: Theme.surface
            border.width: 3
            border.color: Theme.outline

            Countdown {
                id: clock
                anchors.centerIn: parent
                scale: Math.min(1, 176 / Math.max(1, width))
                size: Theme.textTiny
                clock: false
            }
        }

        Badge {
            id: dot
            z: 1
            anchors.right: parent.right
            anchors.top: parent.top
            anchors.margins: -8
            dot: true
            visible: false
        }
    }

    GameText {
        id: label
        anchors.top: press.bottom
        anchors.topMargin: 22
        anchors.horizontalCenter: parent.horizontalCenter
        visible: text !== ""
        // Long words may extend into the gap to the next button. Several words wrap instead of filling it, because the
        // first button is at the edge of the screen.
        width: parent.width + (text.includes(" ") && metrics.advanceWidth(text) < parent.width + 60 ? 0 : 48)
        height: visible ? 80 : 0
        text: menuButton.text
        size: Theme.textTiny
        bold: true
        lineHeight: Theme.lineHeight(0.85)
        wrapMode: Text.WordWrap
        maximumLineCount: 2
        shrinks: true
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignTop
    }

    FontMetrics {
        id: metrics
        font: label.font
    }
}
