import QtQuick
import Game.Calendar
import Game.Classic
import Game.Kit

DailyProgressWidget {
    id: widget

    container: card
    width: parent ? parent.width : 0
    height: card.height

    WidgetCard {
        id: card
        title: Texts.tr("daily_reward_title")

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.space

            Repeater {
                model: widget.marks

                Rectangle {
                    required property var modelData

                    width: 92
                    height: 92
                    radius: 24
                    color: modelData.won ? Theme.correct : modelData.lost ? Theme.absent : Theme.surfaceLow

                    GameText {
                        anchors.centerIn: parent
                        text: parent.modelData.length
                        bold: true
                        color: parent.modelData.won ? Theme.correctText : Theme.text
                    }
                }
            }
        }

        GameProgressBar {
            width: parent.width
            height: 32
            value: widget.progress
        }
    }

    PressArea {
        target: card
        label: Texts.tr("daily_reward_title")
        harmless: true
        onClicked: widget.OnPointerClick()
    }
}
