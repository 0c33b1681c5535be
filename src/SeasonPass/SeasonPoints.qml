import QtQuick
import Game.Kit

// Shown next to the player's level on the results: the points that a won game brought for the season pass.
SafeArea {
    id: points

    property int gained
    property real progress

    Binding {
        target: points.parent
        property: "besideLevel"
        value: beside.width + Theme.space
    }

    Item {
        id: beside
        objectName: "seasonPoints"
        anchors.right: parent.right
        anchors.rightMargin: (parent.width - 460 - Theme.space - width) / 2 // centred together with the level
        y: Theme.headerHeight + Theme.spaceSmall
        width: 252
        height: Theme.touch

        NumberAnimation on scale {
            from: 0
            to: 1
            duration: Theme.motionSlow
            easing.type: Easing.OutBack
        }

        SoftShadow {
            under: ground
            drop: 6
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            anchors.topMargin: 14
            anchors.bottomMargin: 14
            radius: height / 2
            color: Theme.surface
        }

        Icon {
            id: picture
            anchors.left: parent.left
            anchors.leftMargin: 14
            anchors.verticalCenter: parent.verticalCenter
            name: "GameResources/SEASON_PASS"
            size: 80
        }

        GameText {
            anchors.horizontalCenter: bar.horizontalCenter
            anchors.bottom: bar.top
            visible: points.gained > 0
            text: Numbers.gain(points.gained, Texts.languageId)
            size: Theme.textSmall
            bold: true
            color: Theme.goodDeep
        }

        GameProgressBar {
            id: bar
            anchors.left: picture.right
            anchors.leftMargin: 12
            anchors.right: parent.right
            anchors.rightMargin: 28
            anchors.bottom: ground.bottom
            anchors.bottomMargin: 16
            height: 22
            Component.onCompleted: value = points.progress
        }
    }
}
