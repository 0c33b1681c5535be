#!/usr/bin/env python3
"""Checks the texts in assets/Texts, using only Python's standard library.

    ./check.py           reports errors
    ./check.py --mend    first corrects what it can: spaces in French, apostrophes, the format of the files

Every text must exist in all languages, with the same placeholders and the right number of plural forms. Names that are
the same everywhere exist only in English. See assets/Texts/README.md.
"""
import json
import re
import sys
from pathlib import Path

TEXTS = Path(__file__).resolve().parent.parent.parent / "assets/Texts"
# How many forms a word has for different numbers; src/Engine/NumberForms.cpp chooses one.
FORMS = {"EN": 2, "FR": 2, "ES": 2, "DE": 2, "IT": 2, "PT": 2, "RU": 3, "AR": 4, "JA": 1, "KO": 1}
WITH_FORMS = re.compile(r"%(\w+)\|([^%]*)%")
PLACEHOLDER = re.compile(r"%(\w+)%")
# Wrong names and what to write instead. The correct names are listed in assets/Texts/README.md.
NAMES = {
    "EN": {r"\b(tries|fewer try|extra try)\b": "guesses", r"\bcounter hint": "word count hint"},
    "ES": {r"\ba por\b": "a ganar, a buscar"},
    "DE": {r"nochmal|noch einmal": "noch mal", r"bilderteil": "Design-Teil", r"auf die Rangliste": "in die Rangliste"},
    "FR": {r"indice de (clavier|lettre|mot|nombre)": "indice clavier, lettre, mot; nombre de mots"},
    "PT": {r"on-line": "online"},
    "RU": {r"^без конца": "бесконечный режим"},
    "AR": {r"(?<!\S)جد(?= )": "اعثر على, اكتشف", r"^بلا نهاية": "الوضع اللانهائي"},
    "JA": {r"かく[れしさ][たてる]": "隠", r"もど[るりしす]": "戻", r"まわ[すしせ]": "回", r"つづ[けくき]": "続", r"入れかえ": "入れ替え",
           r"[一二三]つ|ひとつ(?!まみ)": "1つ", r"一回": "1回", r"交換ショップ": "交換所", r"[!?:]": "！？："},
    "KO": {r"적은 기회": "적은 횟수", r"교환 상점": "교환소", r"추측": "시도, 입력한 단어", r"막대": "게이지"},
}

faults = []


def fault(*parts):
    faults.append(" ".join(map(str, parts)))


def placeholders(text):
    return set(PLACEHOLDER.findall(WITH_FORMS.sub(r"%\1%", text)))


def typeset(language, text):
    """Uses one kind of apostrophe, and no-break spaces between a number and its word and before signs that follow a
    space (in French, and German dots)."""
    text = text.replace("\u2019", "'")
    text = re.sub(r"(?<=\d) (?=[^\W\d]|%(?!\w))|(?<=%) (?=%\w+\|)", "\u00a0", text)
    if language == "DE":
        return re.sub(r"(?<=\w) ?(?=…)", "\u00a0", text)
    return re.sub(r"(?<=«) ?|(?<![\s!?:;]) ?(?=[!?:;»])", "\u00a0", text) if language == "FR" else text


def check_text(place, texts):
    missing = [language for language in FORMS if not texts.get(language)]
    if missing and list(texts) != ["EN"]:
        fault(place, "lacks", *missing)
    if set(texts) - set(FORMS):
        fault(place, "has languages that the game does not know:", *sorted(set(texts) - set(FORMS)))
    expected = placeholders(texts.get("EN", ""))
    for language, text in texts.items():
        if placeholders(text) != expected:
            fault(place, language, "has the placeholders", *sorted(placeholders(text)), "in place of", *sorted(expected))
        for name, forms in WITH_FORMS.findall(text):
            if len(forms.split("|")) != FORMS.get(language):
                fault(place, language, "needs", FORMS.get(language), "forms after %" + name + "|")
        if text != text.strip():
            fault(place, language, "begins or ends with a space")
        words = re.sub(r"%\w+[%|]", " ", text)  # ignores the names of placeholders
        for other, name in NAMES.get(language, {}).items():
            if found := re.search(other, words, re.IGNORECASE):
                fault(place, language, "says", found[0], "in place of", name)
        if text != typeset(language, text):
            fault(place, language, "has spaces or apostrophes to mend: run tools/texts/check.py --mend")


def unique(pairs):
    """Converts pairs to a table and reports duplicate keys."""
    table = dict(pairs)
    if len(table) < len(pairs):
        keys = [key for key, _ in pairs]
        fault("twice in one table:", *sorted({key for key in keys if keys.count(key) > 1}))
    return table


def mend(path):
    table = json.loads(path.read_text("utf-8"))
    for texts in table.values():
        texts.update({language: typeset(language, text) for language, text in texts.items()})
    path.write_text(json.dumps(table, ensure_ascii=False, indent=2) + "\n", "utf-8")


def main():
    seen = {}
    for path in sorted(TEXTS.glob("*.json")):
        if "--mend" in sys.argv:
            mend(path)
        for key, texts in json.loads(path.read_text("utf-8"), object_pairs_hook=unique).items():
            if key in seen:
                fault(path.name, key, "stands in", seen[key], "too")
            seen[key] = path.name
            check_text(path.name + " " + key + ":", texts)
    for line in faults:
        print(line)
    print("%d texts: %s" % (len(seen), "%d faults" % len(faults) if faults else "good"))
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main())
