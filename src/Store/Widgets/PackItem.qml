import QtQuick
import Game.Kit
import Game.Store

PackItemUI {
    id: pack

    width: parent ? (parent.width - 2 * Theme.space) / 3 : 0
    height: ground.height

    PackGround {
        id: ground
        width: parent.width
        icon: pack.icon
        amount: pack.amount
        amountWithBonus: pack.amountWithBonus
        note: pack.bonusText

        PriceButton {
            item: pack
            anchors.fill: parent
        }
    }

    ShopBadge {
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.verticalCenter: parent.top
        width: Math.min(implicitWidth, parent.width - 24)
        text: pack.badge
    }

    Badge {
        x: parent.width / 2 + 24
        y: 40
        color: Theme.good
        text: pack.bonus ? "+" + pack.bonus + "%" : ""
    }
}
