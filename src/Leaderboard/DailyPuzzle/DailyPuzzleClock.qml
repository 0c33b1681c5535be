import QtQuick
import Game.Kit
import Game.Leaderboard

// The time played, and the points that it still gives.
DailyPuzzleEventGameplayController {
    id: clock

    width: parent ? parent.width : 0
    height: 84
    opacity: over ? 0 : 1
    onPointsLost: points => {
        lost.text = points;
        fall.restart();
    }

    Row {
        anchors.centerIn: parent
        spacing: Theme.space

        Icon {
            anchors.verticalCenter: parent.verticalCenter
            name: "UI/clock"
            size: 48
            color: Theme.accent
        }

        GameText {
            text: clock.time
            bold: true
        }

        GameText {
            text: Texts.fill(Texts.tr("leaderboards_widget_points"), "score", clock.points)
            bold: true
            color: Theme.accent
        }

        GameText {
            id: lost
            opacity: 0
            bold: true
            color: Theme.danger

            SequentialAnimation {
                id: fall

                PropertyAction { target: lost; property: "opacity"; value: 1 }
                PauseAnimation { duration: 900 }
                NumberAnimation { target: lost; property: "opacity"; to: 0; duration: Theme.motionSlow }
            }
        }
    }
}
