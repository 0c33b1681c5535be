#!/usr/bin/env python3
"""Finds remote settings that the publisher can't change, because VGRemoteConfigSettings.json doesn't list their keys."""
import json
import re
import sys
from pathlib import Path

PROJECT = Path(__file__).parent.parent
LIST = PROJECT / "assets/Settings/Vantigo/VGRemoteConfigSettings.json"
SETTING = re.compile(r'constexpr \w+Setting \w+(?:\{| = publisherSwitch\()\s*"(\w+)"([^;]*);')


def main():
    listed = {each["name"] for each in json.loads(LIST.read_text())["CustomDefaultValues"]}
    faults = 0
    for path in sorted((PROJECT / "src").rglob("*.*")):
        if path.suffix not in (".h", ".cpp"):
            continue
        for key, rest in SETTING.findall(path.read_text()):
            if key not in listed and "Firebase" not in rest:
                print(f"{path.relative_to(PROJECT)}: {LIST.name} doesn't list {key}")
                faults += 1
    return faults > 0


if __name__ == "__main__":
    sys.exit(main())
