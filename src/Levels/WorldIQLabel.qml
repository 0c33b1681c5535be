import QtQuick
import Game.Kit
import Game.Levels

WorldIQViewer {
    id: viewer

    implicitHeight: label.height

    Icon {
        id: bulb
        anchors.left: parent.left
        anchors.verticalCenter: parent.verticalCenter
        name: "UI/bulb"
        size: 40
        color: Theme.accent
    }

    GameText {
        id: label
        anchors.left: bulb.right
        anchors.leftMargin: Theme.spaceTiny
        anchors.right: parent.right
        text: Texts.tr("name_and_value")
            .replace("%name%", Texts.tr("levels_world_iq")).replace("%value%", viewer.iqText)
        size: Theme.textSmall
        color: Theme.textSoft
    }
}
