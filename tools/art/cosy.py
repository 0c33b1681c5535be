"""Backgrounds to collect: animals, sweets and quiet hours. The rules for all backgrounds are in worlds.py."""

from picture import dark, light
from things import cloud, flower, grass, heart, stars

COSY = {}


def cosy(name):
    return lambda draw: COSY.setdefault(name, draw)


@cosy("Panda Grove")
def panda_grove(p):
    p.sky("#CFEBD3", "#E3F3D3", "#FBF6D8")
    p.glow(540, 700, 500, "#FFFCE0", 0.95)
    p.poly([(-200, 1300), (200, 1000), (420, 1120), (700, 930), (1300, 1300)], p.fade("#BFE0CB", "#D9EDCB"), 100)

    def bamboo(x, wide, top, base, color):
        p.box(
            x - wide / 2,
            top,
            wide,
            base - top,
            p.fade(dark(color, 0.06), light(color, 0.35), color, across=True),
            wide * 0.2,
        )
        y = base - wide * 2
        while y > top:
            p.box(x - wide * 0.58, y, wide * 1.16, wide * 0.22, dark(color, 0.12), wide * 0.1)
            y -= wide * 5

    def leaves(x, y, size, color, flip=False):
        with p.at(x, y, size, 0, flip):
            for turn, long in ((60, 1.1), (95, 1.25), (130, 0.95)):
                with p.at(0, 0, long, turn):
                    p.path("M0 0Q-17-50 0-120Q17-50 0 0Z", color)

    for i, x in enumerate(range(30, 1100, 74)):
        bamboo(x, 20, -20, 1380, ("#B9DDB0", "#C6E4B5")[i % 2])
        leaves(x, 420 + (i * 217) % 700, 0.7, "#BFE0AE", i % 2 == 0)
    p.land([(-20, 1370), (400, 1330), (760, 1380), (1100, 1330)], p.fade("#BFE0A0", "#A9D494"))
    for x, wide, color in ((60, 50, "#93C77F"), (165, 40, "#A3D18A"), (930, 42, "#A3D18A"), (1030, 54, "#93C77F")):
        bamboo(x, wide, -20, 1700, color)
    for x, y, size, flip in (
        (80, 540, 1.2, False),
        (180, 820, 1.0, False),
        (70, 1120, 1.2, False),
        (920, 480, 1.1, True),
        (1010, 760, 1.3, True),
        (925, 1060, 1.0, True),
    ):
        leaves(x, y, size, "#7FBB77", flip)
    p.land([(-20, 1640), (300, 1580), (720, 1640), (1100, 1590)], p.fade("#ACD890", "#7FBF83"))

    def panda(x, y, size, flip=False):
        black, white = "#5A5570", "#FFFDF8"
        with p.at(x, y, size, 0, flip):
            p.oval(0, 10, 200, 24, "#65A873", 0.6)
            p.path("M-150 0C-180-140-110-230 0-230C110-230 180-140 150 0Z", p.fade(white, "#F0E9E0"))
            p.oval(-120, -20, 66, 40, black)
            p.oval(120, -20, 66, 40, black)
            p.oval(-128, -20, 30, 20, "#8D87A5")
            p.oval(128, -20, 30, 20, "#8D87A5")
            p.circle(-88, -356, 42, black)
            p.circle(88, -356, 42, black)
            p.path(
                "M-130-260C-130-350-70-384 0-384C70-384 130-350 130-260C130-190 70-170 0-170C-70-170-130-190-130-260Z",
                white,
            )
            p.oval(-52, -272, 34, 40, black)
            p.oval(52, -272, 34, 40, black)
            p.circle(-46, -276, 11, white)
            p.circle(46, -276, 11, white)
            p.oval(0, -236, 17, 11, black)
            p.stroke("M-18-212Q0-196 18-212", black, 7)
            p.circle(-88, -220, 15, "#F9C3CB")
            p.circle(88, -220, 15, "#F9C3CB")
            p.stroke("M-70-60L120-190", "#8CC276", 20)
            p.path("M110-184Q150-250 190-240Q180-190 110-184Z", "#74B26F")
            p.stroke("M-132-140Q-110-80-40-84M132-140Q120-120 70-126", black, 54)

    panda(430, 1890, 1.15)
    panda(800, 1960, 0.66, True)
    p.land([(-20, 2030), (400, 1990), (760, 2050), (1100, 2000)], p.fade("#A3D48A", "#6DB27C"))
    for i in range(26):
        x, y = p.random.uniform(0, 1080), p.random.uniform(2060, 2370)
        grass(p, x, y, 34, "#8CC886")
        if i % 3 == 0:
            flower(p, x + 30, y - 20, 13, "#FFFFFF")


