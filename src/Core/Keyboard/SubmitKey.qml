import Game.Kit
import Game.Core

SubmitButton {
    id: submit
    implicitHeight: 140

    GameButton {
        anchors.fill: parent
        kind: GameButton.Good
        text: Texts.tr("submit_guess")
        opacity: 1 // the button as a whole is dimmed
        mayBeTappedOn: true
        onClicked: submit.press()
    }
}
