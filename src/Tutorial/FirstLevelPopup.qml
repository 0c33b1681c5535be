import QtQuick
import Game.Core
import Game.Kit
import Game.Tutorial

FTUETutorialPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame
    letters: example

    // The steps appear one after another, so that the player reads each of them.
    component Step: Item {
        id: step
        property int turn
        default property alias parts: content.data

        width: parent.width
        height: content.height
        opacity: popup.active ? 1 : 0

        Behavior on opacity {
            enabled: popup.active

            SequentialAnimation {
                PauseAnimation { duration: 600 + 700 * step.turn }
                NumberAnimation { duration: 500 }
            }
        }

        Row {
            id: content
            width: parent.width
            spacing: Theme.space
        }
    }

    component Rule: Step {
        property alias color: tile.color
        property alias text: words.text

        Rectangle {
            id: tile
            width: 84
            height: 84
            radius: Theme.radiusSmall
        }

        GameText {
            id: words
            width: parent.width - tile.width - Theme.space
            anchors.verticalCenter: parent.verticalCenter
            wrapMode: Text.Wrap
        }
    }

    PopupFrame {
        id: popupFrame
        title: Texts.tr("ftue_intro_title")
        closable: false
        spacing: Theme.spaceLarge

        WordPanel {
            id: example
            width: parent.width
            height: 180
            largestTile: 150
        }

        Rule {
            turn: 0
            color: Theme.correct
            text: Texts.tr("how_to_play_right")
        }

        Rule {
            turn: 1
            visible: popup.hasAbsentLetter
            color: Theme.absent
            text: Texts.tr("how_to_play_absent")
        }

        Step {
            turn: 2

            GameText {
                width: parent.width
                text: Texts.tr("ftue_intro_try").replace("%word%", popup.word)
                bold: true
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
        }

        actions: GameButton {
            objectName: "tutorialBegin"
            text: Texts.tr("ftue_intro_begin")
            harmless: true
            onClicked: popupFrame.closeClicked()
        }
    }
}
