import QtQuick
import Game.Core
import Game.Kit
import Game.Store

ShopPage {
    id: shop

    property bool canGoBack: false

    signal backClicked

    shopContainer: list
    scroll: flickable
    anchors.fill: parent

    MouseArea {
        anchors.fill: parent
    }

    Page {
        title: Texts.tr("tab_shop", Texts.languageId)
        canGoBack: shop.canGoBack
        onBackClicked: shop.backClicked()
        headerItems: CurrencyCounter {
            currencyId: "GEM"
            enabled: false
        }

        Flickable {
            id: flickable
            anchors.fill: parent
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
}
