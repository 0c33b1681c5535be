import QtQuick
import Game.Kit

// Shows the balance of a reward's currency while the reward arrives.
Counter {
    property string resourceId
    property int balance: 0

    width: 234
    clickable: false
    iconName: "GameResources/" + resourceId
    text: Numbers.written(balance, Texts.languageId)
}
