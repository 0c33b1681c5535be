import QtQuick
import Game.Kit
import Game.Tabs

BottomPanelBotton {
    id: tab

    property string iconName
    property string text

    readonly property bool selected: currentState === BottomPanelBotton.Selected
    readonly property bool unavailable: currentState === BottomPanelBotton.Unavailable
    readonly property bool locked: currentState === BottomPanelBotton.Locked
    readonly property bool closed: locked || unavailable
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
                    opacity: tab.unavailable ? 0.3 : tab.locked ? 0.6 : 1
                }

                Rectangle {
                    objectName: "unavailableMark"
                    visible: tab.unavailable
                    anchors.right: parent.right
                    anchors.bottom: parent.bottom
                    anchors.margins: -6
                    width: 44
                    height: width
                    radius: width / 2
                    color: Theme.textSoft
                    border.width: 4
                    border.color: Theme.surface

                    Icon {
                        anchors.centerIn: parent
                        name: "UI/minus"
                        size: 28
                        color: Theme.textOnAccent
                    }
                }

                Badge {
                    objectName: "bonusMark"
                    anchors.horizontalCenter: parent.left
                    // Keeps the first tab's badge on the screen, also while the icon is larger.
                    anchors.horizontalCenterOffset: Math.max(0, (width + parent.width - (tab.width - 12) / mark.scale) / 2)
                    y: -12
                    text: tab.hasBonus && !tab.closed ? "%" : ""
                    color: Theme.warning
                }

                Badge {
                    anchors.horizontalCenter: parent.right
                    y: -8
                    dot: tab.hasNews && !tab.closed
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
        label: Spoken.all([tab.text, tab.unavailable && Texts.tr("tab_unavailable"), tab.lock])
        harmless: true
        enabled: !tab.closed
        onClicked: tab.OpenPanel()

        Accessible.selectable: true
        Accessible.selected: tab.selected
    }
}
