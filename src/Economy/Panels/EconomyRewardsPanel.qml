import QtQuick
import Game.Core
import Game.Economy
import Game.Kit

EconomyRewardsPanel {
    id: panel

    property color nightAbove: Theme.accent
    property color nightBelow: Theme.accent
    readonly property bool hasBoxes: boxes.length > 0

    anchors.fill: parent
    boxRow: row
    rewardsLayout: rewards
    counterLayout: counters
    claimButton: claim

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    PopUpLayer {
        active: !panel.overMenu
        onBackPressed: if (claim.visible) panel.Claim()
    }

    // Dark enough for gold and white to stand out.
    Rectangle {
        anchors.fill: parent
        visible: !panel.overMenu
        gradient: Gradient {
            GradientStop { position: 0; color: panel.nightAbove }
            GradientStop { position: 1; color: panel.nightBelow }
        }
    }

    ParallelAnimation { // fades in the dark background
        running: true

        ColorAnimation { target: panel; property: "nightAbove"; to: "#211238"; duration: Theme.motionSlow }
        ColorAnimation { target: panel; property: "nightBelow"; to: "#472784"; duration: Theme.motionSlow }
    }

    MouseArea {
        anchors.fill: parent
    }

    SafeArea {
        Image {
            visible: panel.hasBoxes
            anchors.centerIn: row
            width: 1500
            height: width
            source: "qrc:/assets/Icons/Economy/rays.svg"
            sourceSize: Qt.size(375, 375) // low resolution, because it is blurry anyway
            asynchronous: true
            opacity: panel.opened ? 1 : 0
            scale: panel.opened ? 1 : 0.3

            Behavior on opacity {
                NumberAnimation { duration: Theme.motionSlow }
            }
            Behavior on scale {
                NumberAnimation { duration: Theme.motionSlow; easing.type: Easing.OutCubic }
            }
            RotationAnimator on rotation {
                running: panel.opened
                from: 0
                to: 360
                duration: 30000
            }
        }

        Item {
            id: counters
            anchors.top: parent.top
            anchors.topMargin: Theme.space
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - Theme.pageMargin
        }

        GameText {
            id: title
            visible: panel.hasBoxes
            anchors.top: counters.bottom
            anchors.topMargin: Theme.spaceLarge
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * Theme.pageMargin
            height: 140
            text: Texts.tr("rewards_title")
            size: Theme.textHeadline
            bold: true
            color: Theme.textOnAccent
            horizontalAlignment: Text.AlignHCenter
        }

        RewardBurst {
            anchors.centerIn: row
            running: panel.opened
        }

        Flickable {
            id: scroll
            anchors.top: title.bottom
            anchors.topMargin: Theme.space
            anchors.bottom: row.top
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 2 * Theme.pageMargin
            contentHeight: rewards.height + 2 * Theme.space
            interactive: contentHeight > height
            clip: interactive && claim.visible
            boundsBehavior: Flickable.StopAtBounds

            Item {
                id: rewards
                width: scroll.width
                y: Math.max(Theme.space, (scroll.height - height) / 2)
            }
        }

        Row {
            id: row
            anchors.bottom: claim.top
            anchors.bottomMargin: Theme.spaceLarge
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(parent.width - 2 * Theme.pageMargin, 420 * panel.boxes.length)
            height: panel.many ? 260 : 400
            spacing: 15

            Repeater {
                model: panel.boxes

                RewardBox {
                    width: (row.width - row.spacing * (panel.boxes.length - 1)) / panel.boxes.length
                    height: row.height
                    opened: panel.opened
                }
            }
        }

        GameButton {
            id: claim
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 80
            anchors.horizontalCenter: parent.horizontalCenter
            width: 640
            kind: GameButton.Good
            text: Texts.tr("rewards_claim")
            harmless: true
            onClicked: panel.Claim()
        }
    }
}
