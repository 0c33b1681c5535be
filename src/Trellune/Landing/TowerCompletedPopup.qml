import QtQuick
import Game.Kit
import Game.Leaderboard
import Game.Trellune

TowerCompletedPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("trellune_tower_completed")
        closable: false
        spacing: Theme.spaceLarge

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: popup.iconName === "" ? "" : "GameResources/" + popup.iconName
            size: 320
        }

        RewardRow {
            anchors.horizontalCenter: parent.horizontalCenter
            bundle: popup.bundle
        }

        actions: Column {
            spacing: Theme.space

            GameButton {
                objectName: "collectTower"
                kind: GameButton.Good
                width: parent.width
                text: Texts.tr("level_up_claim")
                harmless: true
                onClicked: popup.GiveReward()
            }

            GameButton {
                width: parent.width
                kind: GameButton.Secondary
                iconName: "UI/share"
                text: Texts.tr("share")
                harmless: true
                onClicked: popup.ShareTowerCompleted()
            }
        }
    }
}
