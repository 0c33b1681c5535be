import QtQuick
import Game.Kit

// Shown above the results of every won game; DefeatBanner is for lost ones.
Item {
    id: banner

    property string text: Texts.tr("end_game_victory")
    property real part: 1 // smaller on wide screens, to leave room for the results

    anchors.left: parent.left
    anchors.right: parent.right
    height: 280 * part
    visible: false
    onVisibleChanged: if (visible) entry.restart()

    Image {
        id: rays
        anchors.centerIn: crown
        width: 900 * banner.part
        height: width
        asynchronous: true
        source: Icons.source("UI/burst", Theme.gold)
        sourceSize: Qt.size(512, 512)
        opacity: 0.16
    }

    Icon {
        id: crown
        anchors.horizontalCenter: parent.horizontalCenter
        y: -12 * banner.part
        name: "UI/crown"
        size: 136 * banner.part
        color: Theme.gold
    }

    GameText {
        id: title
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.spaceSmall
        anchors.horizontalCenter: parent.horizontalCenter
        width: parent.width - 2 * Theme.pageMargin
        text: banner.text
        size: Math.round(108 * banner.part)
        bold: true
        color: Theme.accent
        horizontalAlignment: Text.AlignHCenter
    }

    ParallelAnimation {
        id: entry

        NumberAnimation { target: title; property: "scale"; from: 0.3; to: 1; duration: 450; easing.type: Easing.OutBack }
        NumberAnimation { target: crown; property: "scale"; from: 0; to: 1; duration: 600; easing.type: Easing.OutBack; easing.overshoot: 3 }
        NumberAnimation { target: crown; property: "rotation"; from: -40; to: 0; duration: 900; easing.type: Easing.OutElastic }
        NumberAnimation { target: rays; property: "rotation"; from: -60; to: 0; duration: 2400; easing.type: Easing.OutCubic }
        NumberAnimation { target: rays; property: "scale"; from: 0.2; to: 1; duration: 900; easing.type: Easing.OutCubic }
    }
}
