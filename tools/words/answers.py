"""Chooses the answers and guesses of a language from what the dictionaries know."""
from collections import defaultdict

import arabic
import european
import japanese
import korean
import languages
import sources
import store

# How many of the best-known words of a length become answers: fewer short ones, since a list of words that everybody
# knows is soon at its end there.
MOST = defaultdict(lambda: {4: 450, 5: 1000, 6: 1000, 7: 1000}, {
    "AR": {4: 800, 5: 950, 6: 550, 7: 270},
    "EN": {4: 600, 5: 1050, 6: 1050, 7: 1050},
    "IT": {4: 400, 5: 850, 6: 950, 7: 1000},
    "JA": {3: 700, 4: 1000, 5: 800},
    "KO": {2: 780, 3: 600, 4: 140},
})


MODULES = {"AR": arabic, "JA": japanese, "KO": korean}


def choose(info, no_answers, no_guesses):
    """Answers by length, best known first, and the set of guesses by length."""
    name, code, lengths = info["languageName"], info["languageId"], info["difficulties"]
    module = MODULES.get(code, european)
    alphabet = languages.letters(info)
    # The package also names slang senses of everyday words: what a person picked counts more.
    offensive = {languages.folded(info, word) for word in sources.offensive(code.lower())}
    unfair = no_answers | offensive - store.included(name)

    def playable(word):
        word = languages.folded(info, word)
        return word if len(word) in lengths and alphabet.issuperset(word) and word not in no_guesses else None

    guesses = defaultdict(set)
    for word in {*module.forms(code), *store.more_guesses(name)}:
        word = playable(word)
        if word:
            guesses[len(word)].add(word)

    fame = {}
    for word, value in module.familiar(code).items():
        word = playable(word)
        if word and word not in unfair:
            fame[word] = max(value, fame.get(word, value))
    order = sorted(fame, key=lambda word: (-fame[word], word))
    picked = {playable(word) for word in store.included(name)} - unfair
    pool = {}
    for length in lengths:
        best = [word for word in order if len(word) == length][:MOST[code][length]]
        pool[length] = best + sorted(word for word in picked - set(best) if word and len(word) == length)
    return pool, guesses
