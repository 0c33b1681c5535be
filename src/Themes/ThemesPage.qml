import QtQuick
import Game.Core
import Game.Economy
import Game.Kit
import Game.Shell
import Game.Themes

ThemeShardingController {
    id: panel

    anchors.fill: parent

    Page {
        title: Texts.tr("tab_themes")
        canGoBack: false
        headerItems: BalanceCounter {}

        Card {
            id: goal
            z: 1 // the contents of a chest are shown over the pictures
            x: Theme.pageMargin
            width: parent.width - 2 * Theme.pageMargin
            height: 280

            GameText {
                width: parent.width
                text: Texts.tr("theme_chests")
                size: Theme.textSmall
                color: Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
            }

            ChestBar {
                y: 36
                width: parent.width
                value: panel.progress
                chests: panel.chests
                onClaimed: chest => panel.claim(chest)
            }
        }

        ListView {
            id: filters
            anchors.top: goal.bottom
            anchors.topMargin: Theme.space
            width: parent.width
            height: Theme.touch
            leftMargin: Theme.pageMargin
            rightMargin: Theme.pageMargin
            orientation: ListView.Horizontal
            model: panel.filters
            delegate: TabButton {
                required property string modelData
                required property int index

                objectName: "filter" + index
                width: name.implicitWidth + 72
                text: Texts.tr(modelData)
                selected: panel.filter === index
                onClicked: {
                    panel.OnSort(index);
                    grid.positionViewAtBeginning();
                }

                GameText {
                    id: name
                    visible: false
                    text: parent.text
                    bold: true
                }
            }
        }

        GridView {
            id: grid
            readonly property var list: panel.themes

            anchors.top: filters.bottom
            anchors.topMargin: Theme.spaceSmall
            anchors.bottom: parent.bottom
            anchors.left: parent.left
            anchors.right: parent.right
            anchors.leftMargin: Theme.pageMargin - Theme.spaceSmall
            anchors.rightMargin: anchors.leftMargin
            clip: true
            cellWidth: width / 2
            cellHeight: 820
            model: list.length // keeps the position in the list when a picture is chosen
            delegate: Item {
                id: cell
                required property int index

                width: grid.cellWidth
                height: grid.cellHeight

                Loader {
                    anchors.fill: parent
                    anchors.margins: Theme.spaceSmall
                    asynchronous: true // scrolling creates several at once
                    sourceComponent: ThemeCard {
                        theme: grid.list[cell.index] || grid.none
                        onOpened: panel.preview(theme.id)
                        onSought: panel.findPieces(theme.id)
                        onChosen: theme.selected ? panel.deselect() : panel.select(theme.id)
                    }
                }
            }

            readonly property var none: ({ id: "", name: "", source: "", rarity: "common", columns: 1, rows: 1, collected: 0, total: 1,
                unlocked: false, selected: false, isNew: false })
        }
    }

    // --- One picture in full ---
    Loader {
        anchors.fill: parent
        active: panel.previewed !== ""
        sourceComponent: PictureInPieces {
            readonly property var theme: panel.themes.find(each => each.id === panel.previewed)

            ground: Theme.background
            picture: theme.id
            columns: theme.columns
            rows: theme.rows
            collected: theme.collected

            Particles {
                anchors.fill: parent
                effect: BackgroundPicture.particleEffect(parent.picture)
            }

            PopUpLayer {
                onBackPressed: panel.preview("")
            }

            MouseArea {
                anchors.fill: parent
                onClicked: panel.preview("")
            }

            SafeArea {
                IconButton {
                    anchors.right: parent.right
                    anchors.margins: Theme.pageMargin
                    anchors.top: parent.top
                    iconName: "UI/close"
                    onClicked: panel.preview("")
                }
            }
        }
    }
}
