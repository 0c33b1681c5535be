import QtQuick
import Game.Economy
import Game.Kit

RemoveAdsPopup {
    id: popup

    anchors.fill: parent
    frame: popupFrame
    purchaseButton: buy

    PopupFrame {
        id: popupFrame
        title: Texts.tr("ceremony_title_REMOVE_ADS_TOKEN")

        Item {
            width: parent.width
            height: 400

            Rectangle {
                anchors.centerIn: parent
                width: 380
                height: 380
                radius: width / 2
                color: Theme.accentPale
            }

            Icon {
                anchors.centerIn: parent
                name: "GameResources/REMOVE_ADS_TOKEN"
                size: 280
            }
        }

        GameText {
            width: parent.width
            text: Texts.tr("remove_ads_offer")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            id: buy
            objectName: "buyNoAds"
            kind: GameButton.Gold
            text: popup.price
            about: popupFrame.title
        }
    }
}
