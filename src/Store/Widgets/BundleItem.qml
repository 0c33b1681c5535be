import QtQuick
import Game.Kit
import Game.Store

// Several rewards for one price, below a picture.
ShopItemUI {
    id: bundle

    // A picture in assets/Art/Shop/Bundles, and the icon in front of it. Bundles without their own look alternate.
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
        // Wider, because it has a name below.
        readonly property real picture: bundle.rewards.some(reward => reward.theme) ? 260 : 0
        readonly property real tile: Math.min(180, (bundle.width - buyButton.width - 2 * Theme.spaceLarge - picture)
            / Math.max(1, bundle.rewards.length - (picture > 0 ? 1 : 0)))

        anchors.left: parent.left
        anchors.leftMargin: Theme.space
        anchors.top: art.bottom
        anchors.topMargin: 20

        Repeater {
            model: bundle.rewards

            Item {
                id: reward
                required property var modelData
                readonly property bool isPicture: !!modelData.theme

                objectName: isPicture ? bundle.objectName + "Picture" : ""
                width: isPicture ? rewards.picture : rewards.tile
                height: 172

                Icon {
                    visible: !reward.isPicture
                    anchors.horizontalCenter: parent.horizontalCenter
                    name: reward.modelData.icon || ""
                    size: Math.min(112, parent.width - 12)
                }

                Image {
                    visible: reward.isPicture
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: Math.min(112, parent.width - 12)
                    height: 108
                    source: reward.modelData.picture || ""
                    sourceSize.width: width * Theme.pixelScale
                    fillMode: Image.PreserveAspectCrop
                    asynchronous: true
                }

                GameText {
                    y: reward.isPicture ? 106 : 112
                    width: parent.width
                    height: reward.isPicture ? 80 : 60 // names can have two lines
                    text: reward.isPicture ? reward.modelData.name
                        : Numbers.written(reward.modelData.amount, Texts.languageId)
                    size: reward.isPicture ? Theme.textSmall : Theme.textBody
                    bold: true
                    wrapMode: Text.WordWrap
                    shrinks: reward.isPicture
                    lineHeight: Theme.lineHeight(0.85)
                    horizontalAlignment: Text.AlignHCenter
                }

                PressArea {
                    enabled: reward.isPicture
                    target: reward
                    label: reward.modelData.name || ""
                    harmless: true
                    onClicked: bundle.showPicture(reward.modelData.theme)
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
