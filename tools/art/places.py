"""Backgrounds to collect: places, near and far. The rules for all backgrounds are in worlds.py."""

from picture import dark, light
from things import balloon, cloud, flower, house, hull, round_tree, rows, sparkle, stars

PLACES = {}


def place(name):
    return lambda draw: PLACES.setdefault(name, draw)


@place("Balloon Valley")
def balloons(p):
    p.sky("#9ED3EF", "#CFE8F0", "#FFEBD6", "#FFD5BF")
    p.glow(560, 1180, 520, "#FFF3D2", 0.95)
    for x, y, size, opacity in ((170, 900, 1.0, 0.6), (930, 1010, 1.0, 0.6), (520, 480, 0.7, 0.5), (60, 450, 0.8, 0.6)):
        cloud(p, x, y, size, "#FFFFFF", opacity)
    balloon(p, 800, 560, 165, ("#EE7B6D", "#FFE3BE", "#F7A08A"))
    balloon(p, 250, 690, 118, ("#6DB9C4", "#FFF3D8", "#8FD2CF"))
    balloon(p, 590, 900, 80, ("#B497DD", "#FBE5F2", "#CDB3EA"))
    balloon(p, 930, 1130, 58, ("#F5B95A", "#FFF3D0", "#F9CF80"))
    balloon(p, 120, 1120, 48, ("#EE8FA9", "#FFEAF0", "#F6B0C2"))
    p.land([(-20, 1330), (200, 1230), (470, 1320), (760, 1220), (1100, 1310)], p.fade("#E9C4C0", "#F3D8C2"))
    p.land([(-20, 1450), (300, 1400), (620, 1330), (860, 1420), (1100, 1380)], p.fade("#DDB9A6", "#EBCFA9"))
    for x, y, wide, tall in (
        (130, 1660, 70, 300),
        (260, 1690, 54, 220),
        (860, 1680, 76, 340),
        (980, 1700, 58, 250),
        (740, 1700, 44, 180),
    ):
        p.path(
            f"M{x - wide} {y}Q{x - wide * 0.7:.0f} {y - tall * 0.7:.0f} {x - wide * 0.2:.0f} {y - tall}H{x + wide * 0.2:.0f}"
            f"Q{x + wide * 0.7:.0f} {y - tall * 0.7:.0f} {x + wide} {y}Z",
            p.fade("#F6DAB7", "#DDAE8C"),
        )
        p.path(
            f"M{x - wide * 0.5:.0f} {y - tall + 44}Q{x} {y - tall - 60} {x + wide * 0.5:.0f} {y - tall + 44}Z",
            "#B98573",
        )
        p.box(x - 9, y - tall * 0.4, 18, 34, "#B98573", 9)
    p.land([(-20, 1640), (300, 1700), (600, 1650), (1100, 1710)], p.fade("#D6D59B", "#A7C28A"))
    p.land([(-20, 1840), (400, 1770), (760, 1850), (1100, 1800)], p.fade("#B5CF8E", "#86B584"))
    for x, y, height in ((110, 1880, 210), (230, 1860, 150), (930, 1890, 240), (820, 1860, 160)):
        round_tree(p, x, y, height, "#8DBE83")
    p.land([(-20, 2020), (400, 2060), (800, 2000), (1100, 2050)], p.fade("#9CC784", "#6FA97A"))
    for i in range(30):
        x, y = p.random.uniform(0, 1080), p.random.uniform(2070, 2380)
        flower(p, x, y, 12, ("#FFF3D8", "#F7A08A", "#FFD98E", "#E6C8F2")[i % 4])


