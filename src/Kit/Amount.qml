import QtQuick

// An icon with an amount next to it, or below it if `below` is set.
Grid {
    id: amount

    property string iconName
    property string text
    property real size: 64 // size of the icon
    property real textSize: Theme.textBody
    property color color: Theme.text
    property color iconColor: color
    property bool below: false

    columns: below ? 1 : 2
    verticalItemAlignment: Grid.AlignVCenter
    horizontalItemAlignment: Grid.AlignHCenter

    Icon {
        visible: name !== ""
        name: amount.iconName
        size: amount.size
        color: amount.iconColor
    }

    GameText {
        visible: text !== ""
        text: amount.text
        size: amount.textSize
        bold: true
        color: amount.color
        Accessible.name: Spoken.amount(amount.iconName, text)
    }
}
