import QtQuick
import Game.Kit

// The card of a results widget, with an optional title. Its content is laid out in a column; use `width: parent.width`
// there.
Card {
    id: card

    property string title
    property alias spacing: column.spacing
    default property alias parts: column.data

    width: parent.width
    height: implicitHeight
    padding: Theme.space

    content: Column {
        id: column
        width: card.width - 2 * card.padding
        spacing: Theme.spaceSmall

        GameText {
            visible: text !== ""
            width: parent.width
            text: card.title
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
