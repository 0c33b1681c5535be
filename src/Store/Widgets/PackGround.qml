import QtQuick
import Game.Kit

// The card of a gem pack, with its picture, the number of gems and room for a button at the bottom.
Item {
    id: pack

    property string icon
    property int amount: 0
    property int amountWithBonus: 0
    property string note // shown above the amount
    property color ground: Theme.surface
    default property alias content: foot.data

    width: parent ? (parent.width - 2 * Theme.space) / 3 : 0
    height: 460

    SoftShadow {
        under: card
    }

    Rectangle {
        id: card
        anchors.fill: parent
        radius: Theme.radiusLarge
        color: pack.ground
    }

    Icon {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 28
        name: pack.icon
        size: 170
    }

    GameText {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 200
        width: parent.width
        text: pack.note
        size: Theme.textTiny
        color: Theme.goodDeep
        horizontalAlignment: Text.AlignHCenter
    }

    Row { // For example "150 > 225"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 244
        height: 70
        spacing: 6

        GameText {
            visible: pack.amountWithBonus > 0
            text: Numbers.written(pack.amount, Texts.languageId)
            size: Theme.textSmall
            color: Theme.textSoft
            anchors.verticalCenter: parent.verticalCenter
        }

        Icon {
            visible: pack.amountWithBonus > 0
            name: "UI/next"
            size: 30
            color: Theme.textSoft
            anchors.verticalCenter: parent.verticalCenter
        }

        GameText {
            text: Numbers.written(pack.amountWithBonus || pack.amount, Texts.languageId)
            size: Theme.textButton
            bold: true
            anchors.verticalCenter: parent.verticalCenter
        }
    }

    Item {
        id: foot
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: 20
        height: 120
    }
}
