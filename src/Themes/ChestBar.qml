import QtQuick
import Game.Core
import Game.Kit

// What all pieces together bring: a chest for each quarter of the bar.
Item {
    id: bar

    property real value: 0
    property var chests: []

    signal claimed(int chest)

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
        colorLight: "#FFD666"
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
                text: (chest.index + 1) * 25 + "%"
                size: Theme.textTiny
                bold: true
                color: Theme.textSoft
            }

            PressArea {
                enabled: chest.modelData.claimable
                label: Texts.tr("rewards_claim", Texts.languageId)
                onClicked: bar.claimed(chest.index)
            }
        }
    }
}
