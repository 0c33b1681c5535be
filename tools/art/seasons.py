"""Backgrounds to collect: the seasons of the year. The rules for all backgrounds are in worlds.py."""

import math

from picture import light
from things import flower, grass, house, mushroom, pine, round_tree, rows, stars

SEASONS = {}


def season(name):
    return lambda draw: SEASONS.setdefault(name, draw)


def blossoms(p, x, y, across, down, count, colors):
    """A cloud of blossom: big soft balls, small bright flowers on them."""
    for i in range(count):
        turn, far = p.random.uniform(0, 6.28), p.random.uniform(0, 1) ** 0.5
        p.circle(
            x + across * far * math.cos(turn), y + down * far * math.sin(turn), p.random.uniform(40, 70), colors[i % 2]
        )
    for _ in range(count):
        turn, far = p.random.uniform(0, 6.28), p.random.uniform(0, 1) ** 0.5
        flower(p, x + across * far * math.cos(turn), y + down * far * math.sin(turn), 13, colors[2], colors[3])


@season("Cherry Blossom")
def cherry(p):
    p.sky("#BFE0F2", "#E3EBF5", "#FFE9EE", "#FFF1E4")
    p.glow(380, 620, 420, "#FFFFFF", 0.9)
    p.circle(380, 620, 92, "#FFF9EE")
    p.poly(
        [(-200, 1300), (180, 1040), (380, 1140), (640, 960), (900, 1140), (1280, 1300)],
        p.fade("#C9D3EC", "#E3E0EE"),
        90,
    )
    p.land([(-20, 1260), (300, 1210), (700, 1270), (1100, 1200)], p.fade("#F7D3DE", "#E6DDD0"))
    for i in range(26):
        x, y, r = i * 44, 1290 - p.random.uniform(0, 60), p.random.uniform(34, 62)
        p.circle(x, y, r, ("#F9C6D6", "#FBD3DF", "#F6BBCD")[i % 3])
        p.circle(x - r * 0.3, y - r * 0.35, r * 0.5, "#FFE3EB", 0.8)
    with p.at(220, 1270):  # a distant pagoda
        for level, (y, wide) in enumerate(((0, 92), (-92, 78), (-176, 64), (-252, 50))):
            p.box(-wide * 0.6, y - 66, wide * 1.2, 66, "#F7E6D8", 4)
            p.path(
                f"M{-wide * 1.25:.0f} {y - 58}Q{-wide * 0.7:.0f} {y - 74} {-wide * 0.5:.0f} {y - 100}H{wide * 0.5:.0f}"
                f"Q{wide * 0.7:.0f} {y - 74} {wide * 1.25:.0f} {y - 58}Z",
                "#C9858F",
            )
        p.stroke("M0-350V-420", "#C9858F", 8)
    p.box(0, 1330, 1080, 1070, p.fade("#D3ECF0", "#A3D3E0"))
    rows(p, 380, 1370, 230, 6, "#FFFFFF", 40, 0.6)
    # The red bridge and its reflection.
    p.path("M60 1800Q540 1560 1020 1800V1840Q540 1640 60 1840Z", "#E9A0A0", 0.28)
    for i in range(9):
        x = 120 + i * 105
        y = 1720 - 230 * (1 - ((x - 540) / 480) ** 2) * 0.82
        p.box(x - 10, y - 112, 20, 120, "#D8616A", 6)
        p.circle(x, y - 118, 14, "#F7C873")
    p.path("M40 1760Q540 1360 1040 1760V1806Q540 1430 40 1806Z", p.fade("#F08A8A", "#D8616A"))
    p.stroke("M60 1660Q540 1264 1020 1660", "#E9757B", 18)
    for x, y in ((300, 1790), (780, 1790)):
        p.box(x - 13, y - 190, 26, 230, "#D8616A", 6)
    p.land([(-20, 1780), (130, 1790), (330, 1960), (640, 2070), (1100, 2040)], p.fade("#C6E0A8", "#8FC293"))
    p.land([(820, 2090), (900, 1850), (1000, 1770), (1100, 1760)], p.fade("#C6E0A8", "#8FC293"))
    p.oval(1010, 1990, 200, 34, "#7DB58A", 0.6)
    p.path(
        "M850 2000Q960 1960 975 1800C990 1500 1030 1200 940 800C900 660 820 560 700 500L712 484C850 530 930 600 980 700"
        "C1000 640 1040 600 1100 570V2010Q960 1980 850 2000Z",
        p.fade("#B58A80", "#8F6A6A"),
    )
    colors = ("#F9BDD0", "#FFD0DD", "#FFF3F6", "#F08AA6")
    blossoms(p, 900, 440, 210, 130, 26, colors)
    blossoms(p, 690, 490, 130, 70, 14, colors)
    blossoms(p, 1040, 660, 90, 120, 12, colors)
    for i in range(44):
        x, y = p.random.uniform(0, 1080), p.random.uniform(560, 2380)
        with p.at(x, y, 1, p.random.randrange(360)):
            p.oval(0, 0, 13, 8, "#FFC6D6" if i % 2 else "#FFFFFF", 0.9)
    for x, y in ((430, 2110), (180, 2050), (640, 2190), (860, 2170), (300, 2250), (1000, 2290)):
        grass(p, x, y, 32, "#7DB58A")


