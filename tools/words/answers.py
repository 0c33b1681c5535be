"""Chooses the answers and guesses of a language from what the dictionaries know."""
from collections import defaultdict

import european
import languages
import sources

# How many of the best-known words of a length become answers, and how many there are at least.
MOST = defaultdict(lambda: 1300, {4: 1050})
LEAST = 1010


def module_for(code):
    return european


def choose(info, no_answers, no_guesses):
    """Answers by length, best known first, and the set of guesses by length."""
    code, lengths = info["languageId"], info["difficulties"]
    module = module_for(code)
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
        pool[length] = pool[length][:MOST[length]]
        missing = max(0, LEAST - len(pool[length]))
        pool[length] += [word for word in more[length] if word not in pool[length]][:missing]
    return pool, guesses
