#!/usr/bin/env python3
"""Creates the word files in assets/Languages from general dictionaries and frequency lists.

    ./fetch.sh FOLDER          once, needs the network
    ./build.py FOLDER [English ...]

The daily lists have one word for each day. Days up to store.settled_days() keep their words forever; a build plans only
later days again, from the current words. Endless words also keep their positions, and new ones are added at the end.
Only words that have been excluded since are replaced, at the same position. Past days keep even those, because players
have them in their calendar, unless they are slurs.
Crosswords use the endless words: choose their events again afterwards (tools/trellune/Events.cpp).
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
    """Returns the settled days followed by planned ones, which repeat all words in a different order each time."""
    days = list(settled)
    while len(days) < store.planned_days():
        recent = set(days[-(len(pool) // 2):])
        coming = shuffled(pool, "%s %d" % (seed, len(days)))
        days += [word for word in coming if word not in recent] + [word for word in coming if word in recent]
    return days[:store.planned_days()]


def without_excluded(words, pool, unfair):
    """Returns a settled list with excluded words replaced at their positions.

    Prefers words that are new and equally long, so that the guesses of a game in progress still fit.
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
    """Returns the endless words, best known and shortest first, with some randomness to mix the lengths."""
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
