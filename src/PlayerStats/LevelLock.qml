import QtQuick
import Game.Kit
import Game.PlayerStats

UnlockButtonByLevel {
    id: lock

    default property alias content: holder.data
    property string name // name of the locked feature
    readonly property string level: Texts.fill(Texts.tr("required_player_level"), "level", requiredLevel)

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

            Column {
                anchors.verticalCenter: parent.verticalCenter

                GameText {
                    anchors.left: parent.left
                    visible: text !== ""
                    width: Math.min(implicitWidth, lock.width - 130)
                    text: lock.name
                    bold: true
                    color: Theme.textSoft
                }

                GameText {
                    anchors.left: parent.left
                    width: Math.min(implicitWidth, lock.width - 130)
                    text: lock.level
                    size: lock.name === "" ? Theme.textBody : Theme.textSmall
                    bold: lock.name === ""
                    color: Theme.textSoft
                }
            }
        }

        PressArea {
            target: label
            label: Spoken.all([lock.name, lock.level])
            harmless: true
            onClicked: lock.EnableMessagePanel()
        }
    }
}
