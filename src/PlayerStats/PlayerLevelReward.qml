import QtQuick
import Game.Kit
import Game.PlayerStats

PlayerLevelRewardController {
    id: reward

    width: 250
    height: 290

    SoftShadow {
        under: card
    }

    Rectangle {
        id: card
        anchors.fill: parent
        radius: Theme.radiusLarge
        color: Theme.surface
    }

    Icon {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 34
        name: reward.sprite
        size: 150
    }

    GameText {
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 22
        text: Numbers.written(reward.amount, Texts.languageId)
        size: Theme.textTitle
        bold: true
    }
}
