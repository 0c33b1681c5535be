import QtQuick
import Game.Kit
import Game.Trellune

MoreLivesPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("trellune_more_lives")

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "GameResources/EVENT_TOKEN_QZ"
            size: 260
        }

        GameText {
            width: parent.width
            visible: popup.timeToNext !== ""
            text: Texts.tr("trellune_next_life").replace("%time%", popup.timeToNext)
            horizontalAlignment: Text.AlignHCenter
            color: Theme.textSoft
        }

        GameButton {
            objectName: "livesAd"
            visible: popup.hasAds
            enabled: !popup.busy
            width: parent.width
            kind: GameButton.Good
            iconName: "UI/video"
            text: Texts.fillGain(Texts.tr("trellune_lives_gain"), "count", 1)
            onClicked: popup.PurchaseWithRVAd()
        }

        GameButton {
            objectName: "livesPack"
            enabled: !popup.busy
            width: parent.width
            kind: GameButton.Gold
            text: Texts.fillGain(Texts.tr("trellune_lives_gain"), "count", popup.packLives)
            priceText: popup.packPrice
            priceIcon: popup.packCurrency === "" ? "" : "GameResources/" + popup.packCurrency
            onClicked: popup.PurchaseWithCurrency()
        }

        GameButton {
            visible: popup.hasRoulette
            width: parent.width
            kind: GameButton.Secondary
            text: Texts.tr("event_get_tokens_roulette")
            harmless: true
            onClicked: popup.OpenRoulette()
        }
    }
}
