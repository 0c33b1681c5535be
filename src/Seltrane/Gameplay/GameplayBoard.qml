import QtQuick
import Game.Core
import Game.Kit
import Game.Seltrane

// The traced word, the board below it and the button that rotates the board.
LetterBoard {
    id: board

    readonly property alias traceLine: line

    gridLayout: grid
    turntable: turntable
    lettersLayer: letters
    rotationButton: turnButton
    bottomContainer: below
    wordLabel: wordGround
    tileActiveColor: Theme.surface
    tileSelectedColor: Theme.accent
    tileInactiveColor: "#E0D5F0"
    tileDisabledColor: "#D5C8E9"
    randomWordHintColor: Theme.gold
    wordCountHintColor: Theme.goodLight
    originalWordLabelBackgroundColor: "#006A40B5"
    selectedWordLabelBackground: Theme.accent

    Item {
        id: labels
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: frame.top
        anchors.bottomMargin: Theme.space
        width: parent.width
        height: 130

        Rectangle {
            id: wordGround
            anchors.centerIn: parent
            width: Math.max(200, wordText.implicitWidth + 100)
            height: 120
            radius: height / 2
            color: board.wordColor

            GameText {
                id: wordText
                anchors.centerIn: parent
                text: board.word
                size: Theme.textHeadline
                bold: true
                color: Theme.textOnAccent
            }
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: wordGround.top
            anchors.bottomMargin: 4
            text: board.info
            opacity: board.infoOpacity
            size: Theme.textBody
            bold: true
        }
    }

    Item {
        id: frame

        readonly property real room: board.height - labels.height - below.height - 3 * Theme.space - 60

        anchors.horizontalCenter: parent.horizontalCenter
        y: labels.height + Theme.space + 60 + Math.max(0, (room - height) / 2)
        width: Math.min(board.width - 2 * Theme.pageMargin, room)
        height: width

        SoftShadow {
            under: ground
            drop: 14
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            radius: Theme.radiusHuge
            color: Theme.accentPale
        }

        Item {
            id: turntable
            anchors.fill: parent
            anchors.margins: Theme.spaceLarge

            FlexibleGridLayout {
                id: grid
                anchors.fill: parent
                spacing: 16
                square: true
            }

            TraceLine {
                id: line
                anchors.fill: parent
                thickness: grid.width / 30
            }

            Item {
                id: letters
                anchors.fill: parent
            }
        }
    }

    Item {
        id: below
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.top: frame.bottom
        anchors.topMargin: Theme.space
        width: frame.width
        height: Theme.touch

        IconButton {
            id: turnButton
            objectName: "turnBoard"
            anchors.centerIn: parent
            iconName: "UI/reset"
            label: Texts.tr("seltrane_help_turn")
        }
    }
}
