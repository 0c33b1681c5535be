"""Reading and writing the word files in assets/Languages."""
import hashlib
import json
from datetime import date
from pathlib import Path

HERE = Path(__file__).resolve().parent
LANGUAGES = HERE.parent.parent / "assets/Languages"
FINGERPRINTS = HERE / "fingerprints.json"
FIRST_DAY = date(2022, 1, 1)  # the date of the first word in the daily lists


def days_before(year):
    return (date(year, 1, 1) - FIRST_DAY).days


def settled_days():
    """At least two years ahead: players who update the game in that time never see a played day change."""
    return days_before(date.today().year + 3)


def played_days():
    """Includes today's date in every time zone."""
    return (date.today() - FIRST_DAY).days + 2


def planned_days():
    return days_before(date.today().year + 6)


def read(path):
    return json.loads(path.read_text("utf-8"))


def write(path, value):
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(json.dumps(value, ensure_ascii=False, separators=(",", ":")) + "\n", "utf-8")


def lists(language, name):
    """Returns the words by length from a file in the format of LanguageData; empty if there is no file yet."""
    path = LANGUAGES / language / (name + ".json")
    if not path.exists():
        return {}
    entries = {entry["difficulty"]: entry["words"] for entry in read(path)["difficulties"]}
    return {length: words.split() if isinstance(words, str) else words for length, words in entries.items()}


def plain(language, name):
    path = LANGUAGES / language / (name + ".json")
    return read(path)["words"] if path.exists() else []


def rows(folder, language):
    """Returns the rows of words in a hand-written file; "#" starts a comment."""
    path = HERE / folder / (language + ".txt")
    lines = path.read_text("utf-8").splitlines() if path.exists() else []
    return [row for row in (line.partition("#")[0].strip().upper() for line in lines) if row]


def excluded(language):
    """Returns two sets: words that can't be answers, and those of them that can't be guesses either.

    Only slurs, in rows with "!", can't be guessed. All other unfair answers can.
    """
    answers, guesses = set(), set()
    for row in rows("exclude", language):
        answers.update(row.lstrip("!").split())
        if row.startswith("!"):
            guesses.update(row[1:].split())
    return answers, guesses


def included(language):
    """Returns words picked by a person, because the frequency lists are too small to contain them."""
    return set(" ".join(row for row in rows("include", language) if not row.startswith("?")).split())


def more_guesses(language):
    """Returns everyday words that are missing in the dictionaries: the hand-written rows with "?"."""
    return set(" ".join(row[1:] for row in rows("include", language) if row.startswith("?")).split())


def fingerprint(words):
    """Returns the number of words and a digest, to check later whether they are still the same."""
    return [len(words), hashlib.sha256(" ".join(words).encode()).hexdigest()[:16]]
