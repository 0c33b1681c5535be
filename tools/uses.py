#!/usr/bin/env python3
"""Finds includes and imports of folders in src/ that src/CMakeLists.txt doesn't allow."""
import re
import sys
from pathlib import Path

SOURCE = Path(__file__).parent.parent / "src"


def allowed_uses():
    """Returns the folders that each folder may use. A floor may use the floors it lists and everything that those use;
    a feature may use every floor, but only the features it lists."""
    uses, features = {}, []
    for kind, name, rest in re.findall(r"^game_(folder|feature)\((\w+)([^)]*)\)", (SOURCE / "CMakeLists.txt").read_text(), re.M):
        named = re.search(r"USES ([^)]*?)(?: LIBRARIES|$)", rest)
        named = named[1].split() if named else []
        if named[:1] == ["${GAME_FEATURES}"]:
            named = ["PlayerStats", *features]
        if kind == "feature":
            features.append(name)
            named.append("PlayerStats")
        below = set().union(*(uses[each] for each in named if each in uses and each not in features))
        uses[name] = {name, *named} | below
    return uses


def main():
    uses = allowed_uses()
    faults = 0
    for path in sorted(SOURCE.rglob("*")):
        if path.suffix not in (".h", ".cpp", ".qml"):
            continue
        folder = path.relative_to(SOURCE).parts[0]
        for number, line in enumerate(path.read_text().splitlines(), 1):
            used = re.match(r'#include "(\w+)/|import Game\.(\w+)', line)
            target = used and (used[1] or used[2])
            if target in uses and target not in uses.get(folder, ()):
                print(f"{path.relative_to(SOURCE.parent)}:{number}: {folder} does not use {target} (see src/CMakeLists.txt)")
                faults += 1
    return faults > 0


if __name__ == "__main__":
    sys.exit(main())
