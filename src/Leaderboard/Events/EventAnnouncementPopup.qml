import QtQuick
import Game.Kit
import Game.Leaderboard

EventAnnouncementPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: popup.title
        spacing: Theme.spaceLarge

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "Trophies/gold"
            size: 260
        }

        GameText {
            width: parent.width
            text: Texts.tr("leaderboard_event_message")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        RewardRow {
            anchors.horizontalCenter: parent.horizontalCenter
            bundle: popup.bundle
        }

        GameText {
            width: parent.width
            text: popup.timer
            size: Theme.textSmall
            bold: true
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            objectName: "goToEvent"
            text: Texts.tr("leaderboard_news_open")
            harmless: true
            onClicked: popup.GoToEvent()
        }
    }
}
