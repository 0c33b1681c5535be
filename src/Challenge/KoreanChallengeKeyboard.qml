import QtQuick
import Game.Core
import Game.Kit

// The keys for the next part of a syllable. All parts share the same keys, so that switching between them is instant.
Item {
    id: keyboard

    property int syllableState // 0 initial, 1 vowel, 2 final
    readonly property var rows: [
        ["ㄱㄴㄷㄹㅁㅂㅅ", "ㅇㅈㅊㅋㅌㅍㅎ", "ㄲㄸㅃㅆㅉ"],
        ["ㅏㅑㅓㅕㅗㅛㅜ", "ㅠㅡㅣㅐㅒㅔㅖ", "ㅘㅙㅚㅝㅞㅟㅢ"],
        ["ㄱㄴㄷㄹㅁㅂㅅㅇㅈ", "ㅊㅋㅌㅍㅎㄲㅆㄳㄵ", "ㄶㄺㄻㄼㄽㄾㄿㅀㅄ"]
    ][syllableState]
    readonly property int longestRow: 9
    readonly property real keyHeight: Math.floor(height / 4)

    Repeater {
        model: 3 * keyboard.longestRow

        KeyboardKey {
            required property int index
            readonly property int row: index / keyboard.longestRow
            readonly property int column: index % keyboard.longestRow

            x: (keyboard.width - keyboard.rows[row].length * width) / 2 + column * width
            y: row * height
            width: Math.floor(keyboard.width / keyboard.rows[0].length)
            height: keyboard.keyHeight
            active: column < keyboard.rows[row].length
            label: keyboard.rows[row].charAt(column)
            languageId: "KO"
        }
    }

    KeyboardKey {
        x: erase.width
        y: erase.y
        width: erase.x - x
        height: keyboard.keyHeight
        enabled: keyboard.syllableState === 2
        opacity: enabled ? 1 : 0.4
        label: "Empty"
        caption: Texts.tr("challenge_no_final")
        languageId: Texts.languageId
    }

    KeyboardKey {
        id: erase
        x: keyboard.width - width
        y: 3 * height
        width: Math.floor(keyboard.width / 4.5)
        height: keyboard.keyHeight
        label: "Delete"
        languageId: "KO"
    }
}
