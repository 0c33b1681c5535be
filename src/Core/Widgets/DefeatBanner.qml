import QtQuick
import Game.Kit

Item {
    id: banner

    property string text: Texts.tr("end_game_defeat")
    property string note: Texts.tr("end_game_defeat_note")
    property real part: 1 // see VictoryBanner

    anchors.left: parent.left
    anchors.right: parent.right
    height: 280 * part
    visible: false
    onVisibleChanged: if (visible) entry.restart()

    Column {
        id: words
        anchors.centerIn: parent
        width: parent.width - 2 * Theme.pageMargin
        spacing: Theme.spaceSmall

        GameText {
            width: parent.width
            text: banner.text
            size: Math.round(Theme.textHeadline * banner.part)
            bold: true
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            visible: text !== ""
            text: banner.note
            color: Theme.textSoft
            horizontalAlignment: Text.AlignHCenter
        }
    }

    NumberAnimation {
        id: entry
        target: words
        property: "scale"
        from: 0.8
        to: 1
        duration: Theme.motionSlow
        easing.type: Easing.OutCubic
    }
}
