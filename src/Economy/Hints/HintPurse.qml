import QtQuick
import Game.Economy
import Game.Kit

// How many gems the player has, for the bar of a board whose hints cost some.
CurrencyHandler {
    objectName: "boardGems"
    currencyId: "GEM"
    width: gems.width + 2 * Theme.space
    height: 72

    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: Theme.surface
    }

    Amount {
        id: gems
        anchors.centerIn: parent
        spacing: Theme.spaceTiny
        iconName: "GameResources/GEM"
        text: Numbers.written(parent.balance, Texts.languageId)
        size: 48
        textSize: Theme.textSmall
    }
}
