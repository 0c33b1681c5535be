"""Reading and writing the word files in assets/Languages."""
import hashlib
import json
from datetime import date
from pathlib import Path

HERE = Path(__file__).resolve().parent
LANGUAGES = HERE.parent.parent / "assets/Languages"
FINGERPRINTS = HERE / "fingerprints.json"
FIRST_DAY = date(2022, 1, 1)  # has the first word of the daily lists


def days_before(year):
    return (date(year, 1, 1) - FIRST_DAY).days


def settled_days():
    """Two whole years ahead: whoever updates the game in that time never sees a day change that was played."""
    return days_before(date.today().year + 3)


def played_days():
    """Up to the date that it is somewhere on earth by now."""
    return (date.today() - FIRST_DAY).days + 2


def planned_days():
    return days_before(date.today().year + 6)


def read(path):
    return json.loads(path.read_text("utf-8"))


def write(path, value):
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(json.dumps(value, ensure_ascii=False, separators=(",", ":")) + "\n", "utf-8")


def lists(language, name):
    """Words by length of a file in the shape of LanguageData; empty when there is no file yet."""
    path = LANGUAGES / language / (name + ".json")
    if not path.exists():
        return {}
    entries = {entry["difficulty"]: entry["words"] for entry in read(path)["difficulties"]}
    return {length: words.split() if isinstance(words, str) else words for length, words in entries.items()}


def plain(language, name):
    path = LANGUAGES / language / (name + ".json")
    return read(path)["words"] if path.exists() else []


def rows(folder, language):
    """The rows of words in a file that people write; "#" begins a comment."""
    path = HERE / folder / (language + ".txt")
    lines = path.read_text("utf-8").splitlines() if path.exists() else []
    return [row for row in (line.partition("#")[0].strip().upper() for line in lines) if row]


def excluded(language):
    """Two sets: words that are no answers, and among them those that are no guesses either.

    Rows that begin with "!" are for slurs alone. Whatever else makes no fair answer may still be guessed.
    """
    answers, guesses = set(), set()
    for row in rows("exclude", language):
        answers.update(row.lstrip("!").split())
        if row.startswith("!"):
            guesses.update(row[1:].split())
    return answers, guesses


def included(language):
    """Words that a person picked because the frequency lists are too small to show them."""
    return set(" ".join(row for row in rows("include", language) if not row.startswith("?")).split())


def more_guesses(language):
    """Everyday words that the dictionaries lack: rows with "?" among those that a person picked."""
    return set(" ".join(row[1:] for row in rows("include", language) if row.startswith("?")).split())


def fingerprint(words):
    """Tells whether the first words of a list are still the same: their number and a digest."""
    return [len(words), hashlib.sha256(" ".join(words).encode()).hexdigest()[:16]]
