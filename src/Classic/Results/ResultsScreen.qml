import QtQuick
import Game.Classic
import Game.Core
import Game.Kit
import Game.PlayerStats

// Placed below the game's top bar, whose title and back button stay in use.
EndGameScreen {
    id: screen

    property real besideLevel: 0 // width of what a feature shows right of the player's level

    anchors.fill: parent
    victoryBanner: victory
    defeatBanner: defeat
    widgetsScroller: scroller
    widgetContainer: widgets
    emptySpaceWidget: "Classic/ResultsSpace"
    playerLevel: level
    buttonsContainer: buttons

    SafeArea {
        id: area

        readonly property real listTop: Theme.headerHeight + (screen.hasRoomForLevel ? level.height + Theme.spaceSmall : 0)

        // The banner makes room when the list is scrolled: it shrinks into the remaining space, below the player's
        // level.
        readonly property real away: Math.max(0, Math.min(scroller.contentY, victory.height))

        // The space that a short list leaves free surrounds the banner.
        property real air: screen.endsAtButtons ? Math.max(0, scroller.height - widgets.height) : 0

        Behavior on air {
            NumberAnimation {
                duration: Theme.motion
                easing.type: Easing.OutQuad
            }
        }

        VictoryBanner {
            id: victory
            part: area.height < 1500 ? 0.66 : 1
            y: area.listTop - area.away / 2 + area.air / 2
            scale: 1 - area.away / height
            opacity: scale > 0.75 ? 1 : 0 // hidden before it is too small to read

            Behavior on opacity {
                NumberAnimation { duration: Theme.motionQuick }
            }
        }

        DefeatBanner {
            id: defeat
            part: victory.part
            y: victory.y
            scale: victory.scale
            opacity: victory.opacity
        }

        PlayerLevel {
            id: level
            active: false
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.horizontalCenterOffset: -screen.besideLevel / 2
            y: Theme.headerHeight + Theme.spaceSmall

            Behavior on anchors.horizontalCenterOffset {
                NumberAnimation {
                    duration: Theme.motion
                    easing.type: Easing.OutCubic
                }
            }
        }

        Flickable {
            id: scroller
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.top: parent.top
            anchors.topMargin: area.listTop
            anchors.bottom: buttonRoom.top
            contentHeight: widgets.height
            interactive: contentHeight > height
            boundsBehavior: Flickable.DragOverBounds
            clip: contentHeight > height

            Column {
                id: widgets
                x: Theme.pageMargin
                y: area.air
                width: parent.width - 2 * Theme.pageMargin
                topPadding: victory.height + Theme.spaceSmall
                spacing: Theme.space
            }

            // Blocks taps on the cards, but the list can be scrolled.
            MouseArea {
                anchors.fill: widgets
                visible: !screen.cardsReact
            }
        }

        component Edge: Rectangle {
            property real hidden // how much of the list is hidden behind it

            x: Theme.pageMargin
            width: area.width - 2 * Theme.pageMargin
            height: 28
            opacity: Math.min(1, Math.max(0, hidden / 60))
            gradient: Gradient {
                GradientStop { position: 0; color: "#2E432B5C" }
                GradientStop { position: 1; color: "#00432B5C" }
            }
        }

        Edge {
            y: scroller.y
            hidden: scroller.contentY - victory.height
        }

        Edge {
            y: buttonRoom.y - height
            rotation: 180
            hidden: scroller.contentHeight - scroller.height - scroller.contentY - Theme.space
        }

        Item {
            id: buttonRoom
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.bottom: parent.bottom
            height: screen.hasRoomForButtons ? Theme.buttonHeight + Theme.spaceSmall + Theme.spaceLarge : Theme.spaceHuge

            EndButtonRow {
                id: buttons
                y: Theme.spaceSmall
            }
        }
    }

    // Blocks touches while the results appear.
    MouseArea {
        anchors.fill: parent
        visible: !screen.interactable
    }
}
