import QtQuick
import Game.Kit
import Game.Store

// Several things for one price, on a ground of its own colour.
ShopItemUI {
    id: bundle

    readonly property var grounds: [
        [Theme.accentLight, Theme.accent],
        [Theme.goodLight, Theme.good],
        ["#E8638F", "#B53567"]
    ]

    width: parent ? parent.width : 0
    height: 400

    SoftShadow {
        under: ground
    }

    ShadedRect {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusHuge
        light: bundle.grounds[bundle.look][0]
        shade: bundle.grounds[bundle.look][1]
    }

    GameText {
        id: title
        anchors.left: parent.left
        anchors.right: clock.visible ? clock.left : badge.visible ? badge.left : parent.right
        anchors.leftMargin: Theme.spaceLarge
        anchors.rightMargin: Theme.space
        y: Theme.space
        height: 80
        text: bundle.title
        size: Theme.textTitle
        bold: true
        color: Theme.textOnAccent
    }

    ShopBadge {
        id: badge
        anchors.right: parent.right
        anchors.rightMargin: Theme.spaceLarge
        anchors.verticalCenter: title.verticalCenter
        text: bundle.badge || (bundle.bonus ? "+" + bundle.bonus + "%" : "")
    }

    Row {
        id: clock
        visible: bundle.timeLeft !== ""
        anchors.right: badge.visible ? badge.left : parent.right
        anchors.rightMargin: badge.visible ? Theme.space : Theme.spaceLarge
        anchors.verticalCenter: title.verticalCenter
        spacing: 8

        Icon {
            name: "UI/clock"
            size: Theme.textSmall
            color: Theme.textOnAccent
            anchors.verticalCenter: parent.verticalCenter
        }

        GameText {
            text: bundle.timeLeft
            size: Theme.textSmall
            bold: true
            color: Theme.textOnAccent
        }
    }

    Row {
        id: rewards
        readonly property real tile: Math.min(176, (parent.width - 3 * Theme.spaceLarge - 248) / Math.max(1, bundle.rewards.length)
            - spacing)

        anchors.left: parent.left
        anchors.leftMargin: Theme.spaceLarge
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.spaceLarge
        spacing: 12

        Repeater {
            model: bundle.rewards

            Rectangle {
                required property var modelData

                width: rewards.tile
                height: 220
                radius: Theme.radiusMedium
                color: "#33FFFFFF"

                Icon {
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 14
                    name: parent.modelData.icon
                    size: Math.min(132, parent.width - 16)
                }

                GameText {
                    anchors.horizontalCenter: parent.horizontalCenter
                    anchors.bottom: parent.bottom
                    anchors.bottomMargin: 10
                    width: parent.width - 12
                    text: parent.modelData.amount ? Numbers.written(parent.modelData.amount, Texts.languageId) : "" // a theme is one
                    size: Theme.textBody
                    bold: true
                    color: Theme.textOnAccent
                    horizontalAlignment: Text.AlignHCenter
                }
            }
        }
    }

    PriceButton {
        id: buyButton
        item: bundle
        width: 248
        height: 132
        anchors.right: parent.right
        anchors.rightMargin: Theme.spaceLarge
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.spaceLarge
    }
}
