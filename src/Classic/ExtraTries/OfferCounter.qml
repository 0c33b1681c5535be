import QtQuick
import Game.Kit

// The player's progress so far, with a mark that says it is about to be lost.
Item {
    id: counter

    property string value
    property string rest // shown smaller, after the value
    property string label
    property bool alerted
    readonly property alias loseIcon: cross
    readonly property color ink: alerted ? Theme.alert : Theme.textOnAccent

    height: 200

    Column {
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width

        Row {
            LayoutMirroring.enabled: false // "4/5" in right-to-left languages, too
            anchors.horizontalCenter: parent.horizontalCenter

            GameText {
                id: number
                text: counter.value
                size: counter.rest === "" && text.length > 4 ? Theme.textTitle : Theme.textHeadline
                bold: true
                color: counter.ink
            }

            GameText {
                anchors.baseline: number.baseline
                text: counter.rest
                size: Theme.textTitle
                bold: true
                color: counter.ink
                opacity: 0.8
            }
        }

        GameText {
            width: parent.width
            text: counter.label
            size: Theme.textSmall
            color: counter.ink
            horizontalAlignment: Text.AlignHCenter
        }
    }

    Rectangle {
        id: cross
        objectName: "loseIcon"
        visible: false
        anchors.right: parent.right
        anchors.rightMargin: 24
        y: 16
        width: 68
        height: width
        radius: width / 2
        color: Theme.danger

        Icon {
            anchors.centerIn: parent
            name: "UI/cross"
            size: 40
            color: Theme.textOnAccent
        }
    }
}
