import QtQuick
import Game.Kit
import Game.Store

// A single item with a short description, such as the removal of ads.
ShopItemUI {
    id: special

    width: parent ? parent.width : 0
    height: Math.max(260, texts.height + 2 * Theme.spaceLarge)

    SoftShadow {
        under: ground
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusHuge
        color: Theme.surface
    }

    Icon {
        id: picture
        anchors.left: parent.left
        anchors.leftMargin: Theme.spaceLarge
        anchors.verticalCenter: parent.verticalCenter
        name: special.icon
        size: 180
    }

    Column {
        id: texts
        anchors.left: picture.right
        anchors.right: buyButton.left
        anchors.leftMargin: Theme.space
        anchors.rightMargin: Theme.space
        anchors.verticalCenter: parent.verticalCenter
        spacing: 8

        GameText {
            width: parent.width
            text: special.title
            size: Theme.textButton
            bold: true
        }

        GameText {
            width: parent.width
            text: special.description
            size: Theme.textSmall
            color: Theme.textSoft
            wrapMode: Text.Wrap
        }
    }

    PriceButton {
        id: buyButton
        item: special
        width: 268
        height: 132
        anchors.right: parent.right
        anchors.rightMargin: Theme.spaceLarge
        anchors.verticalCenter: parent.verticalCenter
    }

    ShopBadges {
        item: special
    }
}
