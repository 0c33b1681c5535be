"""Arabic words without vowel signs and without the article."""
import math
import re
from collections import Counter, defaultdict

import sources

SIGNS = re.compile("[\u0640\u064b-\u0655\u0670]")
ALEF = str.maketrans("أإآٱ", "اااا")
ENDINGS = ("ة", "ات", "ون", "ين", "ان", "نا", "وا", "ت", "ية")
PREFIXES = ("وال", "بال", "فال", "كال", "لل", "ال", "و", "ف", "ب", "ل")


def bare(word):
    return SIGNS.sub("", word).translate(ALEF)


def without_article(word):
    return word[2:] if word.startswith("ال") and len(word) > 4 else word


def dictionaries():
    """Returns word -> its English translations, and the words seen with the article, which are nouns or adjectives."""
    meanings, nouns = defaultdict(set), set()

    def note(word, english):
        if " " not in word:
            plain = without_article(word)
            meanings[plain].update(english)
            if plain != word:
                nouns.add(plain)

    for head, lines in sources.bilingual("ara-eng"):
        note(bare(re.sub(r" ?/.*", "", head)).strip(),
             [part.strip().lower() for line in lines for part in re.sub(r"^\d+\. ", "", line).split(",")])
    for head, lines in sources.bilingual("eng-ara"):
        for line in lines:
            for part in re.split("[,،]", re.sub(r"^\d+\. ?", "", line)):
                note(bare(part).strip(), [re.sub(r" ?[/<].*", "", head).strip().lower()])
    return meanings, nouns


def inflected(stems):
    """Returns plurals, feminine forms and persons of verbs that the dictionary accepts."""
    whole = {SIGNS.sub("", stem) for stem in stems}
    return sources.spelled("ar", {word.removesuffix("ة") + ending for word in whole if len(word) < 7
                                  for ending in ENDINGS})


def forms(code):
    meanings, nouns = dictionaries()
    words = {bare(word) for word in sources.thesaurus("ar_AE_v2")} | set(meanings)
    words |= {bare(word) for word in sources.subtitle_ranks("arabic")}
    stems = sources.spelling_stems("ar")
    words |= {bare(word) for word in stems | inflected({stem for stem in stems if bare(stem) in words})}
    return words | {"ال" + noun for noun in nouns}


def familiar(code):
    meanings, nouns = dictionaries()
    lemmas = {bare(word) for word in sources.thesaurus("ar_AE_v2")}
    tokens = {bare(token): 80000 / (rank + 10) for token, rank in sources.subtitle_ranks("arabic").items()}
    nouns |= {without_article(token) for token in tokens if token.startswith("ال")}
    heads = {word for word in lemmas | nouns if meanings.get(word)}
    spoken = Counter()
    for token, count in tokens.items():
        stems = [token] + [token[len(start):] for start in PREFIXES if token.startswith(start)]
        stem = next((stem for stem in stems if stem in heads and len(stem) > 2), None)
        if stem:
            spoken[stem] += count
    english = sources.subtlex()
    plain = set(sources.word_list("american-english"))  # names aren't in the list in lower case
    result = {}
    for word in heads:
        known = [english.get(part, 0) / 50 for part in meanings[word] if part in plain]
        rare = 4 if len(word) < 6 else 0.5  # few words are long
        if known and (spoken[word] or max(known) > rare):
            result[word] = math.log(spoken[word] + 1.5) + 0.4 * math.log(max(known) + 1) + (word in lemmas) * 0.5
    return result
