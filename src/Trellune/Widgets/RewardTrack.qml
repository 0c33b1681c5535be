import QtQuick
import Game.Kit
import Game.Trellune

VisualRewardController {
    id: track

    implicitWidth: 420
    implicitHeight: 120

    Rectangle {
        anchors.fill: bar
        anchors.margins: -10
        radius: height / 2
        color: Theme.surface
    }

    GameProgressBar {
        id: bar
        anchors.left: parent.left
        anchors.right: gift.right
        anchors.rightMargin: gift.width / 2
        anchors.verticalCenter: parent.verticalCenter
        height: 60
        animated: false
        value: track.progress
        text: Numbers.fraction(track.points, track.target, Texts.languageId)
        textScale: track.labelScale
        color: Theme.warning
    }

    Icon {
        id: gift
        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        name: track.iconName === "" ? "" : "GameResources/" + track.iconName
        size: 120
    }

    PressArea {
        target: gift
        label: Texts.tr("reward")
        harmless: true
        onClicked: track.OpenHelpPopup()
    }
}
