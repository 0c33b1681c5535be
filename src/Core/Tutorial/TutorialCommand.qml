import QtQuick
import Game.Kit

Item {
    id: box

    property string message
    property bool tapToContinue: false

    z: 90

    SoftShadow {
        under: ground
        opacity: 0.6
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        radius: Theme.radiusLarge
        color: Theme.surface
        border.width: 6
        border.color: Theme.accent
    }

    GameText {
        anchors.fill: parent
        anchors.leftMargin: 48
        anchors.rightMargin: 48
        anchors.topMargin: 20
        anchors.bottomMargin: row.visible ? 72 : 20
        text: box.message
        size: Theme.textBody
        bold: true
        wrapMode: Text.Wrap
        shrinks: true
        horizontalAlignment: Text.AlignHCenter
    }

    GameText {
        id: row
        visible: box.tapToContinue
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 22
        text: Texts.tr("tap_to_continue")
        size: Theme.textSmall
        color: Theme.accent

        SequentialAnimation on opacity {
            running: row.visible
            loops: 5
            NumberAnimation { to: 0.35; duration: 700; easing.type: Easing.InOutSine }
            NumberAnimation { to: 1; duration: 700; easing.type: Easing.InOutSine }
        }
    }
}
