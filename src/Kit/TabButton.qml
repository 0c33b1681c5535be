import QtQuick

// One choice of a row of tabs or of the bar at the bottom of the screen: an icon, a text or both.
Item {
    id: tab

    property string iconName
    property string text
    property bool selected: false
    property alias badge: badge

    signal clicked

    // All tabs of a row write in one size, which fits the longest word.
    readonly property int sides: iconName !== "" ? 12 : 32
    readonly property int mostSize: iconName !== "" ? 32 : Theme.textBody
    readonly property real fittingSize: mostSize * Math.min(1, (width - sides) / Math.max(1, wanted.advanceWidth))
    readonly property real textSize: {
        let size = fittingSize;
        for (let i = 0; parent && i < parent.children.length; ++i)
            size = Math.min(size, parent.children[i].fittingSize || size);
        return Math.floor(Math.max(size, 22));
    }

    implicitWidth: 200
    implicitHeight: iconName !== "" && text !== "" ? 150 : Theme.touch
    opacity: enabled ? 1 : 0.4

    TextMetrics {
        id: wanted
        font.family: label.font.family
        font.bold: true
        font.pixelSize: tab.mostSize
        text: tab.text
    }

    Item {
        id: body
        anchors.fill: parent

        Rectangle {
            anchors.fill: parent
            anchors.margins: 6
            radius: Theme.radiusMedium
            color: tab.selected ? Theme.accentPale : "transparent"
        }

        Column {
            anchors.centerIn: parent
            spacing: 4

            Icon {
                id: icon
                visible: tab.iconName !== ""
                name: tab.iconName
                size: 68
                color: label.color
                anchors.horizontalCenter: parent.horizontalCenter
            }

            GameText {
                id: label
                visible: text !== ""
                width: tab.width - tab.sides
                text: tab.text
                size: tab.textSize
                bold: true
                color: tab.selected ? Theme.accent : Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
                Accessible.ignored: true
            }
        }

        Badge {
            id: badge
            x: parent.width / 2 + 16
            y: 8
        }
    }

    PressArea {
        target: body
        label: tab.text
        onClicked: tab.clicked()

        Accessible.selectable: true
        Accessible.selected: tab.selected
    }
}
