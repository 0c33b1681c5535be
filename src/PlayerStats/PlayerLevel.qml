import QtQuick
import Game.Kit
import Game.PlayerStats

// The player's picture, level and progress bar. Experience from the last game flies up from the bar.
PlayerLevelController {
    id: widget

    profileButton: area

    implicitWidth: 460
    implicitHeight: Theme.touch

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    onLevelReached: burst.restart()

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: ground
            drop: 6
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            anchors.topMargin: 14
            anchors.bottomMargin: 14
            anchors.leftMargin: 30
            radius: height / 2
            color: Theme.surface
        }

        GameProgressBar {
            id: bar
            anchors.left: picture.right
            anchors.leftMargin: 14
            anchors.right: ground.right
            anchors.rightMargin: 26
            anchors.verticalCenter: parent.verticalCenter
            height: 54
            animated: false // the controller animates it
            value: widget.progress
            text: widget.targetXPText
            color: Theme.accent
        }

        Rectangle {
            id: picture
            anchors.left: parent.left
            width: parent.height
            height: width
            radius: width / 2
            color: Theme.accent

            Icon {
                anchors.centerIn: parent
                name: widget.profilePicture || "UI/user"
                color: Theme.textOnAccent
                size: widget.profilePicture ? parent.width - 12 : 72
            }

            SequentialAnimation on scale {
                id: burst
                running: false
                NumberAnimation { to: 1.3; duration: 140; easing.type: Easing.OutQuad }
                NumberAnimation { to: 1; duration: 500; easing.type: Easing.OutElastic }
            }
        }

        Rectangle {
            anchors.horizontalCenter: picture.horizontalCenter
            anchors.bottom: picture.bottom
            anchors.bottomMargin: -10
            width: Math.max(56, number.implicitWidth + 28)
            height: 48
            radius: height / 2
            color: Theme.gold
            border.width: 4
            border.color: Theme.surface

            GameText {
                id: number
                anchors.centerIn: parent
                text: widget.level
                size: Theme.textTiny
                bold: true
            }
        }

        Badge {
            anchors.right: picture.right
            anchors.top: picture.top
            visible: widget.notifies
        }
    }

    GameText {
        id: added
        visible: text !== ""
        anchors.right: parent.right
        anchors.rightMargin: 26
        anchors.bottom: parent.top
        anchors.bottomMargin: -16
        text: widget.addedXPText
        size: Theme.textBody
        bold: true
        color: Theme.goodDeep

        onVisibleChanged: if (visible) pop.restart()

        NumberAnimation on scale {
            id: pop
            running: false
            from: 0.2
            to: 1
            duration: 350
            easing.type: Easing.OutBack
        }
    }

    PressArea {
        id: area
        readonly property Item aim: picture // where the tutorial's hand points

        objectName: "profileButton"
        target: body
        enabled: widget.hasProfile
        label: Texts.tr("player_profile")
        harmless: true
        onClicked: widget.OpenPlayerProfile()
    }
}
