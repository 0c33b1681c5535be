import QtQuick
import Game.Kit

// One avatar to wear, to buy, to collect or to earn.
Item {
    id: cell

    property var avatar
    property string name
    readonly property alias portrait: face

    signal chosen
    signal bought
    signal claimed

    readonly property bool locked: avatar ? avatar.locked : true
    readonly property bool selected: avatar ? avatar.selected : false
    readonly property bool hasFoot: avatar && (avatar.waits || avatar.forSale || avatar.condition !== "")

    objectName: avatar ? "avatar" + avatar.id : ""
    height: 390

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: ground
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            radius: Theme.radiusLarge
            color: cell.selected ? Theme.accentPale : cell.locked ? Theme.surfaceLow : Theme.surface
            border.width: cell.selected ? 8 : 0
            border.color: Theme.accent
        }

        Icon {
            id: face
            anchors.horizontalCenter: parent.horizontalCenter
            y: cell.hasFoot ? 24 : (parent.height - height) / 2
            name: cell.avatar ? cell.avatar.picture : ""
            size: cell.hasFoot ? 210 : 250
            opacity: cell.locked ? 0.45 : 1
        }

        Rectangle { // a lock, or that it is worn
            visible: cell.locked || cell.selected
            x: Theme.rightToLeft ? 14 : parent.width - width - 14
            y: 14
            width: 60
            height: 60
            radius: 30
            color: cell.selected ? Theme.accent : Theme.textSoft

            Icon {
                anchors.centerIn: parent
                name: cell.selected ? "UI/check" : "UI/lock"
                size: 36
                color: Theme.textOnAccent
            }
        }

        GameText {
            visible: text !== ""
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 14
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 36
            height: 130
            text: cell.avatar ? cell.avatar.condition : ""
            size: 32
            wrapMode: Text.Wrap
            shrinks: true
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }

    PressArea {
        target: body
        enabled: cell.avatar && !cell.locked && !cell.avatar.waits
        label: cell.name

        Accessible.selectable: true
        Accessible.selected: cell.selected
        onClicked: cell.chosen()
    }

    GameButton {
        objectName: cell.objectName + (cell.avatar && cell.avatar.waits ? "Claim" : "Buy")
        visible: cell.avatar && (cell.avatar.waits || cell.avatar.forSale)
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 20
        anchors.horizontalCenter: parent.horizontalCenter
        width: parent.width - 40
        height: 112
        padding: 16
        textSize: Theme.textSmall
        kind: cell.avatar && cell.avatar.waits ? GameButton.Good : GameButton.Primary
        text: cell.avatar && cell.avatar.waits ? Texts.tr("level_up_claim") : ""
        priceText: cell.avatar && cell.avatar.forSale ? "x" + cell.avatar.price : ""
        priceIcon: "GameResources/GEM"
        about: cell.name
        mayBeTappedOn: !!cell.avatar && cell.avatar.waits
        onClicked: cell.avatar.waits ? cell.claimed() : cell.bought()
    }
}
