import QtQuick
import Game.Kit
import Game.SeasonPass

// A card with what a level brings: to collect, collected or still locked.
BattlePassItem {
    id: item

    readonly property alias explains: tip.visible // what is in the chest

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
        border.width: item.isPremium ? 4 : 0
        border.color: item.claimed ? Theme.outline : Theme.gold
    }

    PressArea {
        target: face
        enabled: item.locked || item.rewards.length > 1
        label: Spoken.all([...item.rewards.map(reward => Spoken.amount(reward.icon, reward.text)),
            item.locked && Spoken.icon("UI/lock")])
        onClicked: item.explain()
    }

    Item {
        id: face
        anchors.left: parent.left
        anchors.leftMargin: 20
        width: 150
        height: parent.height
        opacity: item.claimed ? 0.5 : 1

        Icon {
            id: picture
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.verticalCenter: parent.verticalCenter
            anchors.verticalCenterOffset: item.amount === "" ? 0 : -24
            name: item.icon
            size: item.amount === "" ? 150 : 120
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.top: picture.bottom
            text: item.amount
            size: Theme.textSmall
            bold: true
        }

        Icon {
            visible: item.bringsAvatar
            anchors.right: parent.right
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 8
            name: "GameResources/PLAYER_AVATAR"
            size: 84
        }
    }

    // --- What can be done with it ---
    Item {
        anchors.left: face.right
        anchors.leftMargin: 8
        anchors.right: parent.right
        anchors.rightMargin: 16
        height: parent.height

        GameButton {
            id: claim
            objectName: (item.isPremium ? "claimPremium" : "claimFree") + (item.index + 1)
            visible: item.canClaim
            enabled: !item.asked
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            height: 112
            padding: 12
            textSize: Theme.textSmall
            kind: GameButton.Good
            text: Texts.tr("rewards_claim")
            mayBeTappedOn: true
            onClicked: item.ClaimReward()

            SequentialAnimation on scale {
                running: claim.visible && claim.enabled
                loops: 2

                NumberAnimation { to: 1.06; duration: Theme.motionSlow; easing.type: Easing.InOutQuad }
                NumberAnimation { to: 1; duration: Theme.motionSlow; easing.type: Easing.InOutQuad }
            }
        }

        Rectangle {
            visible: item.claimed
            anchors.centerIn: parent
            width: 84
            height: 84
            radius: 42
            color: Theme.good

            Icon {
                anchors.centerIn: parent
                name: "UI/check"
                size: 52
                color: Theme.textOnAccent
            }
        }

        Icon {
            id: lock
            visible: item.locked
            anchors.centerIn: parent
            name: "UI/lock"
            size: 72
            color: Theme.warningDeep

            SequentialAnimation {
                id: wiggle

                NumberAnimation { target: lock; property: "rotation"; to: 16; duration: 70 }
                NumberAnimation { target: lock; property: "rotation"; to: -16; duration: 120 }
                NumberAnimation { target: lock; property: "rotation"; to: 10; duration: 100 }
                NumberAnimation { target: lock; property: "rotation"; to: 0; duration: 80 }
            }
        }
    }

    RewardTip {
        id: tip
        objectName: "seasonBubble"
        anchors.centerIn: parent
    }
}
