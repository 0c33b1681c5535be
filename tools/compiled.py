#!/usr/bin/env python3
"""Finds sources that a finished build didn't use: compiles headers that nothing includes, and reports the rest."""
import json
import shlex
import subprocess
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
FOLDERS = ("app", "bench", "cmake", "src", "tests", "tools")


def seen_by(build):
    deps = subprocess.run(["ninja", "-C", build, "-t", "deps"], check=True, capture_output=True, text=True).stdout
    paths = {line.strip() for line in deps.splitlines() if line.startswith(" ")}
    return {(build / path).resolve() for path in paths}


def compiler_of(build):
    """Returns the command for compiling the tests of the testers' build, which may include everything."""
    commands = json.loads((build / "compile_commands.json").read_text())
    words = shlex.split(next(each["command"] for each in commands if "TestersTests.dir" in each["command"]))
    return words[: words.index("-o")] + ["-fsyntax-only", "-x", "c++", "-"]


def main(build):
    sources = {path for folder in FOLDERS for path in (ROOT / folder).rglob("*") if path.suffix in (".h", ".cpp")}
    faults = 0
    for path in sorted(sources - seen_by(build)):
        if path.suffix == ".h":
            faults += subprocess.run(compiler_of(build), input=f'#include "{path}"\n', text=True, cwd=build).returncode != 0
        else:
            print(f"{path.relative_to(ROOT)} is part of no program")
            faults += 1
    return faults > 0


if __name__ == "__main__":
    sys.exit(main(Path(sys.argv[1]).resolve()))
