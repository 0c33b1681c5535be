import QtQuick
import Game.Kit
import Game.Core

// The board, submit button and keyboard of every word-guessing game. Put hint buttons into `hints`, next to the submit
// button.
Item {
    id: area

    readonly property alias wordPanel: board
    readonly property alias keyboard: keys
    readonly property alias submitButton: submit
    readonly property alias message: note
    property alias hints: hintRow.data
    // An item that covers the whole screen, so that messages appear over the top bar and hide no letters.
    property Item messageLayer: area
    property bool hasBackdrop: false // a backdrop behind the board, for screens with a background picture

    Item {
        anchors.top: parent.top
        anchors.bottom: actions.top
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.leftMargin: Theme.pageMargin
        anchors.rightMargin: Theme.pageMargin
        anchors.topMargin: area.hasBackdrop ? Theme.spaceLarge : Theme.space
        anchors.bottomMargin: anchors.topMargin

        WordPanel {
            id: board
            anchors.fill: parent
            largestTile: 190

            Loader {
                z: -1
                active: area.hasBackdrop
                sourceComponent: BoardBackdrop {
                    panel: board
                }
            }
        }
    }

    Item {
        id: actions
        anchors.bottom: keys.top
        anchors.bottomMargin: Theme.space
        anchors.horizontalCenter: parent.horizontalCenter
        width: parent.width - 2 * Theme.pageMargin
        height: submit.height

        LayoutMirroring.enabled: Theme.rightToLeft
        LayoutMirroring.childrenInherit: true

        Row {
            id: hintRow
            anchors.left: parent.left
            anchors.verticalCenter: parent.verticalCenter
            spacing: Theme.space
        }

        SubmitKey {
            id: submit
            readonly property real room: parent.width - (hintRow.width > 0 ? hintRow.width + Theme.space : 0)

            width: Math.min(room, 620)
            x: hintRow.width === 0 ? (parent.width - width) / 2 : Theme.rightToLeft ? 0 : parent.width - width
        }
    }

    Keyboard {
        id: keys
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.leftMargin: 14
        anchors.rightMargin: 14
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.space
        // On short screens keys get lower first, so that tiles stay large.
        height: Math.min(idealHeight, 620, Math.max(400, area.height * Math.min(0.38, idealHeight / 1730)))
    }

    Item {
        parent: area.messageLayer
        width: parent ? parent.width : 0

        Toast {
            id: note
            duration: 1600
        }
    }
}