@place("Lavender Fields")
def lavender(p):
    p.sky("#A9C6EE", "#D8D6F2", "#FFE2DA", "#FFE9C8")
    p.glow(300, 610, 400, "#FFF6D6", 0.95)
    p.circle(300, 610, 86, "#FFF4C8")
    for x, y, size, opacity in ((780, 490, 1.05, 0.75), (930, 800, 0.7, 0.6), (560, 890, 0.6, 0.5)):
        cloud(p, x, y, size, "#FFFFFF", opacity)
    p.land([(-20, 1200), (240, 1100), (520, 1180), (820, 1070), (1100, 1150)], p.fade("#B9C6E2", "#C9D6DC"))
    p.land([(-20, 1270), (400, 1200), (760, 1260), (1100, 1190)], p.fade("#BFD8B4", "#CFE0B4"))
    for x, height in ((560, 230), (616, 290), (668, 210), (930, 250), (980, 190)):  # cypresses
        p.path(
            f"M{x} {1300 - height}Q{x + 36} {1300 - height * 0.35:.0f} {x + 8} 1300H{x - 8}Q{x - 36} "
            f"{1300 - height * 0.35:.0f} {x} {1300 - height}Z",
            p.fade("#8DB89B", "#6E9E88"),
        )
    house(p, 800, 1310, 190, 130, "#FFEBD0", "#E59A78", "#B7A6DE")
    p.land([(-20, 1310), (540, 1290), (1100, 1310)], p.fade("#CDB9EA", "#A98FD6"))
    # The rows run together at the house.
    for i in range(-7, 8):
        near, far = 540 + i * 230, 640 + i * 34
        p.path(
            f"M{far - 9} 1318Q{(far + near) / 2 - 50 + i * 8:.0f} 1640 {near - 86} 2400H{near + 50}"
            f"Q{(far + near) / 2 - 8 + i * 8:.0f} 1640 {far + 9} 1318Z",
            "#B196DC",
        )
        p.path(
            f"M{far - 3} 1318Q{(far + near) / 2 - 40 + i * 8:.0f} 1640 {near - 66} 2400H{near - 26}"
            f"Q{(far + near) / 2 - 26 + i * 8:.0f} 1640 {far + 1} 1318Z",
            "#C6AFE9",
        )
    for i in range(60):
        y = 1500 + 880 * (i / 60)
        size = 18 + (y - 1500) * 0.05
        x = p.random.uniform(0, 1080)
        with p.at(x, y, size / 20):
            p.stroke("M0 20V0", "#8FB08C", 4)
            p.path("M0-38Q12-20 0 4Q-12-20 0-38Z", "#EADCFB" if i % 3 else "#F6C9E2")
    for x, y, turn in ((380, 1480, 20), (760, 1620, -14), (250, 1760, -24)):
        with p.at(x, y, 1.2, turn):  # bees
            p.oval(-6, -18, 10, 16, "#FFFFFF", 0.85)
            p.oval(10, -18, 10, 16, "#FFFFFF", 0.85)
            p.oval(0, 0, 24, 16, "#FFD45C")
            p.stroke("M-6-14V14M8-14V14", "#6A4F45", 6)


