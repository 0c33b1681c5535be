import QtQuick
import Game.Kit

// Why the game can't start, for players who opened it from the desktop and have no terminal to read that in.
Rectangle {
    id: problem

    property string message // the key of its text
    property string place   // the file or folder that it is about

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
