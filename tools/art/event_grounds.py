"""The backgrounds of the event games' boards: the worlds of their landing pages, distant and pale. Letters and counters
are shown on them, so only the lowest fifth has details. Shorter screens cut off the top."""

import math

from picture import mix
from things import bird, cloud, flower, round_tree

GROUNDS = {}


def ground(name):
    def register(draw):
        GROUNDS[name] = draw
        return draw

    return register


def ridge(y, rise, bends, turn):
    """A soft line of hills from edge to edge."""
    return [(x, y - rise * (math.sin(x / bends + turn) + 0.4 * math.sin(2.7 * x / bends))) for x in range(-60, 1201, 90)]


@ground("Trellune/ground")
def garden(p):
    """The garden of the tower, with the tower behind the hills."""
    p.sky("#CBE1F6", "#DCE7F8", "#EFEAF6", "#FBF0E4")
    for x, y, size, strength in ((130, 640, 1.5, 0.5), (985, 830, 1.9, 0.5), (900, 240, 1.3, 0.5), (60, 1290, 1.7, 0.42)):
        cloud(p, x, y, size, "#FFFFFF", strength)
    p.land(ridge(1990, 34, 210, 0.4), p.fade("#D5DFEE", "#D9EADB"))
    with p.at(962, 2072, 0.42):
        wall, roof = "#F8EADA", "#EFC4BE"
        p.box(-92, -420, 184, 440, p.fade(wall, "#EED5B6"), 6)
        for y in (-330, -240, -150, -60):
            p.box(-104, y, 208, 14, "#E6CFB8", 6)
        for y in (-392, -304, -214, -124):
            for x in (-44, 44):
                p.path(f"M{x - 17} {y + 46}V{y + 14}A17 17 0 0 1 {x + 17} {y + 14}V{y + 46}Z", "#C9E0EE")
        p.path("M-118-416Q-40-480 0-580Q40-480 118-416Q122-402 104-402H-104Q-122-402-118-416Z", roof)
        p.box(-3, -640, 6, 66, "#C9A27E", 3)
        p.path("M3-638Q30-650 62-634L48-616L62-598Q30-590 3-602Z", "#C6B4E6")
    p.land(ridge(2090, 30, 170, 2.2), p.fade("#CFE6CB", "#BBDDBB"))
    for x, y, size in ((70, 2126, 150), (178, 2140, 106), (768, 2130, 118)):
        round_tree(p, x, y, size, "#A9D3AC", "#C7AE95")
    p.land(ridge(2190, 22, 240, 4.1), p.fade("#BFE0B2", "#A5D2A4"))
    for i in range(18):
        x, y = (i * 211 + 40) % 1080, 2250 + (i * 67) % 130
        flower(p, x, y, 9, ("#FFFFFF", "#FFDDE4", "#FFEDB5")[i % 3], "#F6CF7A")


@ground("Seltrane/ground")
def lake(p):
    """A lake in the evening, in the same light as the hidden pictures."""
    shore = 2010
    p.sky("#DDD2F3", "#E9DAF3", "#F7E1EA", "#FDE9D3")
    p.glow(330, shore - 60, 620, "#FFF1CF", 0.9)
    p.circle(330, shore - 74, 58, "#FFF9E8", 0.95)
    for x, y, size, strength in ((940, 620, 1.8, 0.42), (110, 850, 1.5, 0.42), (190, 260, 1.3, 0.42), (1010, 1330, 1.6, 0.4)):
        cloud(p, x, y, size, "#FFFFFF", strength)
    for x, y in ((742, 1772), (800, 1744), (846, 1784)):
        bird(p, x, y, 20, "#A793C4")
    far, near = "#CDBFE6", "#B7A5DA"
    p.poly(
        [(560, shore + 4), (700, 1888), (770, 1924), (884, 1800), (984, 1900), (1040, 1864), (1140, 1930), (1140, shore + 4)],
        p.fade(far, mix(far, "#FBE6DC", 0.6)),
        26,
    )
    p.path(f"M-20 {shore + 4}V1930Q60 1900 140 1942T300 1990Q380 1996 430 {shore + 4}Z", p.fade(near, far))
    p.box(0, shore, 1080, 390, p.fade("#F6DFDF", "#D6C8EE", "#BFAEE2"))
    for i in range(26):
        share = i / 26
        y = shore + 16 + 360 * share**1.25
        p.oval((i * 389 + 90) % 1080, y, 26 + 84 * share, 2 + 3 * share, "#FFFFFF", 0.3)
    for i in range(12):
        share = i / 12
        p.oval(330 + 26 * math.sin(i * 2.3), shore + 10 + 200 * share, 46 - 20 * share, 3 + 2 * share, "#FFF6DD", 0.7)
    with p.at(690, 2074, 0.9):
        p.oval(0, 22, 66, 5, "#A995CE", 0.45)
        p.path("M-48 0H52L36 18H-34Z", "#9C7FC9")
        p.path("M-2-6V-120C34-86 46-42 48-6Z", "#FFFDF6")
        p.path("M-9-6V-102C-34-72-42-36-42-6Z", "#F3D9DD")
