import QtQuick
import Game.Kit
import Game.SeasonPass

// A card with the reward of a level: ready to collect, collected or locked.
BattlePassItem {
    id: item

    readonly property alias explains: tip.visible // it shows what is in the chest

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    function explain() {
        if (item.locked)
            wiggle.restart();
        if (item.rewards.length > 1)
            tip.show(item.rewards);
    }

    SoftShadow {
        under: card
        drop: 6
        visible: !item.claimed
    }

    Rectangle {
        id: card
        anchors.fill: parent
        radius: Theme.radiusMedium
        color: item.claimed ? Theme.surfaceLow : item.isPremium ? Theme.warningPale : Theme.surface
        border.width: item.canClaim ? 6 : item.isPremium ? 4 : 0
        border.color: item.canClaim ? Theme.good : item.claimed ? Theme.outline : Theme.gold
    }

    PressArea {
        target: face
        enabled: item.locked || item.rewards.length > 1
        harmless: true
        label: Spoken.all([...item.rewards.map(reward => Spoken.amount(reward.icon, reward.text)),
            item.locked && Spoken.icon("UI/lock")])
        onClicked: item.explain()
    }

    // --- The reward: centred, or next to the button that collects it ---
    Row {
        id: face
        readonly property bool isChest: item.rewards.length > 1

        x: item.canClaim ? (Theme.rightToLeft ? parent.width - width - 12 : 12) : (parent.width - width) / 2
        anchors.verticalCenter: parent.verticalCenter
        spacing: item.canClaim ? 0 : Theme.space
        opacity: item.claimed ? 0.45 : 1

        Item {
            width: 150
            height: item.canClaim && !face.isChest ? 176 : 150

            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                name: item.icon
                size: item.canClaim && !face.isChest ? 124 : 150
            }

            GameText {
                visible: item.canClaim
                anchors.horizontalCenter: parent.horizontalCenter
                anchors.bottom: parent.bottom
                text: item.amount
                size: Theme.textBody
                bold: true
            }

            Icon {
                visible: item.bringsAvatar
                anchors.right: parent.right
                anchors.bottom: parent.bottom
                name: "GameResources/PLAYER_AVATAR"
                size: 84
            }
        }

        GameText {
            visible: !item.canClaim && item.amount !== ""
            anchors.verticalCenter: parent.verticalCenter
            text: item.amount
            size: Theme.textTitle
            bold: true
        }

        Column { // the contents of a chest
            visible: face.isChest && !item.canClaim
            anchors.verticalCenter: parent.verticalCenter

            Repeater {
                model: face.isChest ? item.rewards : []

                Amount {
                    required property var modelData

                    anchors.left: parent?.left // on the right in Arabic
                    iconName: modelData.icon
                    text: modelData.text
                    size: 46
                    textSize: Theme.textSmall
                    spacing: 8
                }
            }
        }
    }

    GameButton {
        id: claim
        objectName: (item.isPremium ? "claimPremium" : "claimFree") + (item.index + 1)
        visible: item.canClaim
        enabled: !item.asked
        anchors.right: parent.right
        anchors.rightMargin: 16
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - 186
        height: 120
        padding: 12
        textSize: Theme.textBody
        kind: GameButton.Good
        text: Texts.tr("rewards_claim")
        harmless: true
        onClicked: item.ClaimReward()

        SequentialAnimation on scale {
            running: claim.visible && claim.enabled
            loops: 2

            NumberAnimation { to: 1.06; duration: Theme.motionSlow; easing.type: Easing.InOutQuad }
            NumberAnimation { to: 1; duration: Theme.motionSlow; easing.type: Easing.InOutQuad }
        }
    }

    // --- A mark if it is collected, or needs the premium row ---
    Rectangle {
        visible: item.claimed || item.locked
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: -8
        width: 68
        height: 68
        radius: 34
        color: item.claimed ? Theme.good : Theme.gold
        border.width: 5
        border.color: Theme.surface

        Icon {
            id: mark
            anchors.centerIn: parent
            name: item.claimed ? "UI/check" : "UI/lock"
            size: 38
            color: item.claimed ? Theme.textOnAccent : Theme.text
        }

        SequentialAnimation {
            id: wiggle

            NumberAnimation { target: mark; property: "rotation"; to: 16; duration: 70 }
            NumberAnimation { target: mark; property: "rotation"; to: -16; duration: 120 }
            NumberAnimation { target: mark; property: "rotation"; to: 10; duration: 100 }
            NumberAnimation { target: mark; property: "rotation"; to: 0; duration: 80 }
        }
    }

    RewardTip {
        id: tip
        objectName: "seasonBubble"
        anchors.centerIn: parent
    }
}
