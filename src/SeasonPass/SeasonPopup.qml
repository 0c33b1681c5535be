import QtQuick
import Game.Kit
import Game.SeasonPass

BattlePassPopup {
    id: popup

    anchors.fill: parent
    active: false
    frame: popupFrame

    PopupFrame {
        id: popupFrame
        title: Texts.tr("battle_pass_title")
        spacing: Theme.space

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: "GameResources/SEASON_PASS"
            size: 260
        }

        Repeater {
            model: [{ icon: "UI/gift", text: "battle_pass_benefit_levels" }, { icon: "UI/calendar", text: "battle_pass_benefit_days" }]

            Item {
                id: benefit
                required property var modelData

                width: parent.width
                height: 112

                Rectangle {
                    id: ground
                    anchors.left: parent.left
                    anchors.verticalCenter: parent.verticalCenter
                    width: 96
                    height: 96
                    radius: 48
                    color: Theme.accentPale

                    Icon {
                        anchors.centerIn: parent
                        name: benefit.modelData.icon
                        size: 56
                        color: Theme.accent
                    }
                }

                GameText {
                    anchors.left: ground.right
                    anchors.leftMargin: Theme.space
                    anchors.right: parent.right
                    height: parent.height
                    text: Texts.tr(benefit.modelData.text)
                    wrapMode: Text.Wrap
                    shrinks: true
                }
            }
        }

        GameText {
            width: parent.width
            text: Texts.tr("battle_pass_benefit_now")
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.space

            Repeater {
                model: popup.rewards

                Rectangle {
                    id: reward
                    required property var modelData

                    width: 240
                    height: 220
                    radius: Theme.radiusMedium
                    color: Theme.warningPale

                    Icon {
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: 18
                        name: reward.modelData.icon
                        size: 130
                    }

                    GameText {
                        anchors.horizontalCenter: parent.horizontalCenter
                        anchors.bottom: parent.bottom
                        anchors.bottomMargin: 10
                        text: reward.modelData.text
                        bold: true
                    }
                }
            }
        }

        actions: GameButton {
            objectName: "buySeasonPass"
            kind: GameButton.Gold
            text: popup.price
            about: popupFrame.title
            enabled: popup.canBuy
            onClicked: popup.buy()
        }
    }
}