@season("Autumn Woods")
def autumn(p):
    p.sky("#CFE3E6", "#FBEBD0", "#FFD9B0")
    p.glow(560, 640, 480, "#FFF6D0", 0.95)
    p.circle(560, 640, 84, "#FFF6D4")
    p.land([(-20, 1150), (300, 1060), (620, 1140), (1100, 1030)], p.fade("#F3CFA0", "#F7DDB5"))
    colors = ("#F3B870", "#EFA07A", "#F6CE85", "#E9B98A")
    for i, x in enumerate(range(10, 1100, 76)):
        round_tree(p, x, 1270 + 14 * (i % 3), 230 + 50 * ((i * 7) % 3), light(colors[i % 4], 0.35), "#C9A68C")
    p.land([(-20, 1290), (400, 1260), (760, 1290), (1100, 1250)], p.fade("#F0C98E", "#E9B473"))
    for i, (x, y, tall) in enumerate(((70, 1520, 560), (1010, 1530, 620), (230, 1440, 400), (870, 1430, 420))):
        round_tree(p, x, y, tall, ("#EE8F5E", "#F2A94E", "#F6C163", "#E9785A")[i], "#A5745A")
    p.land([(-20, 1500), (360, 1440), (720, 1480), (1100, 1440)], p.fade("#EFC07A", "#DFA05E"))
    p.path(
        "M500 1460Q620 1600 500 1760T420 2400H800Q720 2200 760 2000T700 1640T560 1460Z", p.fade("#FBE6BE", "#F1D09C")
    )
    with p.at(800, 1820, 1.15):  # a fox
        fur, white = "#EC8148", "#FFF6E8"
        p.oval(-10, 8, 170, 20, "#C07C42", 0.5)
        p.path("M-80-20C-200-10-230-100-170-150C-170-90-120-90-60-90Z", fur)
        p.path("M-170-150C-200-130-214-96-200-70C-180-100-168-110-156-112C-166-124-170-136-170-150Z", white)
        p.path("M-90 4C-110-70-50-130 10-134H60C76-80 70-30 62 4H36L30-40Q-10-20-40 4Z", p.fade("#F59A5C", fur))
        p.box(30, -46, 20, 54, "#6A3F3A", 9)
        p.box(-62, -16, 60, 22, "#6A3F3A", 11)
        p.path("M10-180L-6-250L52-214H80L134-250L120-180Q118-136 66-112Q14-136 10-180Z", fur)
        p.path("M12-176Q40-170 54-146L66-140L78-146Q92-170 118-176Q114-136 66-112Q16-136 12-176Z", white)
        p.circle(42, -176, 7, "#2E2140")
        p.circle(90, -176, 7, "#2E2140")
        p.oval(66, -118, 10, 7, "#2E2140")
    with p.at(260, 1900):  # a hedgehog among mushrooms
        p.oval(0, 6, 110, 14, "#C07C42", 0.5)
        p.path(
            "M-96 0L-108-24L-92-36L-96-60L-74-64L-68-90L-46-86L-32-106L-14-94L6-106L16-88L38-88L40-66L58-56L50 0Z",
            "#9A6F5C",
        )
        p.path("M40-56Q70-56 108-14Q100 2 40 2Q20-30 40-56Z", "#F3D3AE")
        p.circle(108, -14, 9, "#2E2140")
        p.circle(66, -32, 6, "#2E2140")
    mushroom(p, 110, 1930, 92)
    mushroom(p, 176, 1960, 56, "#F2A057")
    mushroom(p, 960, 2020, 100, "#D9655A")
    for i in range(70):
        x, y = p.random.uniform(0, 1080), p.random.uniform(700, 2380)
        if y < 1500 and i % 3:
            continue
        with p.at(x, y, 1, p.random.randrange(360)):
            p.path("M0-22Q20-4 0 22Q-20-4 0-22Z", ("#E9785A", "#F6C163", "#D9655A", "#FFE0A0")[i % 4])