@place("Coral Reef")
def reef(p):
    p.sky("#BFF0EC", "#8CDDE3", "#74C6DE", "#7DB4DD")
    for x, wide in ((140, 130), (420, 190), (730, 140), (960, 90)):
        p.poly(
            [(x, -20), (x + wide, -20), (x + wide * 2.2 - 180, 1700), (x - 320, 1700)],
            p.fade(("#FFFFFF", 0.42), ("#FFFFFF", 0)),
        )
    for i in range(30):
        x, y, r = p.random.uniform(40, 1040), p.random.uniform(300, 2000), p.random.choice((8, 12, 17))
        p.circle(x, y, r, "#FFFFFF", 0.35)
        p.circle(x - r * 0.3, y - r * 0.3, r * 0.28, "#FFFFFF", 0.9)
    with p.at(760, 560, 1.15, -14):  # a turtle glides by
        skin = "#8CCB9E"
        p.path("M60-40Q130-130 190-116Q176-50 96-14ZM60 40Q110 120 170 126Q160 60 96 14Z", skin)
        p.path("M-90-36Q-150-80-180-64Q-160-24-104-12ZM-90 36Q-150 70-176 60Q-156 26-104 12Z", skin)
        p.oval(160, 0, 48, 38, skin)
        p.oval(0, 0, 128, 92, p.fade("#D9A066", "#B07A4E"))
        p.poly([(-46, -40), (46, -40), (74, 0), (46, 40), (-46, 40), (-74, 0)], "#EBBF85", 12)
        p.stroke("M46-40L72-72M-46-40L-72-72M46 40L72 72M-46 40L-72 72M74 0H124M-74 0H-124", "#EBBF85", 7)
        p.circle(176, -14, 7, "#2E2140")
    for x, y, size, body, band, flip in (
        (230, 800, 1.1, "#FFB063", "#FFF6E6", False),
        (130, 950, 0.7, "#FFB063", "#FFF6E6", False),
        (900, 1000, 0.9, "#FFE08A", "#8FB7E8", True),
        (800, 1110, 0.65, "#FFE08A", "#8FB7E8", True),
        (420, 1230, 0.8, "#F49BB4", "#FFE3EA", False),
    ):
        with p.at(x, y, size, 0, flip):
            p.path("M-60 0L-110-42Q-96 0-110 42Z", dark(body, 0.12))
            p.path("M-20-44Q20-88 44-36ZM-10 40Q20 74 34 36Z", dark(body, 0.12))
            p.path("M-74 0Q-10-64 50-44Q86-28 90 0Q86 28 50 44Q-10 64-74 0Z", p.fade(light(body, 0.25), body))
            p.path("M14-50Q34 0 14 50L-10 47Q8 0-10-47Z", band)
            p.circle(60, -10, 9, "#2E2140")
            p.circle(63, -13, 3, "#FFFFFF")
    p.land([(-20, 1560), (240, 1460), (480, 1560), (780, 1490), (1100, 1580)], "#8FC6DF", 0.8)
    p.land([(-20, 1760), (300, 1700), (640, 1780), (1100, 1700)], p.fade("#FBEBCB", "#EDCFA3"))

    def branches(x, y, size, color):
        with p.at(x, y, size):
            p.stroke(
                "M0 0V-150M0-40Q-70-50-72-130M0-70Q66-80 70-170M-46-82Q-100-90-104-150M44-112Q30-150 34-196M0-150Q-24-170-24-214",
                color,
                34,
            )
            p.stroke("M-6-10V-146M-74-126Q-70-70-30-52M66-164Q62-104 24-86", light(color, 0.4), 8, 0.7)

    def fan(x, y, size, color):
        with p.at(x, y, size):
            p.path(
                "M0 0C-30-40-150-70-140-170C-130-270-50-240 0-290C50-240 130-270 140-170C150-70 30-40 0 0Z", color, 0.9
            )
            p.stroke(
                "M0 0V-240M0-50Q-60-90-96-190M0-50Q60-90 96-190M0-90Q-30-150-46-230M0-90Q30-150 46-230",
                light(color, 0.45),
                8,
            )

    fan(930, 1800, 1.1, "#C69BE0")
    branches(130, 1800, 1.25, "#F58E86")
    fan(330, 1830, 0.8, "#F7B267")
    branches(760, 1850, 1.0, "#F7A3BE")
    for x, y, tall, color in (
        (470, 1850, 330, "#6FBF9F"),
        (530, 1870, 260, "#85CDA6"),
        (1030, 1880, 320, "#6FBF9F"),
        (30, 1900, 300, "#85CDA6"),
    ):
        p.path(
            f"M{x} {y}C{x - 60} {y - tall * 0.3:.0f} {x + 50} {y - tall * 0.6:.0f} {x} {y - tall}"
            f"C{x + 84} {y - tall * 0.6:.0f} {x - 14} {y - tall * 0.3:.0f} {x + 34} {y}Z",
            color,
        )
    p.land([(-20, 1900), (400, 1860), (760, 1920), (1100, 1880)], p.fade("#FDEFD3", "#EBCB9C"))
    with p.at(300, 2060, 1.2, -12):  # a starfish
        p.path("M0-72Q14-22 68-22Q24 8 42 58Q0 26-42 58Q-24 8-68-22Q-14-22 0-72Z", "#F6907E")
        for spot in ((0, -34), (32, -10), (20, 26), (-20, 26), (-32, -10), (0, 0)):
            p.circle(*spot, 6, "#FFD9C9")
    with p.at(720, 2080):
        p.path("M0 40C-90 30-100-50-40-76Q0-96 40-76C100-50 90 30 0 40Z", p.fade("#FFF3EE", "#F5BFC4"))
        p.stroke("M0 34V-80M-6 34L-44-66M6 34L44-66M-12 32L-76-36M12 32L76-36", "#E79AA8", 5)
    for x, y in ((480, 2150), (900, 2190), (150, 2230), (560, 2290), (820, 2320)):
        p.oval(x, y, 30, 14, "#DDB988", 0.6)


