import QtQuick
import Game.Calendar
import Game.Kit

DailyProgressHelpPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr(popup.complete ? "daily_goal_complete" : "daily_reward_title")
        closable: popup.canPlay
        spacing: Theme.space

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: popup.complete ? "UI/check" : "UI/missions"
            color: popup.complete ? Theme.good : Theme.accent
            size: 180
        }

        GameText {
            width: parent.width
            text: Texts.tr(popup.complete ? "completed" : "daily_reward_popup_description_ongoing")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        GameButton {
            objectName: popup.canPlay ? "playDailyGoal" : "great"
            width: parent.width
            text: Texts.tr(popup.canPlay ? "calendar_play" : "great")
            harmless: true
            onClicked: {
                popupFrame.closeClicked();
                popup.goOn();
            }
        }
    }
}
