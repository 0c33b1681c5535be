"""Words of the languages with an alphabet and morphological dictionaries or marked headwords.

For each language: forms() gives what may be guessed, familiar() what may be an answer, with a
figure for how well known it is.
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
LEARNERS = {"FR": ["fra-deu", "fra-rus"], "ES": ["spa-eng", "spa-deu"], "IT": ["ita-eng"], "PT": ["por-eng"]}
WORD_LISTS = {"EN": ["american-english-huge"], "FR": ["french"], "ES": ["spanish"],
              "DE": ["ngerman"], "IT": ["italian"], "PT": ["brazilian"]}
SPELLING = {"ES": ["es_ES"], "IT": ["it_IT"], "PT": ["pt_PT"], "RU": ["ru_RU"]}


def forms(code):
    words = set()
    for name in WORD_LISTS.get(code, ()):
        words.update(sources.word_list(name))
    for name in SPELLING.get(code, ()):
        words |= sources.spelling_words(name)
    return words if code == "DE" else {word for word in words if word.islower()}


def spoken_counts(code):
    """Occurrences per million in film subtitles; the smaller lists only tell ranks."""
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
    return tags[0] == "n" and "f" in tags and "sg" in tags and lemma[:3] == word[:3]  # niña beside niño


def english_headwords(words, readings, heads):
    """Adds WordNet's, less the -ing and -ed forms that are hardly words of their own."""
    net = sources.wordnet_headwords()

    def stands_alone(word):
        form_of = [lemma for lemma, tags in readings.get(word, ()) if lemma != word and tags[0].startswith("v")]
        if form_of or word.endswith(("ing", "ed")):
            own = net[word].get("noun", 0) + net[word].get("adj", 0) if word in net else 0
            return own >= (20 if word.endswith("ed") else 8) or not form_of
        return True

    plain = set(sources.word_list("american-english"))  # leaves out rare words and British spellings
    words = plain & set(words)
    known = {word for word in heads & plain if word in net or len(word) < 5}
    return {word for word in known | {word for word in words if word not in readings and word in net}
            if stands_alone(word)}


def headwords_by_morphology(code, words):
    """Headword -> all forms seen of it, for words that are headwords."""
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
    return {head: {head: 1, **{form: part for form, part in shares[head].items() if form != head}}
            for head in heads}


def headwords_by_translation():
    """German: nouns are capitalised, so a name shows by its capitalised French translation."""
    heads = defaultdict(bool)
    for head, lines in sources.bilingual("deu-fra"):
        word = head.split(" /")[0].split(" <")[0]
        marks = head.rpartition("<")[2]
        common = bool(lines) and lines[0][:1].islower()
        if common and " " not in word and marks.startswith(("n", "v", "adj", "adv", "num")):
            heads[word] = True
    return {head: {head: 1} for head in heads}


def familiar(code):
    """Possible answers: word -> how well known it is (a logarithm)."""
    spoken, written = spoken_counts(code), sources.written_counts(*WRITTEN[code])
    if code == "DE":
        heads = headwords_by_translation()
    else:
        seen = {word for word in [*spoken, *written] if word.islower()}
        heads = headwords_by_morphology(code, seen)
        heads = {word: shares for word, shares in heads.items()
                 if written[word.capitalize()] <= 4 * (written[word] + 1)}  # else mostly a name
    known = set()
    for pair in LEARNERS.get(code, ()):
        known.update(sources.headwords(pair))
    result = {}
    for word, shares in heads.items():
        said = sum(spoken[form] * part for form, part in shares.items())
        wrote = sum(written[form] * part for form, part in shares.items())
        if said or wrote:
            result[word] = (0.6 * math.log(said + 2) + 0.4 * math.log(wrote + 1) +
                            (0.5 if word in known else 0))
    return result