@place("Lighthouse Bay")
def lighthouse(p):
    p.sky("#A6B9E8", "#D3C6EC", "#FFD3CF", "#FFE6C4")
    stars(p, 26, 60, 500)
    p.path("M760 700L-40 500V760ZM760 700L1120 560V800Z", p.fade(("#FFF8D6", 0.7), ("#FFF8D6", 0.35)))
    for x, y, size, opacity in ((250, 980, 0.9, 0.5), (90, 470, 0.7, 0.45), (430, 1090, 0.6, 0.5)):
        cloud(p, x, y, size, "#FFF3F0", opacity)
    p.box(0, 1380, 1080, 1020, p.fade("#F6CFCB", "#B9B8E2", "#8FA7DA"))
    p.glow(300, 1380, 270, "#FFF3D0", 0.9)
    p.path("M180 1380A120 120 0 0 1 420 1380Z", "#FFF3CF")
    rows(p, 300, 1410, 240, 10, "#FFF6DC", 40, 0.7)
    with p.at(760, 1500):
        p.path("M-84 0L-54-700H54L84 0Z", p.fade("#FFFFFF", "#F3E7E8", "#DACBDD", across=True))
        for top, wide in ((-640, 57), (-400, 67), (-160, 77)):
            p.path(
                f"M{-wide} {top}H{wide}L{wide + 6} {top + 120}H{-wide - 6}Z", p.fade("#F28B80", "#DE6B6E", across=True)
            )
        p.box(-84, -726, 168, 34, "#8F82B5", 12)
        p.box(-46, -836, 92, 112, "#FFF3B8", 12)
        p.glow(0, -790, 170, "#FFF8D0", 0.9)
        p.stroke("M-16-836V-726M16-836V-726", "#8F82B5", 7)
        p.path("M-62-834Q0-930 62-834Z", "#DE6B6E")
        p.circle(0, -892, 11, "#FFE08A")
        p.stroke("M-80-758H80M-78-758V-726M-40-758V-726M0-758V-726M40-758V-726M78-758V-726", "#FFFFFF", 6)
        for y in (-560, -330):
            p.path(f"M-15 {y + 46}v-32a15 15 0 0 1 30 0v32z", "#8F82B5")
        p.path("M-26 0V-72A26 26 0 0 1 26-72V0Z", "#8A6A7A")
    p.path(
        "M470 1700C460 1560 580 1540 640 1500C760 1450 880 1480 960 1450Q1060 1430 1100 1460V1806H470Z",
        p.fade("#A8C9A0", "#A7A3BC", "#8F8CB3"),
    )
    house(p, 940, 1520, 150, 96, "#FFF3E6", "#8F82B5")
    for x, y, size in ((500, 1740, 60), (600, 1770, 80), (720, 1790, 66), (860, 1800, 90), (1000, 1790, 80)):
        p.oval(x, y, size, size * 0.55, "#A39FC6")
        p.oval(x - size * 0.2, y - size * 0.14, size * 0.6, size * 0.3, "#BDB8D9", 0.8)
    p.stroke("M440 1806q40-26 80 0t80 0t80 0t80 0t80 0t80 0t80 0t80 0", "#FFFFFF", 13, 0.8)
    with p.at(260, 1720, 1.2):
        p.path("M6-190L6-30H104Q70-130 6-190Z", "#FFF6E8")
        p.path("M-8-150V-30H-80Q-56-110-8-150Z", "#F7A497")
        p.box(-5, -204, 8, 190, "#8A6A7A", 4)
        p.path("M-110-16H120Q96 26 50 26H-50Q-96 26-110-16Z", p.fade("#7E8FC9", "#6273B0"))
    for y, x in ((1950, 120), (2040, 640), (2140, 260), (2230, 780), (2320, 160), (2300, 520)):
        p.stroke(f"M{x} {y}q44-30 88 0t88 0t88 0", "#FFFFFF", 10, 0.4)


