import QtQuick
import Game.Calendar
import Game.Kit

DailyProgressRewardPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    function say(key) {
        return Texts.tr(key, Texts.languageId);
    }

    PopupFrame {
        id: popupFrame
        title: popup.say("daily_goal_complete")
        spacing: Theme.space

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: popup.icon !== "" ? "GameResources/" + popup.icon : ""
            size: 220
        }

        GameText {
            width: parent.width
            text: popup.amount
            size: Theme.textHeadline
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        GameButton {
            objectName: "doubleReward"
            visible: popup.canDouble
            enabled: !popup.busy
            width: parent.width
            kind: GameButton.Good
            iconName: "UI/video"
            text: popup.say("daily_goal_double")
            onClicked: popup.DoubleReward()
        }

        GameButton {
            objectName: "collectReward"
            enabled: !popup.busy
            width: parent.width
            kind: popup.canDouble ? GameButton.Secondary : GameButton.Good
            text: popup.say("rewards_claim")
            mayBeTappedOn: !popup.canDouble
            onClicked: popup.CollectReward()
        }
    }
}
