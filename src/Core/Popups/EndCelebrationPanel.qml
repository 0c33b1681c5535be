import QtQuick
import Game.Core
import Game.Kit

EndCelebrationPanel {
    id: panel

    anchors.fill: parent
    background: ground
    container: cheer

    MouseArea {
        anchors.fill: parent
        onPressed: panel.tapped = true
    }

    Rectangle {
        id: ground
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.accentLight }
            GradientStop { position: 1; color: Theme.accentDeep }
        }
    }

    Column {
        id: cheer
        anchors.centerIn: parent
        spacing: Theme.spaceLarge

        Item {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 620
            height: 340

            Repeater {
                model: [
                    { x: 0, y: 110, size: 190, angle: -18 },
                    { x: 430, y: 110, size: 190, angle: 18 },
                    { x: 180, y: 20, size: 260, angle: 0 }
                ]

                Icon {
                    required property var modelData

                    x: modelData.x
                    y: modelData.y
                    size: modelData.size
                    rotation: modelData.angle
                    name: "UI/star"
                    color: Theme.gold
                }
            }
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 960
            text: Texts.tr("celebration_title")
            size: Theme.textDisplay
            bold: true
            color: Theme.textOnAccent
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 900
            text: Texts.tr("celebration_message")
            size: Theme.textButton
            color: Theme.textOnAccent
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
}
