import QtQuick
import Game.Kit

// What the premium row brings in all levels together, and its price.
Item {
    id: offer

    property var total: [] // of {icon, amount}
    property string price

    signal opened

    height: 236

    SoftShadow {
        under: ground
    }

    ShadedRect {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusLarge
        light: "#FFF3D6"
        shade: "#FFE0A0"
    }

    Icon {
        id: crown
        anchors.left: parent.left
        anchors.leftMargin: Theme.spaceLarge
        anchors.verticalCenter: promise.verticalCenter
        name: "UI/crown"
        size: 60
        color: Theme.warningDeep
    }

    GameText {
        id: promise
        anchors.left: crown.right
        anchors.leftMargin: Theme.spaceSmall
        anchors.right: buy.left
        anchors.rightMargin: Theme.space
        y: 18
        height: 96
        text: Texts.tr("battle_pass_benefit_levels")
        bold: true
        wrapMode: Text.Wrap
        shrinks: true
        lineHeight: Theme.lineHeight(0.9)
    }

    Row {
        anchors.left: parent.left
        anchors.leftMargin: Theme.space
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 18
        spacing: 18

        Repeater {
            model: offer.total

            Amount {
                required property var modelData

                iconName: modelData.icon
                text: Numbers.written(modelData.amount, Texts.languageId)
                size: 62
                textSize: Theme.textSmall
                spacing: 6
            }
        }

        Icon {
            name: "GameResources/PLAYER_AVATAR"
            size: 62
        }
    }

    GameButton {
        id: buy
        objectName: "seasonPremium"
        anchors.right: parent.right
        anchors.rightMargin: Theme.space
        anchors.verticalCenter: parent.verticalCenter
        width: 264
        height: 140
        padding: 20
        kind: GameButton.Gold
        text: offer.price || Texts.tr("battle_pass_premium")
        about: Texts.tr("battle_pass_activate")
        harmless: true // it only shows what there is to buy
        onClicked: offer.opened()
    }
}
