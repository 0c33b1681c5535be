import QtQuick
import Game.Kit
import Game.Store

// All badges of a wide offer, next to each other on its top edge.
Row {
    id: badges

    required property ShopItemUI item

    anchors.right: parent.right
    anchors.rightMargin: Theme.spaceLarge
    anchors.verticalCenter: parent.top
    anchors.verticalCenterOffset: Theme.spaceTiny
    spacing: Theme.spaceTiny

    Repeater {
        model: badges.item.badges

        ShopBadge {
            required property string modelData
            text: modelData
        }
    }

    ShopBadge {
        color: Theme.good
        textColor: Theme.textOnAccent
        text: badges.item.bonus ? Numbers.percentGain(badges.item.bonus, Texts.languageId) : ""
    }
}
