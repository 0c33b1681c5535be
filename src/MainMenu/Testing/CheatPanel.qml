import QtQuick
import Game.Kit
import Game.MainMenu

CheatPanel {
    id: cheats

    anchors.fill: parent

    Rectangle {
        objectName: "cheatHandle"
        anchors.right: parent.right
        anchors.rightMargin: -20
        y: parent.height * 0.62
        width: 84
        height: 120
        radius: 20
        color: Theme.text
        opacity: 0.5

        Icon {
            anchors.centerIn: parent
            anchors.horizontalCenterOffset: -8
            name: "UI/bulb"
            size: 48
            color: Theme.gold
        }

        PressArea {
            label: "Testers' panel"
            onClicked: panel.visible = true
        }
    }

    PopupFrame {
        id: panel
        visible: false
        title: "Testers"
        onCloseClicked: visible = false

        Repeater {
            model: cheats.entries

            ListRow {
                id: row
                required property var modelData
                required property int index

                width: parent.width
                title: modelData.name
                highlighted: modelData.on === true
                iconName: modelData.on === undefined ? "UI/play" : modelData.on ? "UI/check" : "UI/minus"
                onClicked: cheats.run(index)
            }
        }
    }
}
