import QtQuick
import Game.Classic
import Game.Kit
import Game.Levels
import Game.Themes

NormalModeProgressionPopup {
    id: popup

    anchors.fill: parent
    frame: popupFrame
    levelBar: bar

    PopupFrame {
        id: popupFrame
        title: popup.title
        spacing: Theme.spaceLarge

        PictureInPieces {
            width: parent.width
            height: 460
            picture: popup.world
            columns: popup.columns
            rows: popup.rows
            collected: popup.collected

            Counter {
                readonly property int total: popup.columns * popup.rows

                anchors.right: parent.right
                anchors.bottom: parent.bottom
                anchors.rightMargin: Theme.space
                visible: total > 1 // the world after the last has no pieces
                clickable: false
                iconName: "Themes/piece-world"
                text: Numbers.fraction(Math.min(popup.collected, total), total, Texts.languageId)
            }
        }

        GameText {
            width: parent.width
            text: popup.description
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        Column {
            visible: popup.goal !== ""
            width: parent.width
            spacing: Theme.space

            LevelBar {
                id: bar
                width: parent.width
            }

            GameText {
                width: parent.width
                text: popup.goal
                size: Theme.textSmall
                color: Theme.textSoft
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }
        }

        actions: GameButton {
            objectName: "startLevel"
            text: popup.levelText
            iconName: "UI/play"
            harmless: true
            onClicked: popupFrame.closeClicked()
        }
    }
}
