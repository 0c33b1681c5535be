import QtQuick
import Game.Kit

// One tab for each board. If they don't all fit, arrows hide the first ones and bring them back.
Item {
    id: tabs

    property var boards: [] // of {mode, name, icon, open}
    property int mode // of the selected tab
    property string timeLeft // of the selected board's event
    property int hidden: 0 // number of hidden tabs at the start

    readonly property bool scrolls: boards.length > 4
    readonly property int shown: scrolls ? 3 : boards.length

    signal selected(int mode)

    function reveal() {
        const place = boards.findIndex(each => each.mode === mode);
        hidden = !scrolls || place < 0 ? 0 : Math.max(place - shown + 1, Math.min(hidden, place));
    }

    height: timeLeft === "" ? 150 : 200
    onModeChanged: reveal()
    onScrollsChanged: reveal()

    IconButton {
        id: left
        objectName: "boardsBefore"
        visible: tabs.scrolls
        anchors.left: parent.left
        anchors.verticalCenter: row.verticalCenter
        flat: true
        enabled: tabs.hidden > 0
        iconName: "UI/back"
        label: Texts.tr("show_previous")
        onClicked: --tabs.hidden
    }

    Row {
        id: row
        anchors.left: tabs.scrolls ? left.right : parent.left
        anchors.right: tabs.scrolls ? right.left : parent.right

        Repeater {
            model: tabs.boards

            TabButton {
                required property var modelData
                required property int index

                objectName: "board" + modelData.mode
                visible: index >= tabs.hidden && index < tabs.hidden + tabs.shown
                width: shareOf(row)
                enabled: modelData.open
                iconName: modelData.icon
                text: modelData.name
                selected: tabs.mode === modelData.mode
                onClicked: tabs.selected(modelData.mode)

                Badge {
                    objectName: "eventTimer"
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: parent.height - 4
                    text: parent.selected ? tabs.timeLeft : ""
                    color: Theme.accent
                }
            }
        }
    }

    IconButton {
        id: right
        objectName: "boardsAfter"
        visible: tabs.scrolls
        anchors.right: parent.right
        anchors.verticalCenter: row.verticalCenter
        flat: true
        enabled: tabs.hidden < tabs.boards.length - tabs.shown
        iconName: "UI/next"
        label: Texts.tr("show_next")
        onClicked: ++tabs.hidden
    }
}
