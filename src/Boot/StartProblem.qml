import QtQuick
import Game.Kit

// Tells players who started the game from the desktop, without a terminal, why it can't start.
Rectangle {
    id: problem

    property string message // the key of a text
    property string place // the file or folder that causes it

    anchors.fill: parent
    color: Theme.background

    PopupFrame {
        title: Texts.tr("cannot_start_title")
        closable: false

        GameText {
            width: parent.width
            text: Texts.tr(problem.message)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }

        GameText {
            width: parent.width
            text: problem.place
            size: Theme.textSmall
            color: Theme.textSoft
            wrapMode: Text.WrapAnywhere
            horizontalAlignment: Text.AlignHCenter
        }

        actions: GameButton {
            width: parent.width
            text: Texts.tr("ok")
            harmless: true
            onClicked: Qt.quit()
        }
    }
}
