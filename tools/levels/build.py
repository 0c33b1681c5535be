#!/usr/bin/env python3
"""Writes the levels of all languages to assets/Data/NormalMode. Run it again after changing the words.

Each world has ten levels. Its words are a slice of the endless list, which starts with the best-known words, so each
world is a little harder than the one before. Word lengths also increase from level to level. A player's progress is
saved as a number of levels: add new worlds at the end of WORLDS, and don't change the lengths of published ones.
"""
import json
from pathlib import Path

ASSETS = Path(__file__).resolve().parent.parent.parent / "assets"
WORDS = 45  # of each length in a world
SAVED_WORDS = 60  # how many other words are played before one is repeated

# The shortest and the longest word of each level, as positions in the language's list of lengths: "12" allows its first
# and second length. "*" marks a level with unlimited rows, for a word longer than those around it.
WORLDS = [
    "11 11 12 12 11 22 22* 12 22 22",
    "12 22 12 22 22 12 33* 22 12 23",
    "22 12 22 23 22 22 33* 23 22 23",
    "12 22 23 22 33 22 44* 23 22 33",
    "22 23 22 33 23 22 44* 23 33 23",
    "22 33 23 22 33 23 44* 33 23 33",
    "23 23 33 22 33 34 44* 23 33 34",
    "23 33 23 34 33 23 44* 33 34 33",
    "23 33 34 33 23 44 44* 33 34 44",
    "33 34 23 44 33 34 44* 34 33 44",
]
PIECES = {2, 4, 5, 7, 8, 10}  # levels that give a piece of the world's picture: one for each of its pieces
CARDS = {3, 9}  # levels with the card game


def level(number, lengths, tries):
    data = {
        "maxTries": 0 if lengths.endswith("*") else tries,
        "difficultyMin": int(lengths[0]),
        "difficultyMax": int(lengths[1]),
        "hint_random_letter_enabled": True,
        "hint_keyboard_incorrect_letters_enabled": True,
    }
    if number in PIECES:
        data["has_Theme"] = True
    elif number in CARDS:
        data["has_MiniGame"] = True
    return data


def words_of(world, endless, lengths):
    """Returns words of each length in this world, spread evenly over the world's slice of the list."""
    played = {place for pair in WORLDS[world].split() for place in range(int(pair[0]), int(pair[1]) + 1)}
    matrix = []
    for place in sorted({min(place, len(lengths)) for place in played}):
        words = [word for word in endless if len(word) == lengths[place - 1]]
        part = words[len(words) * world // len(WORLDS) : len(words) * (world + 1) // len(WORLDS)]
        count = min(WORDS, len(part))
        matrix.append(
            {"difficulty": lengths[place - 1], "words": [part[i * len(part) // count] for i in range(count)]}
        )
    return matrix


def build(language):
    folder = ASSETS / "Languages" / language
    lengths = json.loads((folder / "Language.json").read_text())["difficulties"]
    endless = json.loads((folder / "Endless.json").read_text())["words"]
    worlds = {}
    for world, row in enumerate(WORLDS):
        worlds[str(world + 1)] = {
            "WorldName": f"World{world + 1}_Name",
            "WorldDescription": f"World{world + 1}_Description",
            "levels": [level(i, pair, 6 + world // 3) for i, pair in enumerate(row.split(), 1)],
            "wordMatrix": words_of(world, endless, lengths),
        }
    # The last world repeats its first level forever, with any of the daily words and a card game after each.
    treasure = level(min(CARDS), "14", 9)
    worlds[str(len(WORLDS) + 1)] = {
        "WorldName": "World0_Name",
        "WorldDescription": "World0_Description",
        "levels": [treasure, treasure],
        "wordMatrix": [],
    }
    return {"language": language, "Worlds": worlds, "settings": {"number_of_played_words_saved": SAVED_WORDS}}


def main():
    target = ASSETS / "Data/NormalMode"
    target.mkdir(parents=True, exist_ok=True)
    for language in json.loads((ASSETS / "Languages/Languages.json").read_text())["languages"]:
        text = json.dumps(build(language), ensure_ascii=False, separators=(",", ":"))
        file = target / f"NormalModeConfig_{language.upper()}.json"
        file.write_text(text + "\n", encoding="utf-8")
        print(f"{file.relative_to(ASSETS)}: {len(text.encode()) // 1024} KB")


if __name__ == "__main__":
    main()
