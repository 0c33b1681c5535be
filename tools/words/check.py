#!/usr/bin/env python3
"""Checks the word files in assets/Languages, using only Python's standard library.

Every word can be typed on its language's keyboard and has the right length, every answer is a valid guess, no future
answer is excluded or repeated too soon, and settled days and levels still have the same words.
"""
import sys

import languages
import store

REST = 180  # days or levels before a word may be repeated

faults = []


def fault(*parts):
    faults.append(" ".join(map(str, parts)))


def some(words):
    words = sorted(words)
    return " ".join(words[:8]) + (" and %d more" % (len(words) - 8) if len(words) > 8 else "")


def back_too_soon(words):
    last, wrong = {}, set()
    for place, word in enumerate(words):
        if place - last.get(word, -REST) < REST:
            wrong.add(word)
        last[word] = place
    return wrong


def check_words(name, what, words, typable, forbidden, length=None):
    """Checks what applies to every list, and reports all words with the same fault together."""
    unique = set(words)
    for reason, wrong in (
            ("cannot be typed:", {word for word in unique if not typable.issuperset(word)}),
            ("are excluded:", unique & forbidden),
            ("have the wrong length:", {word for word in unique if length and len(word) != length}),
            ("come back too soon:", back_too_soon(words))):
        if wrong:
            fault(name, what, "words that", reason, some(wrong))


def check_order(name, what, words, fingerprints):
    known = fingerprints.get(name, {}).get(what)
    if not known:
        fault(name, what, "has no fingerprint: run build.py")
    elif store.fingerprint(words[:known[0]]) != known:
        fault(name, what, "changed within the first", known[0], "words, which are settled: players have played them")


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
        check_words(name, "daily list of length %d:" % length, words, typable, no_guesses, length)
        unfair = set(words[fingerprints.get(name, {}).get("played days", 0):]) & no_answers
        if unfair:
            fault(name, "daily list of length %d:" % length, "words that are no fair answers:", some(unfair))
        check_order(name, "daily list of length %d" % length, words, fingerprints)
        if len(set(words)) < 400:
            fault(name, "has only", len(set(words)), "daily words of length", length)
        if set(words) - valid.get(length, set()):
            fault(name, "daily words that are no guesses:", some(set(words) - valid.get(length, set())))
    check_order(name, "endless list", store.plain(name, "Endless"), fingerprints)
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
