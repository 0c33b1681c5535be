import QtQuick
import Game.Kit

// Shows the balance of a reward's currency while the reward arrives.
Counter {
    property string resourceId
    property int balance: 0

    width: resourceId === "GEM" ? 290 : 230 // gems reach seven digits
    clickable: false
    iconName: "GameResources/" + resourceId
    text: Numbers.written(balance, Texts.languageId)
}
