import QtQuick
import Game.Kit
import Game.Store

ThemePackItemUI {
    id: pack

    width: parent ? parent.width : 0
    height: 430

    SoftShadow {
        under: ground
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusHuge
        color: Theme.accentPale
    }

    Icon {
        id: picture
        anchors.left: parent.left
        anchors.top: parent.top
        anchors.margins: Theme.spaceLarge
        name: "Themes/piece-legendary"
        size: 160
    }

    Column {
        anchors.left: picture.right
        anchors.right: parent.right
        anchors.margins: Theme.space
        anchors.rightMargin: Theme.spaceLarge
        anchors.verticalCenter: picture.verticalCenter
        spacing: 8

        GameText {
            width: parent.width
            text: pack.title
            size: Theme.textButton
            bold: true
        }

        GameText {
            width: parent.width
            text: Texts.tr("shop_theme_pack_description")
            size: Theme.textSmall
            color: Theme.textSoft
            wrapMode: Text.Wrap
        }
    }

    Row {
        id: row
        readonly property real room: width - 2 * spacing

        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: Theme.space
        anchors.bottomMargin: Theme.spaceLarge
        spacing: Theme.spaceSmall

        GameButton {
            objectName: "themePieceForAd"
            width: 0.26 * row.room
            kind: pack.adReady ? GameButton.Good : GameButton.Secondary
            opacity: 1 // always opaque, because it shows the time to wait
            about: Spoken.icon("THEME_SHARD_TOKEN")
            enabled: pack.adReady && !pack.busy
            iconName: pack.adReady ? "UI/video" : "UI/clock"
            text: pack.adReady ? "x1" : pack.adWait
            textSize: Theme.textBody
            padding: 20
            onClicked: pack.GetThemePieceWithAds()
        }

        Repeater {
            // Shares of the width; not `pack.packs`, which is replaced whenever the number of tokens changes.
            model: [0.34, 0.4]

            GameButton {
                required property real modelData
                required property int index
                readonly property var offer: pack.packs[index]

                objectName: "themePieces" + offer.draws
                width: modelData * row.room
                kind: GameButton.Gold
                about: Spoken.icon("THEME_SHARD_TOKEN")
                enabled: !pack.busy
                text: Numbers.times(offer.pieces, Texts.languageId)
                textSize: Theme.textBody
                padding: 4 // balances of hundreds of tokens need the room
                priceIcon: "GameResources/" + offer.currency
                priceText: offer.price
                onClicked: pack.buyPack(index)
            }
        }
    }
}
