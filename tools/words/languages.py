"""The languages of the game and their keyboards."""

# Accents that are removed from upper-case letters: each language lists those that apply to it.
ACUTE = "ÁA ÉE ÍI ÓO ÚU ÝY"
GRAVE = "ÀA ÈE ÌI ÒO ÙU"
HAT = "ÂA ÊE ÎI ÔO ÛU"
DOTS = "ÄA ËE ÏI ÖO ÜU ŸY"
TILDE = "ÃA ÕO"

QWERTY = ["QWERTYUIOP", "ASDFGHJKL", "ZXCVBNM"]

JAPANESE_CYCLES = (
    "あぁ いぃ うぅゔ えぇ おぉ かが きぎ くぐ けげ こご さざ しじ すず せぜ そぞ "
    "ただ ちぢ つっづ てで とど はばぱ ひびぴ ふぶぷ へべぺ ほぼぽ やゃ ゆゅ よょ わゎ").split()


def language(identifier, name, native, keyboard, foldings="", difficulties=(4, 5, 6, 7), **more):
    return {
        "languageId": identifier, "languageName": name, "nativeName": native,
        "languageIcon": "Languages/" + identifier, "rightToLeft": False,
        "difficulties": list(difficulties), "writing": "Plain",
        "keyboard": [[key.strip("_") for key in (row.split() if " " in row else row)] for row in keyboard],
        **more,
        "foldings": [[pair[0], pair[1:]] for pair in foldings.split()],
    }


# In display order. "_" is a gap in a keyboard row.
LANGUAGES = [
    language("EN", "English", "English", QWERTY, " ".join([ACUTE, GRAVE, HAT, DOTS, TILDE, "ÇC ÑN"])),
    language("FR", "French", "Français", ["AZERTYUIOP", "QSDFGHJKLM", "WXCVBN"],
             " ".join([ACUTE, GRAVE, HAT, DOTS, "ÇC ÑN ŒOE ÆAE"])),
    language("ES", "Spanish", "Español", ["QWERTYUIOP", "ASDFGHJKLÑ", "ZXCVBNM"],
             " ".join([ACUTE, GRAVE, HAT, DOTS, "ÇC"])),
    language("DE", "German", "Deutsch", ["QWERTZUIOPÜ", "ASDFGHJKLÖÄ", "YXCVBNM"],
             " ".join([ACUTE, GRAVE, HAT, "ÇC ÑN ßSS ẞSS"])),
    language("IT", "Italian", "Italiano", QWERTY, " ".join([ACUTE, GRAVE, HAT, DOTS])),
    language("PT", "Portuguese", "Português", QWERTY, " ".join([ACUTE, GRAVE, HAT, DOTS, TILDE, "ÇC ÑN"])),
    language("RU", "Russian", "Русский", ["ЙЦУКЕНГШЩЗХЪ", "ФЫВАПРОЛДЖЭ", "ЯЧСМИТЬБЮ"], "ЁЕ"),
    language("AR", "Arabic", "العربية", ["ضصثقفغعهخحج", "شسيبلاتنمكط", "ئءؤرىةوزظدذ"], "أا إا آا ٱا ﻻلا ﻵلا ﻷلا ﻹلا",
             rightToLeft=True),
    language("JA", "Japanese", "日本語",
             ["あ か さ た な は ま や ら わ", "い き し ち に ひ み _ り を", "う く す つ ぬ ふ む ゆ る ん",
              "え け せ て ね へ め _ れ ー", "お こ そ と の ほ も よ ろ ゛゜小"],
             difficulties=(3, 4, 5), writing="Japanese", cycleKey="゛゜小", cycles=JAPANESE_CYCLES),
    language("KO", "Korean", "한국어",
             ["ㅃ ㅉ ㄸ ㄲ ㅆ _ _ _ ㅒ ㅖ", "ㅂㅈㄷㄱㅅㅛㅕㅑㅐㅔ", "ㅁㄴㅇㄹㅎㅗㅓㅏㅣ", "ㅋㅌㅊㅍㅠㅜㅡ"],
             difficulties=(2, 3, 4), writing="Korean"),
]


def letters(info):
    """Returns the letters that can be typed on the keyboard of this language."""
    if info["writing"] == "Korean":
        return {chr(code) for code in range(0xAC00, 0xD7A4)}
    keys = {key for row in info["keyboard"] for key in row if key} - {info.get("cycleKey")}
    return keys | {letter for cycle in info.get("cycles", ()) if cycle[0] in keys for letter in cycle}


def folded(info, word):
    """Returns the word in the spelling of the game."""
    table = {old: new for old, new in info["foldings"]}
    return "".join(table.get(letter, letter) for letter in "".join(
        letter if letter == "ß" else letter.upper() for letter in word))