@season("Winter Village")
def winter(p):
    p.sky("#93A5DC", "#B3BCE8", "#DCD0EC", "#FBE3E0")
    stars(p, 60, 40, 800)
    p.glow(820, 540, 290, "#FFFBE8", 0.85)
    p.circle(820, 540, 82, "#FFFBEA")
    with p.at(330, 650, 0.9, -8):  # a sledge crosses the sky
        coat = "#8088C4"
        for x in (-190, -100):
            p.path(
                f"M{x} 0C{x - 6}-24 {x + 40}-28 {x + 52}-22L{x + 66}-50L{x + 84}-44L{x + 70}-24L{x + 52} 0L{x + 64} 22H{x + 56}"
                f"L{x + 40} 4H{x + 14}L{x - 6} 24H{x - 14}Z",
                coat,
            )
        p.stroke("M-60-14L40-10", coat, 4)
        p.path("M20-40Q40 0 80-4H130Q150-30 146-56L120-30H70Q40-30 36-44Z", coat)
        p.stroke("M24 14H140Q160 12 160-4M50 0V14M110 0V14", coat, 6)
    p.poly(
        [(-200, 1330), (120, 990), (300, 1120), (500, 940), (800, 1220), (960, 1080), (1280, 1330)],
        p.fade("#C3CBEC", "#E3E1F2"),
        50,
    )
    p.poly([(500, 940), (590, 1024), (540, 1060), (500, 1020), (440, 1050), (424, 1008)], "#FFFFFF", 18)
    p.land([(-20, 1270), (300, 1210), (700, 1290), (1100, 1220)], p.fade("#E9EDFA", "#DCE3F5"))
    for i, x in enumerate(range(10, 1100, 88)):
        pine(p, x, 1310 + 10 * (i % 2), 130 + 40 * ((i * 5) % 3), "#A3BBD6")
    p.land([(-20, 1400), (400, 1350), (800, 1420), (1100, 1360)], p.fade("#F8FAFF", "#DFE6F6"))
    for x, y, wide, tall, wall in (
        (170, 1520, 210, 140, "#F3B8A6"),
        (430, 1480, 170, 120, "#F7D9A8"),
        (930, 1520, 220, 150, "#B7CBE8"),
        (680, 1560, 230, 160, "#F2A59B"),
    ):
        p.glow(x, y - 60, wide * 0.9, "#FFEBB0", 0.6)
        house(p, x, y, wide, tall, wall, "#FFFFFF", "#FFE79A")
        p.stroke(
            f"M{x - wide * 0.56:.0f} {y - tall + 10}L{x} {y - tall - wide * 0.38:.0f}L{x + wide * 0.56:.0f} {y - tall + 10}",
            "#C9D3EC",
            8,
        )
        p.box(x + wide * 0.2, y - tall - wide * 0.42, 30, 60, "#C98A80", 5)
        p.box(x + wide * 0.2 - 5, y - tall - wide * 0.45, 40, 16, "#FFFFFF", 8)
    with p.at(450, 1800):  # the tree of the square
        p.glow(0, -220, 300, "#FFF3C0", 0.6)
        p.oval(0, 6, 190, 20, "#B9C6E6", 0.7)
        pine(p, 0, 8, 480, "#6FB29A")
        for i, (x, y) in enumerate(
            (
                (-40, -330),
                (30, -300),
                (-70, -210),
                (10, -230),
                (74, -190),
                (-100, -90),
                (-36, -120),
                (40, -110),
                (108, -80),
                (0, -390),
            )
        ):
            p.circle(x, y, 14, ("#F28080", "#FFD769", "#FFFFFF", "#9AB8F0")[i % 4])
        p.stroke("M-60-270Q0-236 60-262M-104-130Q0-84 110-140", "#FFF3C0", 7, 0.9)
        with p.at(0, -486, 1.3):
            p.path("M0-34L10-11L34-10L15 5L22 29L0 15L-22 29L-15 5L-34-10L-10-11Z", "#FFDF70")
    p.land([(-20, 1800), (300, 1850), (700, 1790), (1100, 1850)], p.fade("#FFFFFF", "#D9E2F5", "#C3D0EC"))
    with p.at(800, 1990):  # a snowman
        p.oval(0, 6, 130, 18, "#AFC0E3", 0.6)
        p.stroke("M-60-150L-150-220M60-150L150-210", "#9A7466", 10)
        p.circle(0, -74, 92, p.fade("#FFFFFF", "#E3EAF8"))
        p.circle(0, -208, 66, p.fade("#FFFFFF", "#E9EEFA"))
        p.box(-70, -170, 140, 30, "#EE7D7D", 15)
        p.box(22, -160, 32, 84, "#E06A70", 12)
        p.box(-68, -276, 136, 20, "#6F77B0", 10)
        p.box(-44, -350, 88, 84, "#7D86C0", 12)
        p.box(-44, -296, 88, 18, "#EE7D7D")
        p.path("M0-214L60-198L0-192Z", "#F59A4C")
        for x, y in ((-22, -226), (22, -226), (0, -110), (0, -70), (0, -30)):
            p.circle(x, y, 8, "#4A4468")
    for i in range(110):
        p.circle(p.random.uniform(0, 1080), p.random.uniform(200, 2390), p.random.choice((5, 7, 10)), "#FFFFFF", 0.85)
