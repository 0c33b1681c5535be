import QtQuick
import Game.Classic
import Game.Core
import Game.Kit

EndGamePurchaseController {
    id: offer

    anchors.fill: parent

    endGamePurchasePanel: popup
    topFrame: band
    wordPanel: found
    lettersTopContainer: letters
    letterLoseIcon: letters.loseIcon
    streakTopContainer: streak
    streakLoseIcon: streak.loseIcon
    videoAdButton: adButton
    hardCurrencyButton: gemButton

    ExtraTriesPopup {
        id: popup
        anchors.fill: parent
        active: false
        frame: popupFrame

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

                    OfferCounter {
                        id: letters
                        width: parent.width / (offer.hasStreak ? 2 : 1)
                        value: offer.lettersFound
                        rest: offer.totalLetters
                        label: Texts.tr("letters_found")
                        alerted: offer.alerted
                    }

                    OfferCounter {
                        id: streak
                        visible: offer.hasStreak
                        width: parent.width / 2
                        value: offer.streakCount
                        label: offer.streakMessage
                        alerted: offer.alerted
                    }
                }
            }

            WordPanel {
                id: found
                width: parent.width
                height: 130
                largestTile: 124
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
                    id: adButton
                    objectName: "extraTriesAd"
                    width: parent.width
                    kind: GameButton.Good
                    iconName: "UI/video"
                    text: offer.triesAdButtonInfo
                }

                GameButton {
                    id: gemButton
                    objectName: "extraTriesGems"
                    width: parent.width
                    kind: GameButton.Gold
                    text: offer.triesHCButtonInfo
                    priceText: offer.hcPrice
                    priceIcon: "GameResources/GEM"
                }

                GameButton {
                    objectName: "extraTriesDecline"
                    width: parent.width
                    kind: GameButton.Quiet
                    text: offer.refusal
                    onClicked: offer.Dismiss()
                }
            }
        }
    }
}
