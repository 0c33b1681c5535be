#!/usr/bin/env python3
"""Draws the pictures and icons under assets/. With arguments such as "Farm Life" or chest, draws only those with one of
them in their path."""

import sys

import game_icons  # noqa: F401, this and the next two add to the lists of other modules
import story_avatars  # noqa: F401
import worlds_far  # noqa: F401
from avatars import PORTRAITS
from badges import BADGES
from bundles import BUNDLES
from cosy import COSY
from event_grounds import GROUNDS
from feasts import FEASTS
from hidden_pictures import PICTURES
from icons import ICONS
from particles import PARTICLES
from picture import Picture, pale
from places import PLACES
from prizes import FAIR, SEASON, wheel_stand
from seasons import SEASONS
from shop import BANNERS
from tower import PIECES
from worlds import WORLDS

# Folder, size, drawings by name, and whether each also has a pale picture, shown until the player has won it.
COLLECTIONS = [
    ("Art/Backgrounds", (1080, 2400), {**WORLDS, **PLACES, **SEASONS, **FEASTS, **COSY}, True),
    ("Art/Seltrane", (900, 1200), PICTURES, False),
    ("Art", (1080, 2400), GROUNDS, False),
    ("Art/Shop", (960, 360), BANNERS, False),
    ("Art/Shop/Bundles", (960, 240), BUNDLES, False),
    ("Art/PrizeWheel", (1080, 2400), FAIR, False),
    ("Art/PrizeWheel", (900, 720), {"stand": wheel_stand}, False),
    ("Art/SeasonPass", (984, 320), SEASON, False),
    ("Icons", (96, 96), ICONS, False),
    ("Icons/Avatars", (100, 100), PORTRAITS, False),
    ("Icons/Badges", (100, 100), BADGES, True),
    ("Icons/Particles", (64, 64), PARTICLES, False),
    *(("Art/Trellune", (width, height), {name: draw}, False) for name, (width, height, draw) in PIECES.items()),
]

for folder, size, drawings, lockable in COLLECTIONS:
    for name, draw in drawings.items():
        path = f"{folder}/{name}"
        if len(sys.argv) > 1 and not any(word.lower() in path.lower() for word in sys.argv[1:]):
            continue
        picture = Picture(*size, seed=name)
        draw(picture)
        picture.save(path)
        if lockable:
            picture.save(f"{folder}/Locked/{name}", recolor=pale)
