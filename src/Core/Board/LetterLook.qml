pragma Singleton
import QtQuick
import Game.Kit

// The colours of letters and keys. Each list is indexed by LetterCheck: right place, wrong place, not in the word,
// unknown.
QtObject {
    readonly property var faces: [Theme.correct, Theme.misplaced, Theme.absent, Theme.tile]
    readonly property var edges: [Theme.correctDeep, Theme.misplacedDeep, Theme.absentDeep, Theme.tileEdge]
    readonly property var texts: [Theme.correctText, Theme.misplacedText, Theme.absentText, Theme.tileText]
    readonly property var spoken: ["letter_right", "letter_elsewhere", "letter_absent", ""]

    function say(letter, check) { // for screen readers
        return spoken[check] ? Texts.tr(spoken[check]).replace("%letter%", letter) : letter;
    }
}
