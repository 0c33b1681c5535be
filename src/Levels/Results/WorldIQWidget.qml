import QtQuick
import Game.Kit
import Game.Levels

WorldIQWidget {
    id: widget

    container: card
    width: parent ? parent.width : 0
    height: card.height

    Card {
        id: card
        width: parent.width
        height: 136
        padding: Theme.space

        Item {
            width: card.width - 2 * card.padding
            height: card.height - 2 * card.padding

            Icon {
                id: icon
                anchors.left: parent.left
                anchors.verticalCenter: parent.verticalCenter
                name: "UI/bulb"
                size: 72
                color: Theme.accent
            }

            GameText {
                anchors.left: icon.right
                anchors.leftMargin: Theme.space
                anchors.right: figures.left
                anchors.verticalCenter: parent.verticalCenter
                text: Texts.tr("levels_world_iq")
                bold: true
            }

            Row {
                id: figures
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                spacing: Theme.space

                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: widget.addedIQ
                    bold: true
                    color: Theme.good
                }

                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: widget.currentIQ
                    size: Theme.textTitle
                    bold: true
                    color: Theme.accentDeep
                }
            }
        }
    }
}
