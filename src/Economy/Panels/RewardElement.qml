import QtQuick
import Game.Economy
import Game.Kit

RewardElement {
    id: reward

    container: card
    height: width * 1.16

    Item {
        id: card
        width: parent.width
        height: parent.height

        SoftShadow {
            under: ground
            opacity: 0.6
        }

        Rectangle {
            id: ground
            anchors.fill: parent
            radius: Theme.radiusLarge
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.surface }
                GradientStop { position: 1; color: Theme.accentPale }
            }
        }

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height * 0.1
            name: reward.resourceId ? "GameResources/" + reward.resourceId : ""
            size: Math.round(parent.width * 0.6)
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: parent.height * 0.06
            width: parent.width - 32
            text: Numbers.written(reward.amount, Texts.languageId)
            size: Math.round(reward.width * 0.24)
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        PressArea {
            label: Spoken.amount(reward.resourceId, Numbers.written(reward.amount, Texts.languageId))
            harmless: true
            onClicked: reward.showInfo()
        }
    }
}
