#!/usr/bin/env python3
"""Makes the word files of assets/Languages from general dictionaries and frequency lists.

    ./fetch.sh FOLDER          once, needs the network
    ./build.py FOLDER [English ...]

The order of daily and endless words is part of players' saves. Words that are there stay where they are and
new ones go to the end; only a word that has since been put on the exclusion list is replaced, in its place.
--fresh forgets the old order: only for a language that no player has seen.
"""
import argparse
import random

import answers
import languages
import sources
import store
import tutorial

SEED = 20240229


def continued(old, new, is_allowed, rank):
    """The old list with the new words after it; words no longer allowed are replaced in place."""
    have = set(old)
    coming = [word for word in new if word not in have]
    spares = sorted((word for word in coming), key=rank)
    result = []
    for word in old:
        if not is_allowed(word) and spares:
            spare = spares.pop(0)
            coming.remove(spare)
            print("  replaced", word, "by", spare)
            word = spare
        result.append(word)
    return result + coming


def shuffled(words, seed):
    words = sorted(words)
    random.Random("%s %s" % (SEED, seed)).shuffle(words)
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


def build(info, fresh):
    name, lengths = info["languageName"], info["difficulties"]
    no_answers, no_guesses = store.excluded(name)
    pool, guesses = answers.choose(info, no_answers, no_guesses)
    rank = {word: place for words in pool.values() for place, word in enumerate(words)}
    allowed = lambda word: word not in no_answers

    daily = {}
    for length in lengths:
        old = [] if fresh else store.lists(name, "Daily").get(length, [])
        daily[length] = continued(old, shuffled(pool[length], name + str(length)), allowed, lambda w: rank[w])
    endless = continued([] if fresh else store.plain(name, "Endless"), ladder(pool, name), allowed,
                        lambda word: rank[word])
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
        print(name, length, "daily", len(daily[length]), "guesses", len(guesses[length]))
    return {str(length): store.fingerprint(daily[length]) for length in lengths}


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("folder", help="the folder that fetch.sh filled")
    parser.add_argument("language", nargs="*", help="names of languages; all when left out")
    parser.add_argument("--fresh", action="store_true", help="forget the old order of the words")
    options = parser.parse_args()
    sources.use(options.folder)
    fingerprints = store.read(store.FINGERPRINTS) if store.FINGERPRINTS.exists() else {}
    for info in languages.LANGUAGES:
        if not options.language or info["languageName"] in options.language:
            fingerprints[info["languageName"]] = build(info, options.fresh)
    store.FINGERPRINTS.write_text(store.json.dumps(fingerprints, indent=1, ensure_ascii=False) + "\n", "utf-8")
    built = [info["languageName"] for info in languages.LANGUAGES if info["languageName"] in fingerprints]
    store.write(store.LANGUAGES / "Languages.json", {"default": "English", "languages": built})


if __name__ == "__main__":
    main()
