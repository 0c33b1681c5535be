#!/usr/bin/env python3
"""Makes the word files of assets/Languages from general dictionaries and frequency lists.

    ./fetch.sh FOLDER          once, needs the network
    ./build.py FOLDER [English ...]

The daily lists have one word for each day. Days up to store.settled_days() keep their word for ever, so a build takes
them over and plans the days after them anew from the words of today. The endless words keep their places too, and new
ones go to the end. Only a word that has since been put on the exclusion list is replaced, in its place. Days that have
been keep even such a word, for people have it in their calendar, unless it is a slur.
Crosswords are laid out from the endless words: choose their events anew afterwards (tools/trellune/Events.cpp).
"""
import argparse
import random

import answers
import languages
import sources
import store
import tutorial

SEED = 20240229


def shuffled(words, seed):
    words = sorted(words)
    random.Random("%s %s" % (SEED, seed)).shuffle(words)
    return words


def days_from(settled, pool, seed):
    """The settled days and after them the planned ones: rounds through all words, each in an order of its own."""
    days = list(settled)
    while len(days) < store.planned_days():
        recent = set(days[-(len(pool) // 2):])
        coming = shuffled(pool, "%s %d" % (seed, len(days)))
        days += [word for word in coming if word not in recent] + [word for word in coming if word in recent]
    return days[:store.planned_days()]


def without_excluded(words, pool, unfair):
    """A settled list in which words that were excluded since have made room for others, each in its place.

    The others are new and, if there are such, as long, so that guesses of a game that has begun still fit.
    """
    words = list(words)
    for place in [place for place, word in enumerate(words) if unfair(place, word)]:
        distance = {}
        for other, word in enumerate(words):
            distance[word] = min(abs(other - place), distance.get(word, len(words)))
        new = max(pool, key=lambda word: (distance.get(word, len(words)), len(word) == len(words[place])))
        print("  replaced", words[place], "by", new)
        words[place] = new
    return words


def ladder(pool, seed):
    """Endless words from the best known and shortest on, with some unevenness so that lengths mix."""
    chance = random.Random("%s %s endless" % (SEED, seed))
    step = {}
    for length, words in pool.items():
        for place, word in enumerate(words):
            rare_letters = len(set(word)) / len(word)
            step[word] = place + 130 * (length - min(pool)) + 60 * rare_letters + chance.uniform(0, 160)
    return sorted(sorted(step), key=step.get)


def build(info):
    name, lengths = info["languageName"], info["difficulties"]
    no_answers, no_guesses = store.excluded(name)
    pool, guesses = answers.choose(info, no_answers, no_guesses)

    daily, known, played = {}, store.lists(name, "Daily"), store.played_days()
    for length in lengths:
        settled = known.get(length, [])[:store.settled_days()]
        settled = without_excluded(settled, pool[length],
                                   lambda day, word: word in (no_guesses if day < played else no_answers))
        daily[length] = days_from(settled, pool[length], name + str(length))
    steps = ladder(pool, name)
    endless = without_excluded(store.plain(name, "Endless"), steps, lambda _, word: word in no_answers)
    endless += [word for word in steps if word not in set(endless)]
    first = tutorial.WORDS[name].split()
    for word in [*first, *endless, *(word for words in daily.values() for word in words)]:
        guesses[len(word)].add(word)

    folder = store.LANGUAGES / name
    store.write(folder / "Language.json", info)
    store.write(folder / "Daily.json", {"difficulties": [
        {"difficulty": length, "words": daily[length]} for length in lengths]})
    store.write(folder / "Guesses.json", {"difficulties": [
        {"difficulty": length, "words": " ".join(sorted(guesses[length]))} for length in lengths]})
    store.write(folder / "Endless.json", {"words": endless})
    store.write(folder / "Tutorial.json", {"words": first})
    for length in lengths:
        print(name, length, "answers", len(pool[length]), "guesses", len(guesses[length]))
    return {"played days": played,
            "endless list": store.fingerprint(endless),
            **{"daily list of length %d" % length: store.fingerprint(daily[length][:store.settled_days()])
               for length in lengths}}


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("folder", help="the folder that fetch.sh filled")
    parser.add_argument("language", nargs="*", help="names of languages; all when left out")
    options = parser.parse_args()
    sources.use(options.folder)
    fingerprints = store.read(store.FINGERPRINTS) if store.FINGERPRINTS.exists() else {}
    for info in languages.LANGUAGES:
        if not options.language or info["languageName"] in options.language:
            fingerprints[info["languageName"]] = build(info)
    store.FINGERPRINTS.write_text(store.json.dumps(fingerprints, indent=1, ensure_ascii=False) + "\n", "utf-8")
    built = [info["languageName"] for info in languages.LANGUAGES if info["languageName"] in fingerprints]
    store.write(store.LANGUAGES / "Languages.json", {"default": "English", "languages": built})


if __name__ == "__main__":
    main()
