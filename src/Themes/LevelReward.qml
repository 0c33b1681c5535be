import QtQuick
import Game.Core
import Game.Kit
import Game.Themes

LevelRewardScreenController {
    id: screen

    readonly property Item wayOut: frame.wayOut

    anchors.fill: parent
    active: false
    visible: active

    PopUpLayer {}

    PopupFrame {
        id: frame
        closeButton.harmless: false // declines the reward
        title: Texts.tr("level_reward_title")
        spacing: Theme.spaceLarge
        onCloseClicked: screen.ClosePanel()

        Amount {
            anchors.horizontalCenter: parent.horizontalCenter
            below: true
            spacing: parent.spacing
            iconName: screen.icon !== "" ? "GameResources/" + screen.icon : ""
            text: Numbers.times(screen.amount, Texts.languageId)
            size: 300
            textSize: Theme.textHeadline
        }

        GameText {
            width: parent.width
            text: Texts.tr("level_reward_message")
            color: Theme.textSoft
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            objectName: "getLevelReward"
            enabled: screen.canGet
            kind: GameButton.Good
            text: Texts.tr("rewards_claim")
            iconName: "UI/video"
            onClicked: screen.GetReward()
        }
    }
}
