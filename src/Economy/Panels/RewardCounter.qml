import QtQuick
import Game.Kit

// What the player has of one reward while it arrives.
Counter {
    property string resourceId
    property int balance: 0

    width: 234
    clickable: false
    iconName: "GameResources/" + resourceId
    text: Numbers.written(balance, Texts.languageId)
}
