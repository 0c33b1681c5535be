import QtQuick
import Game.Kit
import Game.PlayerStats

// Covers the button of an event that unlocks at a certain level.
UnlockButtonByLevel {
    id: lock

    readonly property string level: Texts.fill(Texts.tr("player_level"), "level", requiredLevel)

    anchors.fill: parent
    lockedIcon: icon

    Rectangle {
        anchors.fill: parent
        visible: lock.locked
        radius: Theme.radiusLarge
        color: Theme.surfaceLowest

        Item {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 26
            width: 56
            height: 56

            Icon {
                id: icon
                name: "UI/lock"
                size: 56
                color: Theme.textSoft
            }
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 14
            width: parent.width - 12
            text: lock.level
            size: 28
            bold: true
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }

        PressArea {
            objectName: "eventLock"
            label: lock.level
            harmless: true
            onClicked: lock.EnableMessagePanel()
        }
    }
}
