import QtQuick
import Game.Core
import Game.Kit

// The progress of all pieces together, with a chest for each quarter of the bar.
Item {
    id: bar

    property real value: 0
    property var chests: []

    signal claimed(int chest)

    function explain(chest) {
        tip.middle = chest.x + chest.width / 2;
        tip.show(bar.chests[chest.index].rewards.map(reward => ({ icon: "GameResources/" + reward.icon, text: Numbers.times(reward.amount, Texts.languageId) })));
    }

    height: 180

    GameProgressBar {
        id: line
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.rightMargin: 60
        anchors.verticalCenter: parent.verticalCenter
        height: 48
        value: bar.value
        color: Theme.gold
        colorLight: Theme.goldLight
    }

    Repeater {
        model: bar.chests

        Item {
            id: chest
            required property var modelData
            required property int index
            readonly property real place: (index + 1) / bar.chests.length * line.width - width / 2

            objectName: "themeChest" + index
            x: Theme.rightToLeft ? bar.width - place - width : place
            y: (bar.height - height) / 2
            width: 130
            height: 130

            Rectangle {
                anchors.fill: parent
                radius: width / 2
                color: chest.modelData.claimable ? Theme.gold : Theme.surface
                border.width: 6
                border.color: chest.modelData.claimable ? Theme.surface : Theme.outline
            }

            Icon {
                anchors.centerIn: parent
                name: "GameResources/GIFT_BOX_PURPLE"
                size: 90
                opacity: chest.modelData.claimed ? 0.3 : 1
            }

            Icon {
                visible: chest.modelData.claimed
                anchors.centerIn: parent
                name: "UI/check"
                size: 72
                color: Theme.good
            }

            GameText {
                visible: !chest.modelData.claimed && !chest.modelData.claimable
                anchors.horizontalCenter: parent.horizontalCenter
                anchors.top: parent.bottom
                text: Numbers.percent((chest.index + 1) * 25, Texts.languageId)
                size: Theme.textTiny
                bold: true
                color: Theme.textSoft
            }

            PressArea {
                label: Spoken.all([Spoken.icon("GIFT_BOX"), Numbers.percent((chest.index + 1) * 25, Texts.languageId),
                    chest.modelData.claimable && Texts.tr("rewards_claim")])
                harmless: true
                onClicked: chest.modelData.claimable ? bar.claimed(chest.index) : bar.explain(chest)
            }
        }
    }

    RewardTip { // for a chest that isn't open yet
        id: tip
        objectName: "themeChestBubble"

        property real middle: 0

        x: Math.max(0, Math.min(bar.width - width, middle - width / 2))
        y: bar.height + 14
    }
}
