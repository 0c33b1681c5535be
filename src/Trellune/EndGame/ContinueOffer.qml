import QtQuick
import Game.EventGames
import Game.Kit

// Offered at the end of a lost level: more swaps for a payment, or losing a life.
EndGamePurchaseController {
    id: offer

    property int lettersFound
    property int totalLetters
    readonly property color ink: alerted ? Theme.alert : Theme.textOnAccent

    anchors.fill: parent
    active: false
    frame: popupFrame
    topFrame: band
    loseIcons: [letters.loseIcon, life.loseIcon]

    component Figure: Column {
        property alias value: number.text
        property alias label: words.text
        readonly property alias loseIcon: cross

        anchors.verticalCenter: parent.verticalCenter
        width: parent.width / 2

        GameText {
            id: number
            width: parent.width
            size: Theme.textHeadline
            bold: true
            color: offer.ink
            horizontalAlignment: Text.AlignHCenter

            Rectangle {
                id: cross
                objectName: "loseIcon"
                visible: false
                x: (parent.width + parent.contentWidth) / 2 + 10
                anchors.verticalCenter: parent.verticalCenter
                width: 64
                height: 64
                radius: 32
                color: offer.ink

                Icon {
                    anchors.centerIn: parent
                    name: "UI/cross"
                    size: 46
                    color: Theme.textOnAccent
                }
            }
        }

        GameText {
            id: words
            width: parent.width
            size: Theme.textSmall
            color: offer.ink
            horizontalAlignment: Text.AlignHCenter
        }
    }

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
                anchors.fill: parent

                Figure {
                    id: letters
                    value: Numbers.fraction(offer.lettersFound, offer.totalLetters, Texts.languageId)
                    label: Texts.tr("letters_found")
                }

                Figure {
                    id: life
                    value: Numbers.gain(-1, Texts.languageId)
                    label: Texts.tr("lives")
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
