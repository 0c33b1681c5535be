import QtQuick
import Game.Kit

// An item for exchange chips, and how often it can still be bought.
Item {
    id: item

    required property var modelData
    readonly property bool available: modelData.left > 0
    readonly property real spare: height - 420 // extra height, mostly for the picture; long names get the rest

    signal clicked

    height: 420

    function refuse() {
        shaking.restart();
    }

    Item {
        id: body
        width: parent.width
        height: parent.height

        SoftShadow {
            under: ground
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            radius: Theme.radiusLarge
            color: item.available ? Theme.surface : Theme.surfaceLow
        }

        Image {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 24
            width: Math.min(parent.width - 72, height)
            height: 150 + 0.65 * item.spare
            source: item.modelData.picture
            sourceSize: Qt.size(width * Theme.pixelScale, 0)
            fillMode: Image.PreserveAspectFit
            asynchronous: true
            opacity: item.available ? 1 : 0.4
        }

        // How often it can still be bought. The arrows distinguish this number from the amount below.
        Rectangle {
            visible: item.available && item.modelData.left > 1
            anchors.right: parent.right
            anchors.top: parent.top
            anchors.margins: 12
            width: stock.width + 28
            height: 52
            radius: height / 2
            color: Theme.accent

            Amount {
                id: stock
                anchors.centerIn: parent
                spacing: 4
                iconName: "UI/swap"
                text: Numbers.times(item.modelData.left, Texts.languageId)
                size: 36
                textSize: Theme.textTiny
                color: Theme.textOnAccent
            }
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 174 + 0.65 * item.spare
            width: parent.width - 24
            height: 68 + 0.35 * item.spare
            wrapMode: Text.Wrap
            shrinks: true
            lineHeight: Theme.lineHeight(0.85)
            text: item.modelData.title
            size: Theme.textSmall
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 234 + item.spare
            width: parent.width - 24
            height: 56
            text: item.modelData.caption
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        Rectangle {
            id: tag
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.bottom: parent.bottom
            anchors.margins: 20
            height: 96
            radius: Theme.radiusMedium
            color: item.available ? Theme.goldDeep : Theme.surfaceLowest

            ShadedRect {
                visible: item.available
                anchors.fill: parent
                anchors.bottomMargin: 8
                radius: parent.radius
                light: Theme.goldLight
                shade: Theme.gold
            }

            Amount {
                anchors.centerIn: parent
                spacing: 10
                iconName: item.available ? "GameResources/EXCHANGE_CHIP" : "UI/check"
                iconColor: Theme.textSoft
                text: !item.available ? "" : item.modelData.price || Texts.tr("shop_free")
                size: item.available ? 60 : 52
            }
        }
    }

    SequentialAnimation {
        id: shaking
        loops: 3
        NumberAnimation { target: body; property: "x"; to: 10; duration: 40 }
        NumberAnimation { target: body; property: "x"; to: -10; duration: 80 }
        NumberAnimation { target: body; property: "x"; to: 0; duration: 40 }
    }

    PressArea {
        target: body
        label: Spoken.all([item.modelData.title, item.modelData.caption, !item.available ? Spoken.icon("UI/lock")
            : item.modelData.price ? Spoken.amount("GameResources/EXCHANGE_CHIP", item.modelData.price)
            : Texts.tr("shop_free")])
        harmless: !item.available || !item.modelData.price
        price: tag
        onClicked: item.clicked()
    }
}
