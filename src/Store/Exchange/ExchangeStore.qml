import QtQuick
import Game.Core
import Game.Kit
import Game.Store

ExchangeStoreWindow {
    id: exchange

    readonly property var offered: items

    signal noted(string message)

    countdownIndicator: countdown
    onSoldOut: noted(Texts.tr("exchange_sold_out"))
    onNotEnoughChips: item => goods.itemAt(item).refuse()
    onPoolChanged: slide.restart()

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    Countdown {
        id: countdown
        anchors.horizontalCenter: parent.horizontalCenter
        y: Theme.spaceSmall
        size: Theme.textBody
    }

    Flickable {
        id: list
        anchors.top: countdown.bottom
        anchors.bottom: foot.top
        anchors.topMargin: Theme.space
        width: parent.width
        contentHeight: grid.height + Theme.space
        boundsBehavior: Flickable.StopAtBounds
        clip: true

        Grid {
            id: grid
            readonly property int rows: Math.ceil(exchange.offered.filter(item => !item.hidden).length / columns)

            x: Theme.pageMargin
            width: parent.width - 2 * Theme.pageMargin
            columns: 3
            columnSpacing: Theme.space
            rowSpacing: Theme.space

            Repeater {
                id: goods
                model: exchange.offered.length // only the length, so that buying an item doesn't recreate the cells

                ExchangeItem {
                    required property int index

                    modelData: exchange.offered[index] || exchange.offered[0]
                    objectName: "exchange" + index
                    visible: !modelData.hidden
                    width: (grid.width - 2 * Theme.space) / 3
                    // Higher cells on tall phones.
                    height: Math.max(420, Math.min(600, list.height / grid.rows - Theme.space))
                    onClicked: exchange.press(index)
                }
            }
        }
    }

    // The old items slide out, and the new ones slide in from the same side.
    SequentialAnimation {
        id: slide
        NumberAnimation { target: grid; property: "x"; to: -1.25 * exchange.width; duration: 200 }
        ScriptAction { script: exchange.changed() }
        NumberAnimation { target: grid; property: "x"; to: Theme.pageMargin; duration: 200 }
    }

    Item {
        id: foot
        anchors.bottom: parent.bottom
        width: parent.width
        height: Theme.buttonHeight + 2 * Theme.space

        GameButton {
            objectName: "exchangeRefresh"
            anchors.centerIn: parent
            width: parent.width - 2 * Theme.pageMargin
            kind: GameButton.Secondary
            iconName: "UI/reset"
            text: Texts.tr("exchange_refresh")
            priceIcon: exchange.refreshPrice ? "GameResources/GEM" : ""
            priceText: exchange.refreshPrice || ""
            harmless: true // it asks before it costs anything
            onClicked: {
                if (exchange.refreshPrice)
                    exchange.askToRefresh();
                else
                    exchange.noted(Texts.tr("exchange_no_refresh"));
            }
        }
    }
}