@place("Starry Orbit")
def orbit(p):
    p.sky("#8F93D6", "#A59BE0", "#C6A9E6", "#EDBFE0")
    stars(p, 170, 30, 2370)
    for x, y, r, color in ((200, 1300, 520, "#B9F0F0"), (900, 800, 480, "#FFD3EC"), (500, 2100, 560, "#FFE3C4")):
        p.glow(x, y, r, color, 0.5)
    with p.at(760, 590, 1.1, -18):  # a planet with rings
        p.path("M-250 0A250 62 0 0 1 250 0A250 40 0 0 0-250 0Z", "#FFE3BE")
        p.circle(0, 0, 146, p.fade("#FFD08E", "#F0A06E"))
        p.path("M-140-40Q0-10 140-40L145-10Q0 22-145-10ZM-134 56Q0 84 134 56L118 86Q0 110-118 86Z", "#FFE2B0", 0.7)
        p.path("M-250 0A250 62 0 0 0 250 0A250 40 0 0 1-250 0Z", "#FFF0D6")
    with p.at(210, 840):
        p.circle(0, 0, 80, p.fade("#A8ECE0", "#6CC0CC"))
        p.path(
            "M-64-46Q-20-20 10-50Q50-40 40-6Q10 20-30 0Q-60-6-64-46ZM10 34Q50 20 68 40Q44 74 14 76Z", "#D9FBEA", 0.85
        )
    with p.at(930, 1150):
        p.circle(0, 0, 46, p.fade("#F9B7D2", "#DE8FC0"))
        for spot in ((-14, -12, 11), (18, 8, 8), (-8, 20, 6)):
            p.circle(*spot, "#FFE0EE", 0.7)
    with p.at(470, 1400, 1.25, 32):  # the rocket
        p.path("M-34 130Q0 290 34 130Z", "#FFD98E")
        p.path("M-18 130Q0 220 18 130Z", "#FFF8DC")
        p.path("M-56 60Q-112 90-106 160L-50 124ZM56 60Q112 90 106 160L50 124Z", "#EE6F72")
        p.path(
            "M0-190C76-110 78 40 46 134H-46C-78 40-76-110 0-190Z", p.fade("#FFFFFF", "#F3ECF8", "#CFC3E6", across=True)
        )
        p.path("M0-190C34-154 52-112 60-74H-60C-52-112-34-154 0-190Z", "#EE6F72")
        p.circle(0, -10, 36, "#8F82C9")
        p.circle(0, -10, 26, p.fade("#D9FBFF", "#8CD3EA"))
        p.box(-48, 96, 96, 18, "#8F82C9", 9)
    for x, y, size in ((330, 480, 30), (560, 900, 22), (130, 1120, 20), (800, 1420, 28), (240, 1650, 20)):
        sparkle(p, x, y, size)
    p.stroke("M900 330L1010 260", "#FFFFFF", 8, 0.55)
    p.path("M-60 2000Q540 1640 1140 2000V2400H-60Z", p.fade("#D9C9F4", "#B49FE2", "#9D8AD6"))
    for x, y, r in (
        (250, 2010, 66),
        (540, 1930, 44),
        (800, 2050, 84),
        (450, 2170, 96),
        (120, 2230, 70),
        (950, 2290, 90),
        (660, 2320, 54),
    ):
        p.oval(x, y, r, r * 0.4, "#A18DD6")
        p.oval(x, y + r * 0.08, r * 0.86, r * 0.3, "#BDAAE9")
    with p.at(690, 1930):  # a flag and its finder
        p.stroke("M0 0V-170", "#FFFFFF", 9)
        p.path("M2-168Q50-190 104-160V-96Q50-124 2-102Z", "#8FD9CE")
        sparkle(p, 52, -134, 22)
    with p.at(840, 1990, 0.95):
        p.oval(0, 6, 90, 16, "#8E7BC6", 0.5)
        p.box(-62, -128, 124, 100, "#D5D0E8", 24)
        p.box(-46, -44, 40, 52, "#FFFFFF", 16)
        p.box(6, -44, 40, 52, "#FFFFFF", 16)
        p.box(-48, -132, 96, 104, "#FFFFFF", 32)
        p.stroke("M-46-100Q-90-90-88-50M46-100Q92-120 98-164", "#FFFFFF", 30)
        p.circle(0, -176, 68, "#FFFFFF")
        p.path("M-46-184Q-46-222 0-222Q46-222 46-184Q46-146 0-146Q-46-146-46-184Z", p.fade("#8FA6E8", "#6A78C6"))
        p.stroke("M-30-192Q-26-206-10-208", "#FFFFFF", 8, 0.8)
        p.box(-22, -104, 44, 26, "#F7A8A0", 8)