@cosy("Rainy Afternoon")
def rainy(p):
    p.sky("#F3DFCF", "#EED3C0", "#E6C3AE")
    for x in range(40, 1080, 180):
        for y in range(80, 1600, 220):
            with p.at(x + 90 * ((y // 220) % 2), y):
                p.path("M0-26Q20-8 0 22Q-20-8 0-26Z", "#FBEFE3", 0.75)
    # The window.
    p.box(110, 420, 860, 1010, "#FFFBF4", 60)
    p.box(150, 460, 780, 930, p.fade("#A9BFD9", "#C3D3E0", "#D6E0DE"), 32)
    cloud(p, 350, 640, 1.1, "#E6EDF3", 0.8)
    cloud(p, 740, 590, 1.2, "#DDE6EF", 0.8)
    for i, x in enumerate(range(160, 920, 84)):
        tall = (260, 380, 200, 320, 240)[i % 5]
        p.box(x, 1390 - tall, 78, tall, ("#A3B8CE", "#B3C3D4")[i % 2], 8)
        for k in range(int(tall / 60)):
            p.box(x + (14 if (i + k) % 2 else 44), 1416 - tall + 56 * k, 20, 26, "#FFE7AE", 5, 0.9)
    for _ in range(70):
        x, y = p.random.uniform(170, 900), p.random.uniform(480, 1330)
        p.stroke(f"M{x:.0f} {y:.0f}l-8 40", "#FFFFFF", 5, 0.6)
    for _ in range(22):
        x, y = p.random.uniform(180, 900), p.random.uniform(500, 1330)
        p.path(f"M{x:.0f} {y:.0f}q16 24 0 32q-16-8 0-32z", "#FFFFFF", 0.8)
    p.box(526, 460, 28, 930, "#FFFBF4")
    p.box(150, 850, 780, 24, "#FFFBF4")
    for flip in (False, True):
        with p.at(540, 0, 1, 0, flip):
            p.path(
                "M-520 380H-260C-280 700-340 900-470 1060C-480 1200-480 1340-470 1480H-520Z",
                p.fade("#E9A3A0", "#D98B92"),
            )
            p.stroke("M-470 400C-470 700-480 860-500 1000M-390 400C-400 640-430 820-480 980", "#F6C3BC", 12, 0.6)
            p.stroke("M-520 1062H-452", "#F5D08A", 24)
    p.box(10, 352, 1060, 34, "#B98263", 17)
    # The sill with a sleeping cat.
    p.box(50, 1430, 980, 74, p.fade("#FFFBF4", "#EBD9C8"), 24)
    with p.at(620, 1436, 1.1):
        fur, stripe = "#F3B274", "#DB8E50"
        p.oval(0, 0, 200, 12, "#C9AD98", 0.6)
        p.path("M-180 0C-200-90-110-150 0-146C120-150 200-90 180 0Z", p.fade(light(fur, 0.2), fur))
        p.stroke("M-20-140Q-8-110-22-84M40-142Q54-110 40-82M98-128Q114-100 100-74", stripe, 15)
        p.stroke("M170-24C120 6 20 4-30-16", stripe, 36)
        p.path("M-210-40C-226-96-216-140-210-158L-172-130H-128L-90-158C-84-130-76-90-92-40C-110-4-192-4-210-40Z", fur)
        p.path("M-202-142L-176-124L-200-110ZM-98-142L-124-124L-100-110Z", "#F9C9BC")
        p.stroke("M-192-70Q-180-58-168-70M-134-70Q-122-58-110-70", "#5B3A3A", 7)
        p.path("M-158-50H-142L-150-40Z", "#E4787A")
        p.stroke("M-150-128V-106M-166-126V-110M-134-126V-110", stripe, 8)
    with p.at(250, 1434):  # a plant
        for turn, color in ((-50, "#8CC49A"), (-20, "#74B48A"), (14, "#8CC49A"), (46, "#74B48A")):
            with p.at(0, -80, 1, turn):
                p.path("M0 0C-50-50-40-130 0-180C40-130 50-50 0 0Z", color)
                p.stroke("M0-10V-140", light(color, 0.4), 5)
        p.path("M-66-100H66L50 0H-50Z", p.fade("#F2A48C", "#DB7F6C"))
        p.box(-74, -116, 148, 30, "#F6B8A2", 12)
    # The table below: tea, a book, biscuits.
    p.box(0, 1760, 1080, 640, p.fade("#D9A77E", "#C08C66"))
    p.box(0, 1760, 1080, 24, "#EEC49C")
    with p.at(330, 1960, 1.1):
        p.oval(0, 10, 200, 40, "#A5714E", 0.45)
        p.oval(0, 0, 190, 36, "#FFFFFF")
        p.oval(0, -4, 130, 20, "#E6E3EE")
        p.stroke("M104-120A46 46 0 1 1 96-50", "#8FAFD6", 22)
        p.path("M-116-160H116C116-60 80-8 40-4H-40C-80-8-116-60-116-160Z", p.fade("#A9C6E6", "#86A6D0"))
        p.oval(0, -160, 116, 24, "#D3E3F5")
        p.oval(0, -156, 98, 17, "#C98A5C")
        heart(p, -10, -78, 30, "#FFFFFF", 0, 0.85)
        p.stroke("M-40-200q-24-36 0-70t0-70M30-204q-24-36 0-70t0-70", "#FFFFFF", 13, 0.55)
    with p.at(770, 2010, 1.1, 8):
        p.path("M-210-70Q-100-104 0-60Q100-104 210-70V70Q100 40 0 84Q-100 40-210 70Z", "#9A79C6")
        p.path("M-196-84Q-100-114 0-72V66Q-100 28-196 56ZM196-84Q100-114 0-72V66Q100 28 196 56Z", "#FFFBF0")
        for y in (-56, -26, 4):
            p.stroke(f"M-170 {y}Q-100 {y - 18}-30 {y + 8}M170 {y}Q100 {y - 18} 30 {y + 8}", "#D9CBB8", 7)
        p.path("M120-92V20L136 4L152 24V-88Z", "#EE7F86")
    for x, y in ((250, 2200), (400, 2250), (560, 2210)):
        p.circle(x + 3, y + 9, 60, "#A5714E", 0.4)
        p.circle(x, y, 58, "#EDBE7E")
        for dx, dy in ((-20, -12), (18, -20), (22, 14), (-8, 18), (-32, 18)):
            p.circle(x + dx, y + dy, 8, "#8F5B42")


@cosy("Ice Cream Hills")
def ice_cream(p):
    p.sky("#B5DDF3", "#DCE3F7", "#FBE0EC", "#FFEFD9")
    p.glow(250, 580, 360, "#FFFFFF", 0.8)
    with p.at(250, 580):  # a slice of orange for a sun
        p.circle(0, 0, 116, "#FBB763")
        p.circle(0, 0, 100, "#FFF1D3")
        for turn in range(0, 360, 45):
            with p.at(0, 0, 1, turn):
                p.poly([(0, -12), (30, -84), (-30, -84)], "#FFC878", 14)
    for x, y, size, color in (
        (760, 520, 1.1, "#FFF3F7"),
        (920, 860, 0.9, "#FFFFFF"),
        (480, 800, 0.7, "#FFF3F7"),
        (110, 950, 0.8, "#FFFFFF"),
    ):
        cloud(p, x, y, size, color, 0.85)
        for i in range(8):
            with p.at(
                x + p.random.uniform(-90, 90) * size,
                y + p.random.uniform(-30, 24) * size,
                size,
                p.random.randrange(180),
            ):
                p.box(-9, -3, 18, 6, ("#F7A3B8", "#8FD3C6", "#FFD36E", "#B9A3E6")[i % 4], 3)

    def scoop(x, y, r, color, sauce=None):
        p.circle(x, y, r, p.fade(light(color, 0.35), color))
        if sauce:
            with p.at(x, y, r / 100):
                p.path(
                    "M-94-34C-80-110 80-110 94-34C94 0 66 0 62-20C56 16 24 16 20-14C14 30-20 30-24-10C-30 12-56 10-60-20C-66 0-94 0-94-34Z",
                    sauce,
                )
                p.stroke("M-60-52Q-40-78-10-82", "#FFFFFF", 9, 0.5)

    for x, y, r, color, sauce in (
        (100, 1330, 190, "#F9C9DA", None),
        (960, 1320, 220, "#C6E9DC", None),
        (430, 1360, 210, "#FBE3B8", None),
        (700, 1370, 170, "#D6C6F2", None),
    ):
        scoop(x, y, r, color, sauce)
    p.land([(-20, 1400), (300, 1370), (700, 1420), (1100, 1380)], p.fade("#FFF3E6", "#FBDDE0"))
    with p.at(540, 1770):  # the sundae stands like a castle
        p.glow(0, -320, 380, "#FFFFFF", 0.6)
        scoop(-110, -330, 124, "#F7A9C0", "#C8866E")
        scoop(110, -330, 124, "#A9DFC8")
        scoop(0, -480, 130, "#FFF0C8", "#F2859F")
        p.circle(10, -640, 36, "#E4495B")
        p.circle(-2, -652, 10, "#FFFFFF", 0.7)
        p.stroke("M14-672Q20-720 56-734", "#7FAF78", 8)
        with p.at(150, -500, 1, 26):
            p.box(-20, -190, 40, 260, "#DBA56C", 16)
            p.stroke("M-18-150L18-120M-18-100L18-70M-18-50L18-20", "#F6D3A0", 8)
        p.path(
            "M-240-300H240C230-150 130-90 40-76V-16H110Q130 0 130 16H-130Q-130 0-110-16H-40V-76C-130-90-230-150-240-300Z",
            p.fade(("#FFFFFF", 0.92), ("#D6EAF7", 0.95)),
        )
        p.path("M-206-262H206C190-160 110-114 0-110C-110-114-190-160-206-262Z", p.fade("#F9BFD0", "#F59AB3"))
        p.path("M-198-232Q-100-196 0-226T198-232L206-262H-206Z", "#FFF6EC")
        p.stroke("M-196-236Q-170-150-90-120", "#FFFFFF", 14, 0.7)
    p.land([(-20, 1820), (260, 1760), (600, 1830), (1100, 1760)], p.fade("#FBD0DC", "#F0AFC6"))
    for x, y, size, cone, top in (
        (150, 1950, 1.0, 0, "#C9B3F0"),
        (930, 1940, 1.1, 0, "#A9DFC8"),
        (300, 2120, 0.9, 0, "#FFE3A0"),
        (800, 2150, 1.0, 0, "#F7A3B8"),
    ):
        with p.at(x, y, size):  # cones planted as trees
            p.oval(0, 4, 70, 14, "#D98FAE", 0.5)
            p.path("M-56-130H56L12 0Q0 10-12 0Z", p.fade("#F3CB94", "#DBA56C"))
            p.stroke("M-44-124L16-20M-8-126L30-60M44-124L-16-20M8-126L-30-60", "#C48A54", 5, 0.6)
            p.path(
                "M-70-124Q-76-160-46-166Q-40-210 0-206Q2-236 24-246Q20-220 36-206Q60-196 52-166Q76-160 70-124Q0-100-70-124Z",
                p.fade(light(top, 0.4), top),
            )
            p.stroke("M-44-150Q0-130 50-156M-30-186Q0-172 34-188", light(top, 0.6), 8, 0.8)
    for i in range(60):
        with p.at(p.random.uniform(0, 1080), p.random.uniform(1860, 2380), 1, p.random.randrange(180)):
            p.box(-15, -5, 30, 10, ("#FFFFFF", "#8FD3C6", "#FFD36E", "#B9A3E6", "#F2859F")[i % 5], 5)


@cosy("Desert Bloom")
def desert(p):
    p.sky("#A9C3EC", "#DCCBEA", "#FFD0C0", "#FFE0A8")
    p.glow(640, 1130, 460, "#FFF3C8", 0.95)
    p.circle(640, 1110, 120, "#FFF0BE")
    stars(p, 30, 60, 520)
    for x, y, size in ((240, 560, 1.0), (850, 480, 0.8), (930, 800, 0.7)):
        cloud(p, x, y, size, "#FFEAEA", 0.6)
    for x, wide, top, color in ((200, 200, 980, "#E9A895"), (930, 190, 1040, "#EDB39B"), (420, 90, 1110, "#F0BDA3")):
        p.poly(
            [
                (x - wide * 1.25, 1400),
                (x - wide, top + 90),
                (x - wide * 0.72, top),
                (x + wide * 0.7, top),
                (x + wide, top + 100),
                (x + wide * 1.25, 1400),
            ],
            p.fade(color, light(color, 0.4)),
            30,
        )
        for k in (1, 2):
            p.box(x - wide * 0.85, top + 70 * k, wide * 1.7, 18, light(color, 0.3), 9, 0.7)
    p.land([(-20, 1340), (300, 1290), (700, 1350), (1100, 1300)], p.fade("#F9CFA0", "#F3BB8C"))
    p.land([(-20, 1500), (300, 1550), (700, 1470), (1100, 1540)], p.fade("#F7C795", "#EBA77C"))

    def cactus(x, y, size, color="#7FB98F", bloom="#F5859F"):
        with p.at(x, y, size):
            p.oval(0, 4, 110, 16, "#C9825E", 0.45)
            p.stroke("M0 0V-330M0-110Q-110-100-110-220M0-160Q100-150 100-280", color, 66)
            p.stroke("M-16-10V-320M-118-150V-216M92-200V-276", light(color, 0.4), 8, 0.7)
            p.stroke("M14-10V-326M-98-140V-220M110-190V-280", dark(color, 0.1), 7, 0.6)
            for cx, cy in ((0, -370), (-110, -258), (100, -318)):
                flower(p, cx, cy, 20, bloom, "#FFE08A")

    cactus(170, 1640, 1.0)
    cactus(930, 1600, 0.75, "#8CC29A", "#FFB05C")
    p.land([(-20, 1720), (400, 1660), (760, 1740), (1100, 1680)], p.fade("#F6C08C", "#E59A72"))
    with p.at(640, 1850, 1.1):  # a desert hare
        fur = "#E9C6A0"
        p.oval(0, 6, 120, 15, "#C9825E", 0.5)
        p.circle(-86, -38, 24, "#FFF6E8")
        p.path("M-84 0C-110-100-30-150 40-130C80-110 84-40 74 0Z", p.fade(light(fur, 0.3), fur))
        for turn, cx in ((-18, 38), (8, 66)):
            with p.at(cx, -200, 1, turn):
                p.oval(0, -60, 20, 76, fur)
                p.oval(0, -56, 9, 54, "#F5B5A5")
        p.circle(54, -172, 54, light(fur, 0.2))
        p.circle(76, -180, 7, "#2E2140")
        p.path("M92-164H106L99-154Z", "#DB7F6C")
        p.oval(-20, -18, 50, 22, fur)
    with p.at(330, 1950, 1.1):  # round cacti and stones
        for x, r in ((-70, 62), (40, 84), (130, 50)):
            p.circle(x, -r * 0.8, r, p.fade("#A9D6A6", "#74B08A"))
            for k in (-0.6, 0, 0.6):
                p.stroke(
                    f"M{x + r * k * 0.5:.0f} {-r * 1.74:.0f}Q{x + r * k * 1.5:.0f} {-r * 0.8:.0f} {x + r * k * 0.6:.0f} {r * 0.1:.0f}",
                    "#D3EFC0",
                    6,
                    0.7,
                )
            flower(p, x, -r * 1.84, r * 0.3, "#FFD36E", "#F08A5C")
    p.land([(-20, 1990), (300, 1950), (700, 2020), (1100, 1960)], p.fade("#F9CB98", "#E39A74"))
    cactus(900, 2130, 0.8)
    for x, y, wide in ((130, 2120, 80), (240, 2150, 50), (560, 2260, 90), (760, 2330, 60)):
        p.oval(x, y + 10, wide * 1.1, wide * 0.3, "#C9825E", 0.4)
        p.path(
            f"M{x - wide} {y + 10}Q{x - wide * 0.7:.0f} {y - wide * 0.7:.0f} {x} {y - wide * 0.66:.0f}T{x + wide} {y + 10}Z",
            "#DDA695",
        )
    for i in range(22):
        flower(
            p,
            p.random.uniform(0, 1080),
            p.random.uniform(2080, 2370),
            14,
            ("#F5859F", "#FFF3D8", "#FFB05C")[i % 3],
            "#FFE08A",
        )
