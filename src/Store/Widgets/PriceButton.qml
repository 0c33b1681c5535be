import QtQuick
import Game.Kit
import Game.Store

// Buys a shop item, or claims it for an ad.
GameButton {
    required property ShopItemUI item

    objectName: "buy" + item.objectName
    kind: !item.isFree ? GameButton.Gold : item.claimable ? GameButton.Good : GameButton.Secondary
    opacity: 1 // always opaque, because it shows the time to wait
    text: !item.isFree ? item.price : item.waitText || Texts.tr("icon_video")
    about: Spoken.all([item.title, ...item.rewards.map(reward => reward.name || Spoken.amount(reward.icon, reward.amount))])
    iconName: item.isFree && item.waitText === "" ? "UI/video" : ""
    enabled: !item.isFree || item.claimable
    textSize: item.isFree ? Theme.textSmall : Theme.textBody
    padding: 16
    onClicked: item.buy()
}
