#!/usr/bin/env python3
"""Checks the word files of assets/Languages: quick, and with Python's standard library alone.

Every word can be typed on its language's keyboard and has the right length, every answer is a valid guess, none is
excluded, none comes twice, and the daily lists begin as they did when their fingerprints were taken.
"""
import sys
from collections import Counter

import languages
import store

faults = []


def fault(*parts):
    faults.append(" ".join(map(str, parts)))


def some(words):
    words = sorted(words)
    return " ".join(words[:8]) + (" and %d more" % (len(words) - 8) if len(words) > 8 else "")


def check_words(name, what, words, typable, forbidden, length=None):
    """What holds for every list; says at once all that is wrong with a kind of fault."""
    unique = set(words)
    for reason, wrong in (
            ("cannot be typed:", {word for word in unique if not typable.issuperset(word)}),
            ("are excluded:", unique & forbidden),
            ("have the wrong length:", {word for word in unique if length and len(word) != length}),
            ("come twice:", {word for word, count in Counter(words).items() if count > 1}
             if len(unique) < len(words) else set())):
        if wrong:
            fault(name, what, "words that", reason, some(wrong))


def check_daily_order(name, length, words, fingerprints):
    known = fingerprints.get(name, {}).get(str(length))
    if not known:
        fault(name, "has no fingerprint of the daily list of length", length, "- run build.py")
    elif store.fingerprint(words[:known[0]]) != known:
        fault(name, "daily list of length", length, "changed within its first", known[0],
              "words, but may only be added to at the end")


def check_language(name, fingerprints):
    info = store.read(store.LANGUAGES / name / "Language.json")
    typable = languages.letters(info)
    no_answers, no_guesses = store.excluded(name)
    daily, guesses = store.lists(name, "Daily"), store.lists(name, "Guesses")
    lengths = info["difficulties"]
    if info["languageName"] != name:
        fault(name, "calls itself", info["languageName"])
    for what, lists in (("Daily", daily), ("Guesses", guesses)):
        if list(lists) != lengths:
            fault(name, what, "has the lengths", list(lists), "in place of", lengths)
    valid = {length: set(words) for length, words in guesses.items()}
    for length, words in guesses.items():
        check_words(name, "guesses of length %d:" % length, words, typable, no_guesses, length)
        if words != sorted(words):
            fault(name, "guesses of length", length, "are not sorted")
    for length, words in daily.items():
        check_words(name, "daily list of length %d:" % length, words, typable, no_answers, length)
        check_daily_order(name, length, words, fingerprints)
        if len(words) < 400:
            fault(name, "has only", len(words), "daily words of length", length)
        if set(words) - valid.get(length, set()):
            fault(name, "daily words that are no guesses:", some(set(words) - valid.get(length, set())))
    for what in ("Endless", "Tutorial"):
        words = store.plain(name, what)
        check_words(name, what, words, typable, no_answers)
        missing = {word for word in words if word not in valid.get(len(word), ())}
        if missing or not words:
            fault(name, what, "words that are no guesses:", some(missing) or "the list is empty")


def main():
    fingerprints = store.read(store.FINGERPRINTS)
    names = store.read(store.LANGUAGES / "Languages.json")["languages"]
    if names != [info["languageName"] for info in languages.LANGUAGES]:
        fault("Languages.json lists", *names)
    for name in names:
        check_language(name, fingerprints)
    for line in faults:
        print(line)
    print("Word lists of %d languages: %s" % (len(names), "%d faults" % len(faults) if faults else "good"))
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main())
