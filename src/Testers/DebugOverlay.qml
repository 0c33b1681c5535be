import QtQuick
import Game.Kit
import Game.Testers

// One page of actions for each module, with the log below them.
VGDebugConsoleBuilder {
    id: overlay

    active: false
    anchors.fill: parent

    PopupFrame {
        title: overlay.moduleName
        onCloseClicked: overlay.Hide()

        Repeater {
            model: overlay.actions

            GameButton {
                required property string modelData
                required property int index

                width: parent.width
                kind: GameButton.Secondary
                text: modelData
                onClicked: overlay.run(index)
            }
        }

        Loader {
            width: parent.width
            visible: overlay.panel !== ""
            source: overlay.panel
        }

        Rectangle {
            width: parent.width
            height: 560
            radius: Theme.radiusMedium
            color: Theme.text

            Flickable {
                anchors.fill: parent
                anchors.margins: 20
                contentHeight: lines.height
                contentY: Math.max(0, contentHeight - height)
                clip: true

                GameText {
                    id: lines
                    width: parent.width
                    text: overlay.active ? overlay.log : ""
                    textFormat: Text.StyledText
                    size: Theme.textTiny
                    color: Theme.textOnAccent
                    wrapMode: Text.WrapAnywhere
                }
            }
        }

        actions: [
            GameButton {
                objectName: "debugPrevious"
                kind: GameButton.Secondary
                text: "Previous"
                onClicked: overlay.turn(-1)
            },
            GameButton {
                kind: GameButton.Secondary
                text: "Clear"
                onClicked: overlay.clearLog()
            },
            GameButton {
                objectName: "debugNext"
                text: "Next"
                onClicked: overlay.turn(1)
            }
        ]
    }
}
