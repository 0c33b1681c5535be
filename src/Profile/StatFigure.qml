import QtQuick
import Game.Kit

// A number and what it counts.
Column {
    property var value // none before the page was opened
    property alias label: caption.text

    width: parent.share

    GameText {
        id: number
        width: parent.width
        text: typeof parent.value === "number" ? Numbers.written(parent.value, Texts.languageId) : parent.value ?? ""
        size: Theme.textTitle
        bold: true
        color: Theme.accent
        horizontalAlignment: Text.AlignHCenter
    }

    GameText {
        id: caption
        width: parent.width - Theme.spaceSmall
        anchors.horizontalCenter: parent.horizontalCenter
        height: 84
        size: Theme.textTiny
        color: Theme.textSoft
        wrapMode: Text.Wrap
        shrinks: true
        verticalAlignment: Text.AlignTop
        horizontalAlignment: Text.AlignHCenter
    }
}
