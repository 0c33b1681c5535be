import QtQuick
import Game.Classic as Classic
import Game.EventGames
import Game.Kit

// Offered at the end of a lost level: more swaps for a payment, or losing a life.
EndGamePurchaseController {
    id: offer

    property int lettersFound
    property int totalLetters

    anchors.fill: parent
    active: false
    frame: popupFrame
    topFrame: band
    loseIcons: [letters.loseIcon, life.loseIcon]

    PopupFrame {
        id: popupFrame
        title: offer.title
        spacing: Theme.spaceLarge
        closeButton.harmless: false // the second press gives the game up

        Rectangle {
            id: band
            width: parent.width
            height: 216
            radius: Theme.radiusLarge
            color: Theme.text

            Row {
                anchors.centerIn: parent
                width: parent.width
                height: 200

                Classic.OfferCounter {
                    id: letters
                    width: parent.width / 2
                    value: offer.lettersFound
                    rest: "/" + offer.totalLetters
                    label: Texts.tr("letters_found")
                    alerted: offer.alerted
                }

                Classic.OfferCounter {
                    id: life
                    width: parent.width / 2
                    value: Numbers.gain(-1, Texts.languageId)
                    label: Texts.tr("lives")
                    alerted: offer.alerted
                }
            }
        }

        GameText {
            width: parent.width
            text: offer.message
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Column {
            width: parent.width
            spacing: Theme.space

            GameButton {
                objectName: "continueAd"
                visible: offer.adReward !== ""
                enabled: offer.adReady
                width: parent.width
                kind: GameButton.Good
                iconName: "UI/video"
                text: offer.adReward
                onClicked: offer.PayWithRVAds()
            }

            GameButton {
                objectName: "continueCurrency"
                visible: offer.currencyReward !== ""
                enabled: offer.canPay
                width: parent.width
                kind: GameButton.Gold
                text: offer.currencyReward
                priceText: offer.currencyPrice
                priceIcon: offer.currencyId === "" ? "" : "GameResources/" + offer.currencyId
                onClicked: offer.PayWithGems()
            }

            GameButton {
                objectName: "continueDecline"
                width: parent.width
                kind: GameButton.Quiet
                text: offer.refusal
                onClicked: offer.Dismiss()
            }
        }
    }
}
