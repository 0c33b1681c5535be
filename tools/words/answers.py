"""Chooses the answers and guesses of a language from what the dictionaries know."""
from collections import defaultdict

import arabic
import european
import japanese
import korean
import languages
import sources

# How many of the best-known words of a length become answers, and how many there are at least.
MOST = defaultdict(lambda: defaultdict(lambda: 1100), {
    "EN": {4: 1050, 5: 1300, 6: 1300, 7: 1300},
    "AR": {4: 1050, 5: 1100, 6: 600, 7: 410},
    "JA": {3: 1000, 4: 1050, 5: 1000},
})
LEAST = 1000


MODULES = {"AR": arabic, "JA": japanese, "KO": korean}


def choose(info, no_answers, no_guesses):
    """Answers by length, best known first, and the set of guesses by length."""
    code, lengths = info["languageId"], info["difficulties"]
    module = MODULES.get(code, european)
    alphabet = languages.letters(info)
    offensive = no_guesses | {languages.folded(info, word) for word in sources.offensive(code.lower())}

    def playable(word):
        word = languages.folded(info, word)
        return word if len(word) in lengths and alphabet.issuperset(word) and word not in offensive else None

    def ranked(fame):
        best = {}
        for word, value in fame.items():
            word = playable(word)
            if word and word not in no_answers:
                best[word] = max(value, best.get(word, value))
        order = sorted(best, key=lambda word: (-best[word], word))
        return {length: [word for word in order if len(word) == length] for length in lengths}

    guesses = defaultdict(set)
    for word in module.forms(code):
        word = playable(word)
        if word:
            guesses[len(word)].add(word)
    heads = module.familiar(code)
    pool, more = ranked(heads), ranked(module.common_forms(code, heads))
    for length in lengths:
        pool[length] = pool[length][:MOST[code][length]]
        missing = max(0, LEAST - len(pool[length]))
        pool[length] += [word for word in more[length] if word not in pool[length]][:missing]
    return pool, guesses
