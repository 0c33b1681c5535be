import QtQuick
import Game.Classic
import Game.Core
import Game.Economy
import Game.Kit
import Game.Tutorial

FTUETutorialController {
    id: game

    anchors.fill: parent
    screen: parts
    progressBar: bar
    firstLevelPopup: intro
    yellowLetterPopup: colour
    lesson: hintLesson
    endTutorialPopup: end

    ClassicScene {
        id: parts
        game: game
        canBeLost: false
        hasGemCounter: game.showsGems
        widgets: ["Classic/BoardPreviewWidget", "Tutorial/ProgressWidget", "Endless/EndlessStatisticsWidget",
            "Tutorial/EndWidget"]
        buttons: ["Classic/ContinueButton"]
        underBar: Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.spaceLarge

            LevelBar {
                id: bar
                width: game.showsGems ? 620 : 860
                height: 72
                anchors.verticalCenter: parent.verticalCenter
            }

            CurrencyCounter {
                visible: game.showsGems
                currencyId: "GEM"
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }

    FirstLevelPopup {
        id: intro
    }

    YellowLetterPopup {
        id: colour
    }

    HintLesson {
        id: hintLesson
    }

    SimplePopup {
        id: end
        anchors.fill: parent
        active: false
        frame: endFrame

        PopupFrame {
            id: endFrame
            title: Texts.tr("ftue_ready_title")
            closable: false
            spacing: Theme.spaceLarge

            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                name: "UI/calendar"
                size: 170
                color: Theme.accent
            }

            GameText {
                width: parent.width
                text: Texts.tr("ftue_ready_message")
                wrapMode: Text.Wrap
                horizontalAlignment: Text.AlignHCenter
            }

            actions: GameButton {
                objectName: "tutorialEnd"
                kind: GameButton.Good
                text: Texts.tr("continue")
                harmless: true
                onClicked: end.Hide()
            }
        }
    }
}
