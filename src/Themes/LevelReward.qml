import QtQuick
import Game.Core
import Game.Kit
import Game.Themes

LevelRewardScreenController {
    id: screen

    anchors.fill: parent
    active: false
    visible: active

    PopUpLayer {}

    PopupFrame {
        title: Texts.tr("level_reward_title", Texts.languageId)
        spacing: Theme.spaceLarge
        onCloseClicked: screen.ClosePanel()

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: screen.icon !== "" ? "GameResources/" + screen.icon : ""
            size: 300
        }

        GameText {
            width: parent.width
            text: "x" + screen.amount
            size: Theme.textHeadline
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            text: Texts.tr("level_reward_message", Texts.languageId)
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            objectName: "getLevelReward"
            enabled: screen.canGet
            kind: GameButton.Good
            text: Texts.tr("rewards_claim", Texts.languageId)
            iconName: "UI/video"
            onClicked: screen.GetReward()
        }
    }
}
