import QtQuick
import Game.Kit

// One badge: in colour with its name once it is collected, grey before that.
Item {
    id: cell

    property var badge
    property string name
    readonly property alias portrait: image
    readonly property alias claimButton: claim

    signal claimed
    signal asked // how to earn it

    readonly property bool waits: badge ? badge.waits : false
    readonly property bool owned: badge ? badge.claimed : false

    objectName: badge ? "badge-" + badge.name : ""
    height: 390

    Item {
        id: body
        anchors.fill: parent

        SoftShadow {
            under: ground
            visible: cell.owned || cell.waits
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            radius: Theme.radiusLarge
            color: cell.owned || cell.waits ? Theme.surface : Theme.surfaceLow
        }

        Icon {
            id: image
            anchors.horizontalCenter: parent.horizontalCenter
            y: cell.owned || cell.waits ? 30 : (parent.height - height) / 2
            name: cell.badge ? cell.badge.picture : ""
            size: 220
        }

        GameText {
            visible: cell.owned
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 18
            anchors.horizontalCenter: parent.horizontalCenter
            width: parent.width - 32
            height: 100
            text: cell.name
            size: Theme.textSmall
            bold: true
            wrapMode: Text.WordWrap
            shrinks: true
            horizontalAlignment: Text.AlignHCenter
        }

        Icon {
            visible: !cell.owned && !cell.waits
            anchors.right: parent.right
            anchors.top: parent.top
            anchors.margins: 22
            name: "UI/lock"
            size: 44
            color: Theme.textSoft
        }
    }

    PressArea {
        target: body
        enabled: cell.badge && !cell.owned && !cell.waits
        harmless: true
        label: cell.name
        onClicked: cell.asked()
    }

    GameButton {
        id: claim
        objectName: cell.objectName + "Claim"
        visible: cell.waits
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 20
        anchors.horizontalCenter: parent.horizontalCenter
        width: parent.width - 40
        height: 112
        padding: 16
        textSize: Theme.textSmall
        kind: GameButton.Good
        text: Texts.tr("level_up_claim")
        about: cell.name
        harmless: true
        onClicked: cell.claimed()
    }

    Badge {
        visible: cell.waits
        dot: true
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: 16
    }
}
