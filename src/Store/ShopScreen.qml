import QtQuick
import Game.Economy
import Game.Kit
import Game.Store

ShopPage {
    id: shop

    property bool canGoBack: false

    property bool exchanging: false

    signal backClicked

    onOpened: exchanging = false

    shopContainer: list
    scroll: flickable
    anchors.fill: parent

    MouseArea {
        anchors.fill: parent
    }

    Page {
        title: Texts.tr("tab_shop")
        canGoBack: shop.canGoBack
        onBackClicked: shop.backClicked()
        headerItems: BalanceCounter {
            currencyId: shop.exchanging ? "EXCHANGE_CHIP" : "GEM"
            enabled: false
        }

        Row {
            id: pages
            visible: exchange.items.length > 0
            x: Theme.pageMargin
            width: parent.width - 2 * Theme.pageMargin
            height: visible ? Theme.touch : 0

            TabButton {
                width: parent.width / 2
                height: parent.height
                text: Texts.tr("tab_shop")
                selected: !shop.exchanging
                onClicked: shop.exchanging = false
            }

            TabButton {
                objectName: "exchange"
                width: parent.width / 2
                height: parent.height
                text: Texts.tr("exchange_title")
                selected: shop.exchanging
                badge.dot: exchange.hasNews
                onClicked: shop.exchanging = true
            }
        }

        ExchangeStore {
            id: exchange
            active: shop.exchanging
            onNoted: message => toast.show(message, "UI/info")
            onChanged: if (items.length === 0) shop.exchanging = false // the exchange store was disabled
            anchors.fill: parent
            anchors.topMargin: pages.height + Theme.spaceSmall
        }

        Spinner {
            objectName: "shopLoading"
            anchors.centerIn: parent
            running: shop.loading && !shop.exchanging
        }

        Flickable {
            id: flickable
            objectName: "shopList"
            visible: !shop.exchanging
            anchors.fill: parent
            anchors.topMargin: pages.height
            contentHeight: list.height + 2 * Theme.spaceLarge
            boundsBehavior: Flickable.StopAtBounds
            clip: true

            LayoutMirroring.enabled: Theme.rightToLeft
            LayoutMirroring.childrenInherit: true

            Column {
                id: list
                x: Theme.pageMargin
                y: Theme.space
                width: parent.width - 2 * Theme.pageMargin
                spacing: Theme.spaceLarge
            }
        }
    }

    Toast {
        id: toast
    }
}
