import QtQuick
import Game.Kit
import Game.Missions

MissionRewardPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: popup.rewardTitle
        closable: false

        Amount {
            anchors.horizontalCenter: parent.horizontalCenter
            below: true
            iconName: popup.icon
            text: Numbers.times(popup.amount, Texts.languageId)
            size: 260
            textSize: Theme.textHeadline
        }

        GameButton {
            objectName: "claimMissionReward"
            width: parent.width
            kind: GameButton.Good
            text: Texts.tr("rewards_claim")
            harmless: true
            onClicked: popup.ClaimReward()
        }
    }
}
