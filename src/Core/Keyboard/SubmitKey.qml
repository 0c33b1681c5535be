import Game.Kit
import Game.Core

SubmitButton {
    id: submit
    implicitHeight: 140

    GameButton {
        anchors.fill: parent
        kind: GameButton.Good
        text: Texts.tr("submit_guess")
        onPicture: true
        harmless: true
        onClicked: submit.press()
    }
}
