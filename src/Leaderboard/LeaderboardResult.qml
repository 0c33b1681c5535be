import QtQuick
import Game.Kit
import Game.Leaderboard

LeaderboardResult {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("leaderboard_result_title")
        closable: false

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "Trophies/gold"
            size: 260
        }

        Column {
            width: parent.width
            spacing: Theme.spaceSmall

            Repeater {
                model: popup.places

                ListRow {
                    required property var modelData

                    width: parent.width
                    clickable: false
                    highlighted: true
                    iconName: modelData.icon
                    title: modelData.name

                    GameText {
                        text: "#" + Numbers.written(parent.parent.modelData.rank, Texts.languageId)
                        size: Theme.textTitle
                        bold: true
                        color: Theme.accent
                    }
                }
            }
        }

        RewardRow {
            visible: popup.rewards.length > 0
            anchors.horizontalCenter: parent.horizontalCenter
            bundle: popup.rewards
        }

        actions: GameButton {
            objectName: "collectResult"
            kind: GameButton.Good
            text: Texts.tr(popup.rewards.length > 0 ? "level_up_claim" : "continue")
            harmless: true
            onClicked: popup.CollectRewards()
        }
    }
}
