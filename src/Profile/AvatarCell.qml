import QtQuick
import Game.Kit

// One avatar, which the player can wear, buy, collect or earn.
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
    readonly property string condition: avatar ? avatar.condition : ""
    readonly property bool hasButton: avatar && (avatar.waits || avatar.forSale)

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
            y: cell.condition !== "" || cell.hasButton ? 16 : (parent.height - height) / 2
            name: cell.avatar ? cell.avatar.picture : ""
            size: cell.condition !== "" || cell.hasButton ? 186 : 250
            opacity: cell.locked ? 0.45 : 1
        }

        Rectangle { // a lock, or a mark on the avatar in use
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
            anchors.bottomMargin: 8
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 28
            height: 184
            text: cell.condition
            size: Theme.textTiny
            wrapMode: Text.Wrap
            shrinks: true
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }

    PressArea {
        target: body
        enabled: cell.avatar && !cell.locked && !cell.avatar.waits
        harmless: true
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
        priceText: cell.avatar && cell.avatar.forSale ? Numbers.times(cell.avatar.price, Texts.languageId) : ""
        priceIcon: "GameResources/GEM"
        about: cell.name
        harmless: !!cell.avatar && cell.avatar.waits
        onClicked: cell.avatar.waits ? cell.claimed() : cell.bought()
    }
}
