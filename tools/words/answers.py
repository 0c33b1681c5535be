"""Chooses the answers and guesses of a language from the dictionaries."""
from collections import defaultdict

import arabic
import european
import japanese
import korean
import languages
import sources
import store

# How many of the best-known words of each length speakers have reviewed, excluding unfair answers. Excluding more words
# doesn't move unreviewed ones up: good ones among those are in the folder "include".
READ = defaultdict(lambda: {4: 550, 5: 1240, 6: 1200, 7: 1190}, {
    "AR": {4: 1060, 5: 1200, 6: 800, 7: 430},
    "JA": {3: 890, 4: 1210, 5: 1090},
    "KO": {2: 1110, 3: 700, 4: 140},
})


MODULES = {"AR": arabic, "JA": japanese, "KO": korean}


def choose(info, no_answers, no_guesses):
    """Returns the answers by length, best known first, and the sets of guesses by length."""
    name, code, lengths = info["languageName"], info["languageId"], info["difficulties"]
    module = MODULES.get(code, european)
    alphabet = languages.letters(info)
    # The package also lists everyday words that are slang for something, so words picked by a person take precedence.
    offensive = {languages.folded(info, word) for word in sources.offensive(code.lower())}
    unfair = no_answers | offensive - store.included(name)

    def playable(word):
        word = languages.folded(info, word)
        return word if len(word) in lengths and alphabet.issuperset(word) else None

    guesses = defaultdict(set)
    for word in {*module.forms(code), *store.more_guesses(name), *no_answers}:
        word = playable(word)
        if word and word not in no_guesses:
            guesses[len(word)].add(word)

    fame = {}
    for word, value in module.familiar(code).items():
        word = playable(word)
        if word:
            fame[word] = max(value, fame.get(word, value))
    order = sorted(fame, key=lambda word: (-fame[word], word))
    picked = {playable(word) for word in store.included(name)} - unfair
    pool = {}
    for length in lengths:
        best = [word for word in order if len(word) == length][:READ[code][length]]
        best = [word for word in best if word not in unfair]
        pool[length] = best + sorted(word for word in picked - set(best) if word and len(word) == length)
    return pool, guesses
