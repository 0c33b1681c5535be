import QtQuick
import Game.Kit
import Game.Store

ExchangeStoreRefreshPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("exchange_refresh")

        GameText {
            width: parent.width
            text: Texts.tr("exchange_refresh_question")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            text: Texts.tr("name_and_value")
                .replace("%name%", Texts.tr("exchange_refreshes_left"))
                .replace("%value%", popup.refreshesLeft)
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            objectName: "buyRefresh"
            kind: GameButton.Gold
            about: popupFrame.title
            priceIcon: "GameResources/GEM"
            priceText: popup.price
            onClicked: popup.buy()
        }
    }
}
