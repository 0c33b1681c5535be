import QtQuick
import Game.Core
import Game.Kit
import Game.Themes

// One picture of the page: how much of it is there, and the way to put it behind the game.
Item {
    id: card

    property var theme
    // As the pieces of each rarity, but dark enough for white figures.
    readonly property var barColors: ({ common: "#3A8563", rare: "#2A6CC2", epic: "#7A45C8", legendary: "#C46A08",
        world: "#C93B59" })

    signal opened
    signal chosen // or put away again

    Rectangle {
        anchors.fill: parent
        radius: Theme.radiusLarge + 10
        color: card.theme.selected ? Theme.accent : Theme.surface
    }

    PictureInPieces {
        id: picture
        anchors.fill: parent
        anchors.margins: 10
        anchors.bottomMargin: 110
        ground: card.theme.selected ? Theme.accent : Theme.surface
        detail: 480
        picture: card.theme.id
        columns: card.theme.columns
        rows: card.theme.rows
        collected: card.theme.collected

        PressArea {
            target: picture
            enabled: card.theme.unlocked
            label: Texts.tr("rarity_" + card.theme.rarity)
            onClicked: card.opened()
        }
    }

    Icon {
        anchors.left: parent.left
        anchors.top: parent.top
        anchors.margins: 20
        name: "Themes/badge-" + card.theme.rarity
        size: 84
    }

    Badge {
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: 20
        dot: card.theme.isNew
    }

    GameProgressBar {
        id: bar
        visible: !card.theme.unlocked
        anchors.left: piece.right
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.leftMargin: Theme.spaceTiny
        anchors.rightMargin: Theme.space
        anchors.bottomMargin: 28
        animated: false
        color: card.barColors[card.theme.rarity]
        value: card.theme.collected / card.theme.total
        text: Numbers.fraction(card.theme.collected, card.theme.total, Texts.languageId)
    }

    Icon {
        id: piece
        visible: bar.visible
        anchors.left: parent.left
        anchors.leftMargin: Theme.space
        anchors.verticalCenter: bar.verticalCenter
        name: "Themes/piece-" + card.theme.rarity
    }

    Item {
        id: choice
        visible: card.theme.unlocked
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        height: 110

        GameText {
            anchors.centerIn: parent
            width: Math.min(implicitWidth, parent.width - 2 * Theme.space)
            text: Texts.tr(card.theme.selected ? "theme_deselect" : "theme_select")
            bold: true
            color: card.theme.selected ? Theme.textOnAccent : Theme.accent
        }

        PressArea {
            objectName: "choose " + card.theme.id
            target: choice
            label: Texts.tr(card.theme.selected ? "theme_deselect" : "theme_select")
            onClicked: card.chosen()
        }
    }
}
