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
            text: Texts.tr("lives") + " " + Numbers.gain(1, Texts.languageId)
            onClicked: popup.PurchaseWithRVAd()
        }

        GameButton {
            objectName: "livesPack"
            enabled: !popup.busy
            width: parent.width
            kind: GameButton.Gold
            text: Texts.tr("lives") + " " + Numbers.gain(popup.packLives, Texts.languageId)
            priceText: popup.packPrice
            priceIcon: popup.packCurrency === "" ? "" : "GameResources/" + popup.packCurrency
            onClicked: popup.PurchaseWithCurrency()
        }

        GameButton {
            visible: popup.hasRoulette
            width: parent.width
            kind: GameButton.Secondary
            text: Texts.tr("event_get_tokens_roulette")
            onClicked: popup.OpenRoulette()
        }
    }
}
