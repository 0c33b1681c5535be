import QtQuick
import Game.Kit
import Game.PlayerStats

UnlockButtonByLevel {
    id: lock

    default property alias content: holder.data

    lockedIcon: icon

    implicitWidth: holder.childrenRect.width
    implicitHeight: holder.childrenRect.height

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    Item {
        id: holder
        anchors.fill: parent
        visible: !lock.locked
    }

    Item {
        id: label
        anchors.fill: parent
        visible: lock.locked

        Rectangle {
            anchors.fill: parent
            radius: Math.min(Theme.radiusLarge, height / 2)
            color: Theme.surfaceLowest
        }

        Row {
            anchors.centerIn: parent
            spacing: Theme.spaceSmall

            Item {
                width: 56
                height: 56
                anchors.verticalCenter: parent.verticalCenter

                Icon {
                    id: icon
                    name: "UI/lock"
                    size: 56
                    color: Theme.textSoft
                }
            }

            GameText {
                width: Math.min(implicitWidth, lock.width - 130)
                anchors.verticalCenter: parent.verticalCenter
                text: Texts.tr("level", Texts.languageId) + " " + lock.requiredLevel
                bold: true
                color: Theme.textSoft
            }
        }

        PressArea {
            target: label
            label: Texts.tr("level", Texts.languageId) + " " + lock.requiredLevel
            onClicked: lock.EnableMessagePanel()
        }
    }
}
