import QtQuick
import Game.Kit
import Game.Levels
import Game.PlayerStats
import Game.Shell

WorldTransitionController {
    id: transition

    property bool lively: true // whether the pictures have particles

    anchors.fill: parent
    active: false
    visible: active
    previous: before
    next: after
    label: sign

    Rectangle {
        anchors.fill: parent
        color: Theme.accentDeep
    }

    Scenery {
        id: before
        picture: transition.previousId
        lively: transition.lively
        width: transition.width
        height: transition.height
    }

    Scenery {
        id: after
        picture: transition.nextId
        lively: transition.lively
        width: transition.width
        height: transition.height
    }

    Card {
        id: sign
        anchors.centerIn: parent
        width: parent.width - 2 * Theme.pageMargin - 2 * Theme.spaceHuge
        height: implicitHeight

        Column {
            width: sign.width - 2 * sign.padding
            spacing: Theme.spaceSmall

            GameText {
                width: parent.width
                text: transition.title
                color: Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
            }

            GameText {
                width: parent.width
                text: transition.name
                size: Theme.textHeadline
                bold: true
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }

    Confetti {
        anchors.fill: parent
        running: transition.celebrates
    }

    // Blocks touches on the screen below.
    MouseArea {
        anchors.fill: parent
    }
}
