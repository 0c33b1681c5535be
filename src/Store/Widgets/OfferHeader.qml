import QtQuick
import Game.Kit

// A golden header above the gem packs that announces a special offer.
Item {
    id: header

    property alias text: label.text
    default property alias content: end.data

    width: parent ? parent.width : 0
    height: 132

    ShadedRect {
        anchors.fill: parent
        radius: height / 2
        light: Theme.goldLight
        shade: Theme.gold
    }

    Icon {
        id: gems
        anchors.left: parent.left
        anchors.leftMargin: Theme.space
        anchors.verticalCenter: parent.verticalCenter
        name: "GameResources/GEM_M"
        size: 108
    }

    GameText {
        id: label
        anchors.left: gems.right
        anchors.right: end.left
        anchors.margins: Theme.space
        anchors.verticalCenter: parent.verticalCenter
        height: parent.height - 16
        size: Theme.textBody
        bold: true
        wrapMode: Text.Wrap
        shrinks: true
    }

    Row {
        id: end
        anchors.right: parent.right
        anchors.rightMargin: Theme.spaceLarge
        anchors.verticalCenter: parent.verticalCenter
    }
}
