"""Chooses the answers and guesses of a language from what the dictionaries know."""
from collections import defaultdict

import european
import languages
import sources

# How many of the best-known words of a length become answers.
MOST = defaultdict(lambda: {4: 1050, 5: 1300, 6: 1300, 7: 1300})


def module_for(code):
    return european


def choose(info, no_answers, no_guesses):
    """Answers by length, best known first, and the set of guesses by length."""
    code, lengths = info["languageId"], info["difficulties"]
    alphabet = languages.letters(info)
    offensive = no_guesses | {languages.folded(info, word) for word in sources.offensive(code.lower())}

    def playable(word):
        word = languages.folded(info, word)
        return word if len(word) in lengths and alphabet.issuperset(word) and word not in offensive else None

    fame = {}
    for word, value in module_for(code).familiar(code).items():
        word = playable(word)
        if word and word not in no_answers:
            fame[word] = max(value, fame.get(word, value))
    guesses = defaultdict(set)
    for word in module_for(code).forms(code):
        word = playable(word)
        if word:
            guesses[len(word)].add(word)
    ranked = sorted(fame, key=lambda word: (-fame[word], word))
    pool = {length: [word for word in ranked if len(word) == length][:MOST[code][length]] for length in lengths}
    return pool, guesses
