import QtQuick
import Game.Calendar
import Game.Kit

DailyProgressRewardPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        closeButton.harmless: !popup.canDouble // otherwise it gives up the double reward
        title: Texts.tr("daily_goal_complete")
        spacing: Theme.space

        Amount {
            anchors.horizontalCenter: parent.horizontalCenter
            below: true
            spacing: parent.spacing
            iconName: popup.icon !== "" ? "GameResources/" + popup.icon : ""
            text: popup.amount
            size: 220
            textSize: Theme.textHeadline
        }

        GameButton {
            objectName: "doubleReward"
            visible: popup.canDouble
            enabled: !popup.busy
            width: parent.width
            kind: GameButton.Good
            iconName: "UI/video"
            text: Texts.tr("daily_goal_double")
            onClicked: popup.DoubleReward()
        }

        GameButton {
            objectName: "collectReward"
            enabled: !popup.busy
            width: parent.width
            kind: popup.canDouble ? GameButton.Secondary : GameButton.Good
            text: Texts.tr("rewards_claim")
            harmless: !popup.canDouble
            onClicked: popup.CollectReward()
        }
    }
}