@place("Jungle Falls")
def jungle(p):
    p.sky("#C4EBDD", "#DDF3D8", "#F6F3CF")
    p.glow(540, 640, 460, "#FFFBDC", 0.9)
    p.land([(-20, 900), (200, 760), (360, 900), (740, 880), (900, 720), (1100, 860)], p.fade("#B4DCC0", "#C4E4BE"))
    p.path(
        "M-20 1000L300 940Q380 980 384 1100V1700H-20ZM1100 1000L780 930Q700 980 696 1100V1700H1100Z",
        p.fade("#A3CFA4", "#9DB7A6"),
    )
    p.box(380, 1010, 320, 700, p.fade("#F4FFFD", "#CDEFEE", "#B3E3E6"))
    for i, x in enumerate(range(404, 690, 40)):
        p.box(x, 1030 + 40 * (i % 3), 15, 560 - 70 * (i % 2), "#FFFFFF", 7, 0.8)
    p.path("M370 1010Q540 960 710 1010V1050Q540 1004 370 1050Z", "#D9F3EE")
    p.oval(540, 1790, 620, 170, p.fade("#BDEBE6", "#7CCBCB"))
    for x, y, r in ((420, 1680, 56), (500, 1700, 66), (590, 1696, 70), (670, 1680, 54)):
        p.circle(x, y, r, "#FFFFFF", 0.85)
    for x, y, wide in ((540, 1800, 360), (520, 1850, 460), (560, 1900, 300)):
        p.stroke(f"M{x - wide / 2:.0f} {y}q{wide / 4:.0f} 26 {wide / 2:.0f} 0t{wide / 2:.0f} 0", "#FFFFFF", 8, 0.5)

    def leaf(x, y, size, turn, color):
        with p.at(x, y, size, turn):
            p.path("M0 0C-90-60-100-220 0-330C100-220 90-60 0 0Z", p.fade(light(color, 0.22), color))
            p.stroke(
                "M0 0V-290M0-70L-44-116M0-70L44-116M0-140L-50-190M0-140L50-190M0-210L-34-250M0-210L34-250",
                light(color, 0.38),
                6,
            )

    for x, y, size, turn, color in (
        (60, 1250, 0.8, 60, "#7FBF93"),
        (1020, 1230, 0.8, -60, "#7FBF93"),
        (20, 1420, 0.9, 74, "#93CC96"),
        (1060, 1410, 0.9, -74, "#93CC96"),
        (-20, 1650, 1.0, 50, "#6FB48C"),
        (1100, 1650, 1.0, -50, "#6FB48C"),
    ):
        leaf(x, y, size, turn, color)
    for x, long in ((90, 560), (190, 420), (930, 600), (1010, 440)):  # lianas
        p.line([(x, -20), (x + 26, long * 0.5), (x - 10, long)], "#8FBF8C", 11)
        for k in range(int(long / 80)):
            with p.at(x + (14 if k % 2 else -4), 60 + k * 78, 1, 110 if k % 2 else -110):
                p.path("M0 0Q-20-26 0-58Q20-26 0 0Z", "#A5D39B")
    with p.at(710, 640, 1.1):  # a toucan on its branch
        p.line([(-190, 118), (0, 96), (380, 130)], "#A9805F", 30)
        p.path("M-40 70L-120 230L-60 220L10 90Z", "#5C5F8C")
        p.path("M-60 90C-90-10-40-110 40-110C110-110 110-20 80 40C60 90 0 120-60 90Z", p.fade("#7479A8", "#5C5F8C"))
        p.path("M20-70C70-90 104-50 92 0C70 40 20 30 8-10Z", "#FFF3D8")
        p.path("M78-84C150-120 240-90 236 4C200-30 130-36 86-34Z", p.fade("#FFC25C", "#F28A4C"))
        p.path("M216-50C236-34 238-10 236 4C226-6 214-14 204-18Z", "#5C5F8C")
        p.circle(56, -62, 20, "#8FD3E0")
        p.circle(58, -62, 11, "#2E2140")
        p.stroke("M0 96V112M30 92V108", "#F2A057", 12)
    p.land([(-20, 1960), (240, 1900), (540, 1990), (860, 1900), (1100, 1960)], p.fade("#A3D48F", "#6FB384"))
    for x, y, size, turn, color in (
        (110, 2130, 1.0, -24, "#86C58C"),
        (190, 2150, 0.8, 20, "#74B884"),
        (960, 2120, 1.0, 24, "#86C58C"),
        (880, 2150, 0.75, -20, "#74B884"),
        (40, 2420, 1.2, 14, "#5FA67C"),
        (1040, 2420, 1.2, -14, "#5FA67C"),
    ):
        leaf(x, y, size, turn, color)
    for x, y, color in ((330, 2060, "#F58EA4"), (440, 2160, "#FFC76B"), (700, 2090, "#F58EA4"), (600, 2250, "#FFF3D8")):
        flower(p, x, y, 30, color, "#FFE9A8", "#6FB384")
    with p.at(520, 2050, 0.9):  # a frog
        p.oval(0, 4, 84, 14, "#5FA67C", 0.6)
        p.path("M-74 0Q-96-50-50-50Q-50-96 0-96Q50-96 50-50Q96-50 74 0Z", "#BFE36E")
        for x in (-30, 30):
            p.circle(x, -94, 22, "#BFE36E")
            p.circle(x, -96, 14, "#FFFFFF")
            p.circle(x, -95, 8, "#2E2140")
        p.stroke("M-26-54Q0-36 26-54", "#6D9440", 6)


