"""Japanese words, by their reading in hiragana."""
import math
import re
from collections import defaultdict

import sources

SMALL_CIRCLE = re.compile(r"\((arch|obs|obsc|vulg|X|derog|sl|m-sl|abbr|suf|pref|ctr|int|col|rare|poet|dated)\b")
GOOD_KINDS = re.compile(r"^\((n|adj-i|adj-na|v\d|v5\w|adv|n-\w+|vs)[,)]")
TO_HIRAGANA = {code: code - 0x60 for code in range(0x30A1, 0x30F5)}


def hiragana(text):
    return text.translate(TO_HIRAGANA)


def is_kana(text):
    return all("ぁ" <= letter <= "ゔ" or letter == "ー" for letter in text)


def forms(code):
    readings = {hiragana(reading.split("(")[0]) for _, reading, _, _ in sources.edict()}
    return {reading for reading in readings if is_kana(reading)}


def familiar(code):
    ranks, costs = sources.subtitle_ranks("japanese"), sources.japanese_costs()
    pictured = sources.annotations("ja")
    fame = defaultdict(float)
    for writing, reading, glosses, common in sources.edict():
        writing, reading = writing.split("(")[0], reading.split("(")[0]
        meaning = re.sub(r"^(\([^)]*\) ?)+", "", glosses)
        known = common or writing in pictured
        if not known or SMALL_CIRCLE.search(glosses) or not GOOD_KINDS.match(glosses) or meaning[:1].isupper():
            continue
        spoken = 80000 / (ranks[writing] + 10) if writing in ranks else 0
        value = (0.8 * math.log(spoken + 2) + (9000 - costs.get(writing, 9000)) / 2000 +
                 1.2 * math.log(1 + pictured.get(writing, 0)) + (1 if common else 0))
        word = hiragana(reading)
        fame[word] = max(value, fame[word])
    return fame
