import QtQuick
import Game.Kit
import Game.Trellune

VisualLivesController {
    id: widget

    implicitWidth: 300
    implicitHeight: 150

    property int shownLives: lives
    onShownLivesChanged: pulse.restart()

    SequentialAnimation {
        id: pulse
        NumberAnimation { target: count; property: "scale"; to: 1.2; duration: 250; easing.type: Easing.OutCubic }
        NumberAnimation { target: count; property: "scale"; to: 1; duration: 250; easing.type: Easing.InCubic }
    }

    Counter {
        id: count
        objectName: "trelluneLives"
        width: parent.width
        iconName: "GameResources/EVENT_TOKEN_QZ"
        text: Numbers.fraction(widget.lives, widget.cap, Texts.languageId)
        color: widget.lives <= 0 ? Theme.danger : widget.lives > widget.cap ? Theme.good : Theme.text
        plus: widget.canGetMore
        onClicked: widget.OpenMoreLivesPopup()
    }

    GameText {
        z: -1 // slides out from under the counter
        anchors.top: count.bottom
        anchors.topMargin: -18
        anchors.horizontalCenter: parent.horizontalCenter
        visible: text !== ""
        text: widget.timeToNext
        size: Theme.textTiny
        color: Theme.textSoft
        transform: Translate {
            y: widget.timeToNext === "" ? -20 : 0

            Behavior on y {
                NumberAnimation { duration: 300; easing.type: Easing.OutCubic }
            }
        }
    }
}
