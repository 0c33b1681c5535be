import QtQuick

// A row of a list: an icon, a title and a smaller text below it. Children are placed at its end.
Item {
    id: row

    property string iconName
    property color iconColor: Theme.accent
    property string title
    property string subtitle
    property bool wraps: false // whether a long subtitle wraps and makes the row higher
    property bool arrow: false
    property bool highlighted: false
    property bool clickable: true
    default property alias trailing: end.data

    signal clicked

    LayoutMirroring.enabled: Theme.rightToLeft
    LayoutMirroring.childrenInherit: true

    implicitWidth: 900
    implicitHeight: wraps ? Math.max(144, words.height + 24) : 144
    opacity: enabled ? 1 : 0.45

    Rectangle {
        anchors.fill: parent
        radius: Theme.radiusMedium
        color: row.highlighted ? Theme.accentPale : area.pressed ? Theme.surfaceLow : Theme.surface
    }

    // Behind the items at the end of the row, so that a button there gets its own taps.
    PressArea {
        id: area
        enabled: row.clickable
        target: null
        label: Spoken.all([row.title, row.subtitle])
        harmless: true // a row only leads to another screen
        onClicked: row.clicked()
    }

    Icon {
        id: icon
        anchors.left: parent.left
        anchors.leftMargin: 32
        anchors.verticalCenter: parent.verticalCenter
        visible: row.iconName !== ""
        name: row.iconName
        size: 72
        color: row.iconColor
    }

    Column {
        id: words
        anchors.left: icon.visible ? icon.right : parent.left
        anchors.leftMargin: 32
        anchors.right: end.left
        anchors.rightMargin: 24
        anchors.verticalCenter: parent.verticalCenter

        GameText {
            width: parent.width
            text: row.title
            bold: true
            Accessible.ignored: true
        }

        GameText {
            visible: text !== ""
            width: parent.width
            text: row.subtitle
            wrapMode: row.wraps ? Text.Wrap : Text.NoWrap
            size: Theme.textSmall
            color: Theme.textSoft
            Accessible.ignored: true
        }
    }

    Row {
        id: end
        anchors.right: chevron.left
        anchors.rightMargin: chevron.visible ? 12 : 0
        anchors.verticalCenter: parent.verticalCenter
        spacing: 16
    }

    Icon {
        id: chevron
        anchors.right: parent.right
        anchors.rightMargin: 32
        anchors.verticalCenter: parent.verticalCenter
        visible: row.arrow
        width: visible ? 48 : 0
        height: 48
        name: "UI/next"
        color: Theme.textSoft
    }
}
