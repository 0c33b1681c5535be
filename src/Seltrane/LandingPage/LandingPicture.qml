import QtQuick
import Game.Core
import Game.Kit
import Game.Seltrane

LandingBoard {
    id: board

    revealLayout: fields
    buttonsLayout: buttons
    imageContainer: picture
    eventCompletedRibbon: ribbon
    shareButton: share

    Item {
        id: picture

        anchors.centerIn: parent
        width: Math.min(board.width - 2 * Theme.pageMargin, board.height * 0.75)
        height: width / 0.75

        SoftShadow {
            under: ground
            drop: 18
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            anchors.margins: -16
            radius: Theme.radiusLarge
            color: Theme.surface
        }

        Image {
            visible: board.isWhole
            anchors.fill: parent
            source: board.isWhole ? board.image : ""
            sourceSize: Qt.size(Math.round(width * Theme.pixelScale), Math.round(height * Theme.pixelScale))
            asynchronous: true
        }

        FlexibleGridLayout {
            id: fields
            visible: !board.isWhole
            anchors.fill: parent
            spacing: 8
            fromRight: Theme.rightToLeft
        }

        FlexibleGridLayout {
            id: buttons
            visible: !board.isWhole
            anchors.fill: parent
            spacing: 8
            fromRight: Theme.rightToLeft
        }

        Rectangle {
            id: ribbon
            visible: false
            anchors.horizontalCenter: parent.horizontalCenter
            y: Theme.space
            width: parent.width * 0.9
            height: 120
            radius: Theme.radiusMedium
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.accentLight }
                GradientStop { position: 1; color: Theme.accent }
            }

            GameText {
                anchors.centerIn: parent
                width: parent.width - Theme.spaceHuge
                text: Texts.tr("picture_completed")
                size: Theme.textTitle
                bold: true
                color: Theme.textOnAccent
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }

    // On the picture's frame, so that the picture doesn't have to move.
    GameButton {
        id: share
        objectName: "sharePicture"
        visible: false
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: picture.bottom
        anchors.bottomMargin: -Theme.spaceLarge
        iconName: "UI/share"
        text: Texts.tr("end_game_share")
        harmless: true
    }

    MouseArea {
        anchors.fill: parent
        visible: !board.takesInput
    }
}
