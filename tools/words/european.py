"""Words of languages with an alphabet and morphological dictionaries or marked headwords.

forms() returns the valid guesses of a language, familiar() the possible answers and how well known they are.
"""
import math
from collections import Counter, defaultdict

import sources

SUBTITLES = {"EN": "english", "FR": "french", "ES": "spanish", "DE": "german", "IT": "italian",
             "PT": "portuguese", "RU": "russian"}
WRITTEN = {"EN": ["en_US", "en_GB"], "FR": ["fr_FR"], "ES": ["es_ES"], "DE": ["de_DE"], "IT": ["it_IT"],
           "PT": ["pt_BR", "pt_PT"], "RU": ["ru_RU"]}
MORPHOLOGY = {"EN": ["eng-spa/eng-spa"], "FR": ["fra-cat/fra-cat"], "ES": ["spa-ita/spa-ita", "eng-spa/spa-eng"],
              "IT": ["spa-ita/ita-spa"], "PT": ["por-cat/por-cat"], "RU": ["rus-ukr/rus-ukr", "bel-rus/rus-bel"]}
THESAURI = {"FR": "fr_FR_v2", "ES": "es_ES_v2", "IT": "it_IT_v2", "PT": "pt_BR", "RU": "ru_RU_v2"}
DICTIONARIES = {"FR": "fra", "ES": "spa", "DE": "deu", "IT": "ita", "PT": "por", "RU": "rus"}
ENOUGH = {"EN": 0, "FR": 4, "ES": 2, "DE": 4, "IT": 3, "PT": 2, "RU": 3}  # dictionaries needed for a basic word
WORD_LISTS = {"EN": ["american-english-large", "british-english"], "FR": ["french"], "ES": ["spanish"],
              "DE": ["ngerman"], "IT": ["italian"], "PT": ["brazilian"]}
SPELLING = {"ES": ["es_ES"], "IT": ["it_IT"], "PT": ["pt_PT"], "RU": ["ru_RU"]}


def forms(code):
    words = set()
    for name in WORD_LISTS.get(code, ()):
        words.update(sources.word_list(name))
    for name in SPELLING.get(code, ()):
        words |= sources.spelling_words(name)
    if code == "DE":  # the list has only "ende" even if "Ende" is a word, too
        return words | {word.capitalize() for word in words if word.islower()}
    return {word for word in words if word.islower()}


def spoken_counts(code):
    """Returns occurrences per million in film subtitles, estimated from ranks for the smaller lists."""
    if code == "EN":
        counts = sources.subtlex()
        scale = 1e6 / sum(counts.values())
        return Counter({word: count * scale for word, count in counts.items()})
    return Counter({word: 80000 / (rank + 10) for word, rank in sources.subtitle_ranks(SUBTITLES[code]).items()})


def is_headword(word, reading):
    lemma, tags = reading
    if not tags or tags[0] in ("np", "cm", "sent", "abbr", "acr"):
        return False
    if lemma == word:
        return True
    return tags[0] == "n" and tags[-2:] == ("f", "sg") and lemma[:3] == word[:3]  # niña next to niño


def english_headwords(words, readings, heads):
    """Adds the headwords of WordNet, except -ing and -ed forms that are hardly words of their own."""
    net = sources.wordnet_headwords()

    def stands_alone(word):
        form_of = [lemma for lemma, tags in readings.get(word, ()) if lemma != word and tags[0].startswith("v")]
        if form_of or word.endswith(("ing", "ed")):
            own = net[word].get("noun", 0) + net[word].get("adj", 0) if word in net else 0
            return own >= (20 if word.endswith("ed") else 8) or not form_of
        return True

    plain = set(sources.word_list("american-english"))  # without rare words and British spellings
    words = plain & set(words)
    known = {word for word in heads & plain if word in net or len(word) < 5}
    return {word for word in known | {word for word in words if word not in readings and word in net}
            if stands_alone(word)}


def headwords_by_morphology(code, words, basic):
    """Returns headword -> all forms of it that were seen."""
    readings = sources.analyses(words, *("apertium-" + name for name in MORPHOLOGY[code]))
    heads, shares = set(), defaultdict(dict)
    for word, found in readings.items():
        if any(is_headword(word, reading) for reading in found):
            heads.add(word)
        lemmas = {lemma for lemma, tags in found if tags and tags[0] != "np"}
        for lemma in lemmas:
            shares[lemma][word] = 1 / len(lemmas)
    if code == "EN":
        heads = english_headwords(words, readings, heads)
    else:
        heads |= {word for word in [*basic, *sources.thesaurus(THESAURI[code])]
                  if word in words and word not in readings}
    return {head: {head: 1, **{form: part for form, part in shares[head].items() if form != head}}
            for head in heads}


def fame(said, wrote):
    return 0.6 * math.log(said + 2) + 0.4 * math.log(wrote + 1)


def familiar(code):
    """Returns the possible answers: word -> how well known it is (a logarithm)."""
    spoken, written = spoken_counts(code), sources.written_counts(*WRITTEN[code])
    entries, names = sources.dictionary_words(DICTIONARIES[code]) if code != "EN" else ({}, set())
    spelled = forms(code)
    basic = {word for word, count in entries.items() if count >= ENOUGH[code] and word in spelled}
    if code == "DE":
        heads = {word: {word: 1} for word, count in entries.items() if count >= 2 and word in spelled}
    else:
        seen = {word for word in [*spoken, *written, *basic] if word.islower()}
        heads = headwords_by_morphology(code, seen, basic)
        heads = {word: shares for word, shares in heads.items()
                 if written[word.capitalize()] <= 4 * (written[word] + 1)}  # otherwise it is mostly a name
    result = {}
    for word, shares in heads.items():
        said = sum(spoken[form] * part for form, part in shares.items())
        wrote = sum(written[form] * part for form, part in shares.items())
        if word not in names and (said or wrote or word in basic):
            result[word] = fame(said, wrote) + 0.7 * math.log(1 + entries.get(word, 0))
    return result
