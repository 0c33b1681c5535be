import QtQuick
import Game.Core
import Game.Kit
import Game.Store

OfferHeader {
    text: Texts.tr("shop_sale_title")

    HardCurrencySaleTimer {
        countdownIndicator: clock
        width: clock.width
        height: clock.height

        Countdown {
            id: clock
            defaultColor: Theme.text
        }
    }
}
