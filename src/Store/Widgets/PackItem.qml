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
            about: Spoken.amount("GEM", pack.amountWithBonus || pack.amount)
            anchors.fill: parent
        }
    }

    Column {
        y: -30
        width: parent.width
        spacing: -4

        Repeater {
            model: pack.badges

            ShopBadge {
                required property string modelData

                x: (pack.width - width) / 2
                width: Math.min(implicitWidth, pack.width - 24)
                text: modelData
            }
        }
    }

    Badge {
        x: parent.width / 2 + 24
        y: pack.badges.length > 1 ? 140 : 40
        color: Theme.good
        text: pack.bonus ? Numbers.percentGain(pack.bonus, Texts.languageId) : ""
    }
}
