import QtQuick

// A tab in a row of tabs, or in the bar at the bottom of the screen: an icon, a text or both.
Item {
    id: tab

    property string iconName
    property string text
    property bool selected: false
    property alias badge: badge

    signal clicked

    // All tabs in a row use the same text size, which fits the longest text. If that would be tiny, the texts wrap into
    // two lines, such as "5 Buchstaben".
    readonly property int sides: iconName !== "" ? 12 : 32
    readonly property int mostSize: iconName !== "" ? Theme.textTiny : Theme.textBody
    readonly property bool breaks: iconName === "" && leastOfRow("lineSize", mostSize) < Theme.textTiny
    readonly property real lineSize: mostSize * Math.min(1, (width - sides) / Math.max(1, wanted.advanceWidth))
    readonly property real fittingSize: !breaks ? lineSize
        : Math.min(Theme.textSmall, mostSize * (width - sides) / Math.max(1, longestWord.advanceWidth))
    readonly property real textSize: Math.max(Theme.textLeast, Math.floor(leastOfRow("fittingSize", mostSize)))
    // The width needed by the text, for shareOf().
    readonly property real need: wanted.advanceWidth + sides

    // The width of this tab when the tabs fill the row: the width of its text plus an equal part of the remaining
    // space.
    function shareOf(row) {
        if (!row) // the row is destroyed before its tabs
            return 0;
        let spare = row.width, tabs = 0;
        for (let i = 0; i < row.children.length; ++i) {
            const other = row.children[i].visible && row.children[i].need || 0;
            spare -= other;
            tabs += other > 0 ? 1 : 0;
        }
        return need + spare / Math.max(1, tabs);
    }

    function leastOfRow(name, most) {
        let least = Math.min(most, tab[name]);
        for (let i = 0; parent && i < parent.children.length; ++i)
            least = Math.min(least, parent.children[i][name] || least);
        return least;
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

    TextMetrics {
        id: longestWord
        font: wanted.font
        text: tab.text.split(/\s/).reduce((longest, word) => word.length > longest.length ? word : longest, "")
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
                text: tab.breaks ? tab.text.replace(/\s/, "\n") : tab.text
                size: tab.textSize
                lineHeight: Theme.lineHeight(0.9)
                bold: true
                color: tab.selected ? Theme.accent : Theme.textSoft
                horizontalAlignment: Text.AlignHCenter
                Accessible.ignored: true
            }
        }

        Badge {
            id: badge
            // On the corner of the icon, or above the end of the text.
            x: Math.min(parent.width - width, parent.width / 2 + (icon.visible ? 16 : label.contentWidth / 2 - 8))
            y: 8
        }
    }

    PressArea {
        target: body
        label: tab.text
        harmless: true
        onClicked: tab.clicked()

        Accessible.selectable: true
        Accessible.selected: tab.selected
    }
}
