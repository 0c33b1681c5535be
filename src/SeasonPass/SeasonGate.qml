import QtQuick
import Game.Kit

// Separates the reached milestones from the next one: shows how many points are missing, and sells the level.
Item {
    id: gate

    property int level // the next one
    property int pointsLeft
    property int price

    signal skipped

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusMedium
        color: Theme.accentPale
        border.width: 4
        border.color: Theme.accentLight
    }

    Column {
        anchors.left: parent.left
        anchors.leftMargin: Theme.spaceLarge
        anchors.right: skip.left
        anchors.rightMargin: Theme.space
        anchors.verticalCenter: parent.verticalCenter

        GameText {
            width: parent.width
            text: Texts.fill(Texts.tr("player_level"), "level", gate.level)
            bold: true
            color: Theme.accentDeep
        }

        GameText {
            width: parent.width
            // With enough points, the next won game raises the level.
            text: gate.pointsLeft > 0 ? Texts.fill(Texts.tr("battle_pass_to_go"), "points", gate.pointsLeft)
                : Texts.tr("battle_pass_more")
            size: Theme.textSmall
            color: Theme.accentDeep
        }
    }

    GameButton {
        id: skip
        objectName: "seasonSkip"
        anchors.right: parent.right
        anchors.rightMargin: Theme.spaceSmall
        anchors.verticalCenter: parent.verticalCenter
        width: 490
        height: 120
        padding: 24
        kind: GameButton.Gold
        textSize: Theme.textBody
        text: Texts.tr("calendar_unlock")
        priceIcon: "GameResources/GEM"
        priceText: Numbers.written(gate.price, Texts.languageId)
        about: Texts.fill(Texts.tr("player_level"), "level", gate.level)
        onClicked: gate.skipped()
    }
}
