import QtQuick
import Game.Core
import Game.Kit
import Game.Themes

// One picture of the page: how much of it is collected and where to find the rest, or a button to use it as background.
Item {
    id: card

    property var theme
    // The colours of the rarities, but dark enough for white digits.
    readonly property var barColors: ({ common: "#3A8563", rare: "#2A6CC2", epic: "#7A45C8", legendary: "#C46A08",
        world: "#C93B59" })
    readonly property color frame: theme.selected ? Theme.accent : Theme.surface

    signal opened
    signal chosen // or deselected
    signal sought

    SoftShadow {
        under: ground
        drop: 8
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusLarge
        color: card.frame
    }

    PictureInPieces {
        id: picture
        anchors.fill: parent
        anchors.margins: 15 // keeps its corners within those of the card
        anchors.bottomMargin: foot.height
        ground: card.frame
        detail: 480
        picture: card.theme.id
        columns: card.theme.columns
        rows: card.theme.rows
        collected: card.theme.collected
        tempts: true

        PressArea {
            target: picture
            enabled: card.theme.unlocked
            label: Spoken.all([card.theme.name, Texts.tr("rarity_" + card.theme.rarity)])
            harmless: true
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

    Rectangle { // marks the chosen one
        visible: card.theme.selected
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: 24
        width: 84
        height: 84
        radius: 42
        color: Theme.good
        border.width: 6
        border.color: Theme.surface

        Icon {
            anchors.centerIn: parent
            name: "UI/check"
            size: 46
            color: Theme.textOnAccent
        }
    }

    // --- Its name and the actions ---
    Item {
        id: foot
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: Theme.space
        anchors.bottomMargin: 0
        height: card.theme.unlocked ? 196 : 258

        GameText {
            id: name
            y: 10
            width: parent.width
            text: card.theme.name
            size: Theme.textSmall
            bold: true
            color: card.theme.selected ? Theme.textOnAccent : Theme.text
            horizontalAlignment: Text.AlignHCenter
        }

        Icon {
            id: piece
            visible: bar.visible
            anchors.left: parent.left
            anchors.verticalCenter: bar.verticalCenter
            name: "Themes/piece-" + card.theme.rarity
        }

        GameProgressBar {
            id: bar
            visible: !card.theme.unlocked
            anchors.left: piece.right
            anchors.leftMargin: Theme.spaceTiny
            anchors.right: parent.right
            anchors.top: name.bottom
            anchors.topMargin: 10
            animated: false
            color: card.barColors[card.theme.rarity]
            value: card.theme.collected / card.theme.total
            text: Numbers.fraction(card.theme.collected, card.theme.total, Texts.languageId)
        }

        Item {
            id: choice
            readonly property string label: Texts.tr(!card.theme.unlocked ? card.theme.source
                : card.theme.selected ? "theme_deselect" : "theme_select")

            visible: label !== ""
            width: parent.width
            height: 120
            anchors.bottom: parent.bottom

            Rectangle {
                anchors.fill: parent
                anchors.topMargin: 6
                anchors.bottomMargin: 22
                radius: height / 2
                color: !card.theme.unlocked ? Theme.accentPale : card.theme.selected ? Theme.surface : Theme.accent
            }

            Row {
                anchors.centerIn: parent
                anchors.verticalCenterOffset: -8
                spacing: Theme.spaceTiny

                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(implicitWidth, choice.width - 2 * Theme.space - (arrow.visible ? arrow.width + parent.spacing : 0))
                    text: choice.label
                    size: card.theme.unlocked ? Theme.textBody : Theme.textSmall
                    bold: true
                    color: card.theme.unlocked && !card.theme.selected ? Theme.textOnAccent : Theme.accent
                }

                Icon {
                    id: arrow
                    visible: !card.theme.unlocked
                    anchors.verticalCenter: parent.verticalCenter
                    name: "UI/next"
                    size: 36
                    color: Theme.accent
                }
            }

            PressArea {
                objectName: (card.theme.unlocked ? "choose " : "find ") + card.theme.id
                target: choice
                label: Spoken.all([card.theme.name, choice.label])
                harmless: true
                onClicked: card.theme.unlocked ? card.chosen() : card.sought()
            }
        }
    }
}