@place("Lemon Coast")
def lemon(p):
    p.sky("#A4DBF2", "#D3F0F2", "#FFF6DC")
    p.glow(250, 560, 380, "#FFF6CC", 0.95)
    p.circle(250, 560, 88, "#FFF0A8")
    cloud(p, 600, 760, 0.7, "#FFFFFF", 0.7)
    cloud(p, 120, 920, 0.7, "#FFFFFF", 0.6)
    p.land([(-20, 1180), (80, 1130), (240, 1150), (360, 1190), (400, 1200)], "#BFDCC9")
    p.box(0, 1180, 1080, 1220, p.fade("#A5E3E8", "#62C4D6"))
    rows(p, 250, 1210, 240, 8, "#FFFBE0", 38, 0.75)
    # The town climbs the cliff.
    p.path("M1100 860Q900 900 820 1060T560 1420Q500 1560 560 1720H1100Z", p.fade("#C9DDAE", "#DCC9A2"))
    walls = ("#FFD3A8", "#F9B8A8", "#FFF0D0", "#FBE08F", "#F7C9D2", "#FFFFFF")
    spots = (
        (1010, 1010, 130),
        (890, 1080, 120),
        (1040, 1150, 140),
        (800, 1200, 120),
        (920, 1240, 135),
        (1060, 1320, 150),
        (710, 1330, 120),
        (820, 1380, 135),
        (950, 1430, 150),
        (640, 1470, 125),
        (760, 1520, 140),
        (1060, 1510, 140),
        (900, 1590, 150),
        (630, 1620, 130),
        (760, 1680, 140),
        (1030, 1690, 160),
    )
    for i, (x, y, wide) in enumerate(spots):
        tall = (130, 160, 118, 146)[i % 4]
        p.box(x - wide / 2, y - tall, wide, tall + 26, p.fade(walls[i % 6], dark(walls[i % 6], 0.06)), 8)
        p.poly(
            [
                (x - wide / 2 - 10, y - tall + 6),
                (x - wide / 2 + 20, y - tall - 30),
                (x + wide / 2 - 20, y - tall - 30),
                (x + wide / 2 + 10, y - tall + 6),
            ],
            "#E89472",
            10,
        )
        for column in (-0.24, 0.24):
            for row in range(2):
                p.path(
                    f"M{x + wide * column - 13:.0f} {y - tall + 60 + row * 62}v-20a13 13 0 0 1 26 0v20z",
                    "#7FB6C4" if (i + row) % 3 else "#5F9F9A",
                )
    with p.at(900, 1080, 0.8):  # the church
        p.path("M-60-120A60 66 0 0 1 60-120Z", "#7FC4B8")
        p.box(-6, -216, 12, 40, "#F5B82E", 5)
    p.path("M430 1790Q640 1690 1100 1720V1830H430Z", "#F6DDB0")
    for x, y, size, color in ((300, 1540, 1.0, "#FFFFFF"), (420, 1660, 0.8, "#F58E7C")):
        hull(p, x, y, 92 * size, color)
    for i, x in enumerate((690, 800, 910, 1020)):  # parasols
        p.stroke(f"M{x} 1790V1730", "#FFFFFF", 7)
        p.path(f"M{x - 48} 1736Q{x} 1668 {x + 48} 1736Z", ("#FFC94F", "#F58E7C", "#6FC1C9", "#FFC94F")[i])
    for x, y in ((130, 1460), (180, 1740), (560, 1880), (110, 1900)):
        p.stroke(f"M{x - 60} {y}q30-22 60 0t60 0", "#FFFFFF", 8, 0.6)

    def lemons(x, y, size, turn):
        with p.at(x, y, size, turn):
            p.path("M0 0Q-60-30-70-96Q-10-90 0 0ZM0 0Q64-20 86-80Q24-92 0 0Z", "#7FBF7B")
            p.stroke("M0 0L-50-74M0 0L60-66", "#A9DB97", 5)
            p.path(
                "M0 6C62 10 70 90 30 130Q10 142 0 158Q-10 142-30 130C-70 90-62 10 0 6Z", p.fade("#FFEE8C", "#FFCB3D")
            )
            p.path("M-34 50Q-30 26-10 22Q-24 44-24 74Q-34 70-34 50Z", "#FFFFFF", 0.6)

    p.line([(1100, 300), (860, 360), (600, 330)], "#A9805F", 20)
    for x, y, size, turn in ((640, 346, 0.9, 10), (780, 370, 1.1, -8), (930, 356, 0.9, 14), (1040, 330, 1.1, 0)):
        lemons(x, y, size, turn)
    p.land([(-20, 2080), (300, 2010), (700, 2080), (1100, 2010)], p.fade("#FFFFFF", "#E3EEF0"))
    for i, x in enumerate(range(0, 1080, 120)):  # tiles of the terrace wall
        for row in range(3):
            color = ("#8FCBE0", "#FFD96B")[(i + row) % 2]
            with p.at(x + 60, 2160 + row * 120):
                p.path("M0-50Q8-8 50 0Q8 8 0 50Q-8 8-50 0Q-8-8 0-50Z", color, 0.75)
                p.circle(0, 0, 12, "#FFFFFF")
    lemons(160, 1960, 1.1, 64)
    lemons(320, 2010, 1.0, -96)
