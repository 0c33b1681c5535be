import QtQuick
import Game.Kit
import Game.Store

// Several things for one price, under a picture of their own.
ShopItemUI {
    id: bundle

    // A picture of assets/Art/Shop/Bundles, and the icon before it. Plain bundles take turns.
    readonly property var plainLooks: [
        ["Amethyst", "GameResources/GEM_L"],
        ["Gold", "GameResources/GEM_XXL"],
        ["Lagoon", "GameResources/GEM_XL"]
    ]
    readonly property var ownLooks: ({
            BUNDLE_VQ: ["Lagoon", "Games/seltrane"],
            BUNDLE_QZ: ["Amethyst", "Games/trellune"],
            valentine_pack: ["Valentine", "Offers/valentine"],
            stpatrick_pack: ["Clover", "Offers/clover"],
            easter_pack: ["Easter", "Offers/easter"],
            dragon_boat_pack: ["DragonBoat", "Offers/dragon-boat"],
            event_pack: ["Winter", "Offers/winter"]
        })
    readonly property var pictures: type === "" ? ["", ""] // not set up yet
        : ownLooks[objectName] || ownLooks[type] || plainLooks[look % plainLooks.length]

    width: parent ? parent.width : 0
    height: art.height + 210

    SoftShadow {
        under: ground
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusHuge
        color: Theme.surface
    }

    Image {
        id: art
        width: parent.width
        height: Math.round(width / 4)
        source: bundle.pictures[0] ? "qrc:/assets/Art/Shop/Bundles/" + bundle.pictures[0] + ".svg" : ""
        sourceSize: Qt.size(width * Theme.pixelScale, height * Theme.pixelScale)
        mirror: Theme.rightToLeft
        asynchronous: true
    }

    Icon {
        id: emblem
        anchors.left: parent.left
        anchors.leftMargin: Theme.spaceLarge
        anchors.verticalCenter: art.verticalCenter
        name: bundle.pictures[1]
        size: 190
    }

    Column {
        anchors.left: emblem.right
        anchors.leftMargin: Theme.space
        anchors.verticalCenter: art.verticalCenter
        anchors.verticalCenterOffset: -10
        width: parent.width * 0.5
        spacing: Theme.spaceTiny

        GameText {
            width: parent.width
            height: 84
            text: bundle.title
            size: Theme.textTitle
            bold: true
        }

        Rectangle {
            visible: bundle.timeLeft !== ""
            anchors.left: parent.left
            width: clock.width + 36
            height: 56
            radius: height / 2
            color: Theme.surface

            Amount {
                id: clock
                anchors.centerIn: parent
                spacing: 8
                iconName: "UI/clock"
                text: bundle.timeLeft
                size: Theme.textSmall
                textSize: Theme.textSmall
            }
        }
    }

    ShopBadges {
        item: bundle
    }

    Row {
        id: rewards
        readonly property real tile: Math.min(160, (bundle.width - buyButton.width - 2 * Theme.spaceLarge)
            / Math.max(1, bundle.rewards.length))

        anchors.left: parent.left
        anchors.leftMargin: Theme.space
        anchors.top: art.bottom
        anchors.topMargin: 20

        Repeater {
            model: bundle.rewards

            Column {
                required property var modelData

                width: rewards.tile

                Icon {
                    anchors.horizontalCenter: parent.horizontalCenter
                    name: parent.modelData.icon
                    size: Math.min(112, parent.width - 12)
                }

                GameText {
                    width: parent.width
                    height: 60
                    text: parent.modelData.amount ? Numbers.written(parent.modelData.amount, Texts.languageId)
                        : Texts.tr("reward_name_theme", Texts.languageId)
                    size: parent.modelData.amount ? Theme.textBody : Theme.textSmall
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                }
            }
        }
    }

    PriceButton {
        id: buyButton
        item: bundle
        width: 248
        height: 132
        anchors.right: parent.right
        anchors.rightMargin: Theme.spaceLarge
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.spaceLarge
    }
}
