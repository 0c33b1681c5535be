import QtQuick
import Game.Core
import Game.Kit

// The level, the progress to the next one and the time left, in front of the season's picture.
Item {
    id: head

    property int level
    property int lastLevel
    property int points
    property int pointsNeeded
    readonly property alias clock: clock

    signal played

    height: 320

    SoftShadow {
        under: art
    }

    Image {
        id: art
        anchors.fill: parent
        source: "qrc:/assets/Art/SeasonPass/way.svg"
        sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
        mirror: Theme.rightToLeft
        asynchronous: true
    }

    GameText {
        id: name
        objectName: "seasonLevel"
        anchors.left: parent.left
        anchors.leftMargin: Theme.spaceLarge
        y: 24
        width: Math.min(implicitWidth, 0.4 * parent.width)
        text: Texts.fill(Texts.tr("player_level"), "level", head.level)
        size: Theme.textTitle
        bold: true
    }

    Rectangle {
        visible: clock.text !== ""
        anchors.left: name.right
        anchors.leftMargin: Theme.space
        anchors.verticalCenter: name.verticalCenter
        width: clock.width + 36
        height: 56
        radius: height / 2
        color: Theme.surface

        Countdown {
            id: clock
            anchors.centerIn: parent
            defaultColor: Theme.text
        }
    }

    // --- From this level to the next ---
    Rectangle {
        id: way
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: Theme.space
        height: 136
        radius: height / 2
        color: Theme.surface

        GameProgressBar {
            readonly property bool done: head.level >= head.lastLevel

            anchors.left: parent.left
            anchors.right: next.visible ? next.left : play.left
            anchors.margins: Theme.spaceSmall
            anchors.leftMargin: 34
            anchors.verticalCenter: parent.verticalCenter
            height: 68
            value: done ? 1 : head.points / Math.max(1, head.pointsNeeded)
            text: done ? "" : Numbers.fraction(head.points, head.pointsNeeded, Texts.languageId)
        }

        Rectangle {
            id: next
            visible: head.level < head.lastLevel
            anchors.right: play.left
            anchors.rightMargin: Theme.space
            anchors.verticalCenter: parent.verticalCenter
            width: 84
            height: 84
            radius: 42
            color: Theme.accentPale

            GameText {
                anchors.centerIn: parent
                text: head.level + 1
                bold: true
                color: Theme.accent
            }
        }

        IconButton {
            id: play
            objectName: "seasonPlay"
            anchors.right: parent.right
            anchors.rightMargin: 8
            anchors.verticalCenter: parent.verticalCenter
            iconName: "UI/play"
            label: Texts.tr("battle_pass_more")
            color: Theme.textOnAccent
            ground: Theme.accent
            onClicked: head.played()
        }
    }
}
