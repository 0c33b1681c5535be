#!/usr/bin/env python3
"""Draws assets/Art/Backgrounds, and each picture once more without its colours, for those who have yet to collect it.
Names on the command line draw only those pictures."""

import sys

import worlds_far  # noqa: F401, adds its pictures to WORLDS
from cosy import COSY
from picture import Picture, pale
from places import PLACES
from seasons import SEASONS
from worlds import WORLDS

for name, draw in {**WORLDS, **PLACES, **SEASONS, **COSY}.items():
    if len(sys.argv) < 2 or name in sys.argv[1:]:
        picture = Picture(1080, 2400, seed=name)
        draw(picture)
        picture.save(f"Art/Backgrounds/{name}")
        picture.save(f"Art/Backgrounds/Locked/{name}", recolor=pale)
