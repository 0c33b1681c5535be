"""Reading and writing the word files in assets/Languages."""
import hashlib
import json
from pathlib import Path

HERE = Path(__file__).resolve().parent
LANGUAGES = HERE.parent.parent / "assets/Languages"
FINGERPRINTS = HERE / "daily.fingerprints.json"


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


def excluded(language):
    """Two sets: words that are no answers, and among them those that are no guesses either.

    A line of an exclusion file is a row of words; a row that begins with "!" is offensive, and "#" a comment.
    """
    answers, guesses = set(), set()
    for line in (HERE / "exclude" / (language + ".txt")).read_text("utf-8").splitlines():
        words = line.partition("#")[0].upper()
        answers.update(words.replace("!", " ").split())
        if words.startswith("!"):
            guesses.update(words[1:].split())
    return answers, guesses


def included(language):
    """Words that a person picked because the frequency lists are too small to show them."""
    lines = (HERE / "include" / (language + ".txt")).read_text("utf-8").splitlines()
    return {word for line in lines if not line.startswith("#") for word in line.split()}


def fingerprint(words):
    """Tells whether the first words of a list are still the same: their number and a digest."""
    return [len(words), hashlib.sha256(" ".join(words).encode()).hexdigest()[:16]]
