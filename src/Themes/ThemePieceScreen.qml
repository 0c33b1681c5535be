import QtQuick
import Game.Core
import Game.Kit
import Game.PlayerStats
import Game.Themes

ThemePieceScreenController {
    id: screen

    anchors.fill: parent
    active: false
    visible: active
    picture: puzzle
    piece: flying

    onPieceLanded: collectParticleEffect.playOver(flying, 1)
    onThemeSelected: collectParticleEffect.playOver(screen, 1.5)

    PopUpLayer {
        onBackPressed: if (screen.canGoOn) screen.OnClickedNextButton()
    }

    Rectangle {
        anchors.fill: parent
        color: Theme.background
    }

    MouseArea {
        anchors.fill: parent
    }

    SafeArea {
        GameText {
            id: title
            x: Theme.pageMargin
            y: Theme.spaceHuge
            width: parent.width - 2 * Theme.pageMargin
            text: Texts.fill(Texts.tr(screen.complete ? "theme_complete" : "theme_piece_found"), "count", screen.found)
            size: Theme.textHeadline
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        PictureInPieces {
            id: puzzle
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.top: title.bottom
            anchors.topMargin: Theme.spaceLarge
            height: buttons.y - y - Theme.spaceHuge
            width: Math.min(parent.width - 2 * Theme.spaceHuge, height * 0.6)
            ground: Theme.background
            picture: screen.theme
            columns: screen.columns
            rows: screen.rows
            collected: screen.collected
        }

        Column {
            id: buttons
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: Theme.spaceLarge
            width: 640
            spacing: Theme.spaceSmall
            opacity: screen.canGoOn ? 1 : 0

            Behavior on opacity {
                NumberAnimation { duration: Theme.motion }
            }

            GameButton {
                objectName: "selectTheme"
                width: parent.width
                enabled: screen.complete && !screen.chosen
                opacity: screen.complete ? 1 : 0
                text: Texts.tr(screen.chosen ? "theme_selected" : "theme_select")
                iconName: screen.chosen ? "UI/check" : ""
                harmless: true
                onClicked: screen.OnClickedSelectTheme()
            }

            GameButton {
                objectName: "themePieceNext"
                width: parent.width
                enabled: screen.canGoOn
                kind: GameButton.Good
                text: Texts.tr("continue")
                harmless: true
                onClicked: screen.OnClickedNextButton()
            }
        }
    }

    Confetti {
        anchors.fill: parent
        running: screen.complete && screen.canGoOn
    }

    Icon {
        id: flying
        name: "Themes/piece-" + screen.rarity
        size: 220
    }

    Particles {
        id: collectParticleEffect

        function playOver(item: Item, zoom: real) {
            x = item.x + (item.width - width) / 2;
            y = item.y + (item.height - height) / 2;
            scale = zoom;
            play();
        }

        width: 720
        height: 720
        effect: "burst"
    }
}
