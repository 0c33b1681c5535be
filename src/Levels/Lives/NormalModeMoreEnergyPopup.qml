import QtQuick
import Game.Core
import Game.Kit
import Game.Levels

NormalModeMoreEnergyPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("more_energy_title")
        spacing: Theme.spaceLarge

        Item {
            width: parent.width
            height: 260

            Icon {
                anchors.centerIn: parent
                name: "GameResources/ENERGY"
                size: 260
            }
        }

        GameText {
            width: parent.width
            text: popup.timeToNextLife === "" ? Texts.tr("more_energy_message")
                : Texts.tr("more_energy_next").replace("%time%", popup.timeToNextLife)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Column {
            width: parent.width
            spacing: Theme.space
            enabled: !popup.busy

            GameButton {
                objectName: "livesForAd"
                visible: popup.offersAd
                width: parent.width
                kind: GameButton.Good
                iconName: "UI/video"
                text: Texts.fill(Texts.tr("more_energy_lives"), "count", 1)
                onClicked: popup.PurchaseWithRVAd()
            }

            GameButton {
                objectName: "livesForGems"
                width: parent.width
                kind: GameButton.Gold
                text: Texts.fill(Texts.tr("more_energy_lives"), "count", popup.lives)
                priceText: popup.price
                priceIcon: "GameResources/GEM"
                onClicked: popup.PurchaseWithCurrency()
            }
        }
    }
}
