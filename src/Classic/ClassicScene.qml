import QtQuick
import Game.Classic
import Game.Core
import Game.Economy
import Game.Kit
import Game.PlayerStats
import Game.Shell

// The screen of a classic mode: board, hints, keyboard and results, with the top bar above them. Anything else that a
// mode shows is in its own scene.
ClassicScreen {
    id: parts

    required property ClassicController game
    property alias widgets: endScreen.widgetTemplates // of the results, in display order
    property alias buttons: endScreen.endButtons
    property bool canBeLost: true
    property bool hasGemCounter: false // of its own, so the top bar needs none
    property alias background: behind.data
    readonly property bool hasOwnBackground: behind.children.length > 0
    property alias underBar: strip.data // between the bar and the board
    readonly property alias underBarArea: strip // for items that other features place there

    anchors.fill: parent
    wordPanel: area.wordPanel
    keyboard: area.keyboard
    submitButton: area.submitButton
    message: area.message
    ownBackground: behind
    topBar: bar
    hintBar: hints
    results: endScreen
    cheer: endPanel
    offer: offerLoader.item
    howToPlay: help
    levelComplete: newLevel

    Page {
        header: false
        canGoBack: false

        backdrop: [
            ChosenBackdrop {
                lively: !parts.hasOwnBackground
            },
            // Tiles scattered behind the board on special days.
            Repeater {
                model: parts.game.decorations ? [[-60, 0.12, 200, 18], [960, 0.2, 170, -14], [-40, 0.52, 150, -20],
                    [980, 0.56, 210, 12]] : []

                Rectangle {
                    required property var modelData

                    x: modelData[0]
                    y: modelData[1] * parts.height
                    width: modelData[2]
                    height: width
                    rotation: modelData[3]
                    radius: width * 0.2
                    color: Theme.gold
                    opacity: 0.28
                }
            },
            Rectangle {
                anchors.fill: parent
                visible: parts.hasOwnBackground && !behind.visible
                color: "#1F1F1F"
            },
            Item {
                id: behind
                anchors.fill: parent
            }
        ]

        Item {
            anchors.fill: parent
            anchors.topMargin: Theme.headerHeight

            Item {
                id: strip
                width: parent.width
                height: childrenRect.height
                visible: area.submitButton.active
            }

            GuessArea {
                id: area
                anchors.fill: parent
                anchors.topMargin: strip.height
                messageLayer: messages
                hasBackdrop: parts.hasOwnBackground
                hints: HintBar {
                    id: hints
                    active: area.submitButton.active
                }
            }
        }
    }

    EndGamePanel {
        id: endPanel
        covers: [area.keyboard, area.submitButton, hints]
    }

    ResultsScreen {
        id: endScreen
        widgetTemplates: ["Classic/BoardPreviewWidget", "Classic/CorrectWordWidget"]
        endButtons: ["Classic/ContinueButton"]
        active: false
    }

    SafeArea {
        GameTopBar {
            id: bar
            titleLabel: middle
            noticePlace.visible: !area.message.shown && (middle.visible || showsLevel) // else a message is shown there
            purse: Loader {
                active: hints.takesGems && !parts.hasGemCounter
                visible: bar.noticePlace.visible
                sourceComponent: HintPurse {}
            }
        }

        Item {
            id: middle
            parent: bar
            anchors.fill: parent
            opacity: area.message.shown ? 0 : 1 // messages and notices take its place

            Behavior on opacity {
                NumberAnimation { duration: Theme.motionQuick }
            }

            Row {
                id: titleRow
                readonly property Item room: bar.noticePlace

                // Centred on the screen, or as close to the centre as the buttons allow.
                x: Math.max(room.x, Math.min((parent.width - width) / 2, room.x + room.width - width))
                anchors.verticalCenter: parent.verticalCenter
                opacity: room.titleOpacity
                spacing: Theme.spaceSmall

                Image {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: parts.game.picture !== ""
                    width: 64
                    height: 64
                    source: parts.game.picture
                    sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
                    asynchronous: true
                }

                GameText {
                    width: Math.min(implicitWidth, titleRow.room.width - (parts.game.picture !== "" ? 64 + titleRow.spacing : 0))
                    text: parts.game.title
                    size: Theme.textTitle
                    bold: true
                }
            }
        }
    }

    Item {
        id: messages
        anchors.fill: parent
    }

    Loader {
        id: offerLoader
        anchors.fill: parent
        active: parts.canBeLost
        sourceComponent: ExtraTriesOffer {}
    }

    HowToPlay {
        id: help
    }

    PlayerLevelComplete {
        id: newLevel
    }
}
