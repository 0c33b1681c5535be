import QtQuick
import Game.Kit
import Game.Tabs

BottomPanelBotton {
    id: tab

    property string iconName
    property string text

    readonly property bool selected: currentState === BottomPanelBotton.Selected
    readonly property bool locked: currentState === BottomPanelBotton.Locked
    readonly property string note: locked ? lock : awaitsTime ? "• • •" : timeLeft

    icon: mark

    Item {
        id: body
        anchors.fill: parent

        Item {
            anchors.horizontalCenter: parent.horizontalCenter
            y: tab.note === "" ? 22 : 0
            width: 76
            height: 76

            Item {
                id: mark
                width: 76
                height: 76

                Rectangle {
                    visible: tab.selected
                    anchors.centerIn: parent
                    width: 104
                    height: 104
                    radius: width / 2
                    color: Theme.accent
                    border.width: 8
                    border.color: Theme.surface
                }

                Icon {
                    anchors.centerIn: parent
                    name: tab.locked ? "UI/lock" : tab.iconName
                    size: tab.selected ? 60 : 72
                    color: tab.selected ? Theme.textOnAccent : Theme.textSoft
                    opacity: tab.locked ? 0.6 : 1
                }

                Badge {
                    objectName: "bonusMark"
                    anchors.horizontalCenter: parent.left
                    // Keeps the first tab's badge on the screen, also while the icon is larger.
                    anchors.horizontalCenterOffset: Math.max(0, (width + parent.width - (tab.width - 12) / mark.scale) / 2)
                    y: -12
                    text: tab.hasBonus && !tab.locked ? "%" : ""
                    color: Theme.warning
                }

                Badge {
                    anchors.horizontalCenter: parent.right
                    y: -8
                    dot: tab.hasNews && !tab.locked
                }
            }
        }

        // When the page opens, or how long its content lasts.
        Rectangle {
            visible: tab.note !== ""
            anchors.horizontalCenter: parent.horizontalCenter
            y: 70
            width: Math.min(time.implicitWidth + 20, parent.width)
            height: 40
            radius: height / 2
            color: Theme.surfaceLow
            border.width: 2
            border.color: Theme.surface

            GameText {
                id: time
                anchors.centerIn: parent
                width: parent.width - 8
                text: tab.note
                size: Theme.textTiny
                bold: true
                color: Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
            }
        }

        GameText {
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 8
            width: parent.width
            text: tab.text
            size: Theme.textTiny
            bold: true
            color: tab.selected ? Theme.accentDeep : Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }

    PressArea {
        target: body
        label: Spoken.all([tab.text, tab.lock])
        harmless: true
        enabled: !tab.locked
        onClicked: tab.OpenPanel()

        Accessible.selectable: true
        Accessible.selected: tab.selected
    }
}
