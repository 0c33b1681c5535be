"""Chooses the answers and guesses of a language from what the dictionaries know."""
from collections import defaultdict

import arabic
import european
import japanese
import korean
import languages
import sources
import store

# So far down the best-known words of each length speakers have read, and excluded what makes no fair answer. A word
# that is excluded later has no successor from further down: good ones from there are in the folder "include".
READ = defaultdict(lambda: {4: 550, 5: 1240, 6: 1200, 7: 1190}, {
    "AR": {4: 1060, 5: 1200, 6: 800, 7: 430},
    "JA": {3: 890, 4: 1210, 5: 1090},
    "KO": {2: 1110, 3: 700, 4: 140},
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
