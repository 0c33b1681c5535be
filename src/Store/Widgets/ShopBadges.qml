import QtQuick
import Game.Kit
import Game.Store

// All that makes a wide offer stand out, side by side on its upper edge.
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
