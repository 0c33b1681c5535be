"""The backgrounds of the prize wheel and the season pass."""

import math

from picture import dark, light
from shop import stand
from things import cloud, flower, pine, round_tree, sparkle

FAIR = {}
SEASON = {}

FLAGS = ("#EE6F6A", "#FFD36E", "#5FC0B4", "#7FA6EC", "#F58EB0", "#9B78DC")


def garland(p, left, right, sag, size):
    """Flags on a string from one point to the other."""
    (x1, y1), (x2, y2) = left, right
    p.stroke(f"M{x1} {y1}Q{(x1 + x2) / 2} {max(y1, y2) + 2 * sag} {x2} {y2}", "#8F78B8", 5)
    count = int((x2 - x1) / (size * 1.25))
    for i in range(count):
        t = (i + 0.5) / count
        x = (1 - t) ** 2 * x1 + 2 * t * (1 - t) * (x1 + x2) / 2 + t * t * x2
        y = (1 - t) ** 2 * y1 + 2 * t * (1 - t) * (max(y1, y2) + 2 * sag) + t * t * y2
        color = FLAGS[i % len(FLAGS)]
        with p.at(x, y, size / 60):
            p.path("M-24 0H24L4 46Q0 52-4 46Z", p.fade(light(color, 0.2), color))


def tent(p, x, y, size, color):
    """A striped big top; (x, y) is the middle of its foot."""
    with p.at(x, y, size / 100):
        p.box(-84, -70, 168, 72, "#FFF6E6", 4)
        for i in range(-3, 4, 2):
            p.box(i * 24 - 12, -70, 24, 72, light(color, 0.25))
        p.path("M-22 2V-40Q0-66 22-40V2Z", dark(color, 0.45))
        p.path("M-96-64Q-40-84 0-136Q40-84 96-64Z", p.fade(light(color, 0.15), color))
        for side in (-1, 1):
            p.path(f"M{side * 60}-64Q{side * 26}-86 0-136Q{side * 10}-84 {side * 22}-64Z", "#FFF6E6")
        for i in range(8):
            p.circle(-84 + 24 * i, -64, 12.5, color if i % 2 else "#FFF6E6")
        p.stroke("M0-134V-160", "#8F78B8", 4)
        p.path("M2-162L34-152L2-142Z", "#FFD36E")


def fair(p):
    """1080 x 2400. The wheel is shown in front of the middle, the button on the grass."""
    p.sky("#C2B2F0", "#E3CCF4", "#FFE0D2", "#FFEFD6")
    for turn in range(0, 360, 24):
        with p.at(540, 1060, 1, turn):
            p.path("M0 0L-76-1500H76Z", "#FFFFFF", 0.2)
    p.glow(540, 1060, 760, "#FFF8DC", 0.9)
    for x, y, size in ((120, 700, 0.9), (960, 640, 1.1), (60, 1300, 1), (1020, 1240, 0.8)):
        cloud(p, x, y, size, "#FFFFFF", 0.75)
    garland(p, (-60, 396), (540, 400), 50, 58)
    garland(p, (540, 400), (1140, 396), 50, 58)
    p.land([(0, 1640), (300, 1590), (640, 1620), (1080, 1570)], "#CFE3B4")
    for x, tall, color in ((352, 130, "#9CCB9A"), (720, 150, "#A9D29B"), (626, 110, "#9CCB9A")):
        round_tree(p, x, 1640, tall, color)
    tent(p, 148, 1690, 226, "#EE6F6A")
    tent(p, 932, 1680, 250, "#6FA0E8")
    p.land([(0, 1690), (360, 1664), (760, 1690), (1080, 1660)], p.fade("#BADB9E", "#93C98C"))
    p.oval(540, 1840, 470, 96, "#F6E3BE")
    for i in range(26):
        x = p.random.choice((p.random.uniform(20, 320), p.random.uniform(770, 1060)))
        flower(p, x, p.random.uniform(1740, 2360), 11, ("#FFFFFF", "#FFD36E", "#F7A3B8", "#C9B3F0")[i % 4])
    for x, y, size in ((90, 900, 18), (990, 940, 22), (200, 560, 14), (880, 540, 16), (540, 470, 12)):
        sparkle(p, x, y, size)


FAIR["fair"] = fair


def wheel_stand(p):
    """900 x 720; the wheel's axle is at (450, 60)."""
    p.oval(450, 690, 400, 26, "#2E2140", 0.16)
    for side in (-1, 1):
        top, foot = 450 + side * 26, 450 + side * 270
        p.path(f"M{top - 34} 40H{top + 34}L{foot + 40} 640H{foot - 40}Z", p.fade("#8259CC", "#5B349F"))
        p.path(f"M{top - 34} 40H{top - 12}L{foot - 14} 640H{foot - 40}Z", "#FFFFFF", 0.16)
    p.box(110, 616, 680, 74, p.fade("#FFD666", "#E9A41C"), 30)
    p.box(110, 616, 680, 22, "#FFFFFF", 11, 0.35)
    for i in range(9):
        p.circle(166 + 71 * i, 658, 11, "#FFF8DC")


def season(p):
    """984 x 320, with round corners: the path to the season's chest. The progress bar covers its lower half."""
    p.path("M0 256V48A48 48 0 0 1 48 0H936A48 48 0 0 1 984 48V272A48 48 0 0 1 936 320H48A48 48 0 0 1 0 272Z",
           p.fade("#BFA8F2", "#FBD9E4", "#FFE9CF"))
    p.glow(836, 70, 170, "#FFF8DC", 0.95)
    cloud(p, 600, 66, 0.42, "#FFFFFF", 0.8)
    cloud(p, 940, 60, 0.3, "#FFFFFF", 0.8)
    p.path("M0 172Q180 120 380 150T720 110T984 128V272A48 48 0 0 1 936 320H48A48 48 0 0 1 0 272Z", "#C9B6EE")
    p.path("M0 204Q240 150 500 176T984 134V272A48 48 0 0 1 936 320H48A48 48 0 0 1 0 272Z", p.fade("#B9DEA8", "#8FCB8C"))
    for x, tall in ((690, 70), (724, 54), (948, 76)):
        pine(p, x, 158, tall, "#5FA98C")
    stand(p, "GameResources/CHEST_GOLD_OPEN", 836, 84, 132)
    for x, y, size in ((744, 36, 11), (926, 30, 13), (530, 34, 9), (900, 104, 8)):
        sparkle(p, x, y, size)


SEASON["way"] = season
