"""Backgrounds to collect: holidays. The rules for all backgrounds are in worlds.py."""

from picture import curve, light
from things import cloud, flower, grass, heart, house, lantern, round_tree, rows, stars

FEASTS = {}


def feast(name):
    return lambda draw: FEASTS.setdefault(name, draw)


@feast("Valentines Day")
def valentine(p):
    p.sky("#F6BDD3", "#FBCFD9", "#FFE1DC", "#FFEFD9")
    p.glow(560, 700, 500, "#FFFFFF", 0.75)
    for x, y, size, opacity in (
        (180, 960, 1.1, 0.75),
        (900, 1020, 1.0, 0.7),
        (130, 460, 0.7, 0.6),
        (930, 430, 0.8, 0.6),
    ):
        cloud(p, x, y, size, "#FFFFFF", opacity)
    with p.at(560, 640):  # a balloon shaped like a heart
        p.stroke("M-64 178L-30 300M64 178L30 300", "#B5788A", 6)
        p.box(-42, 296, 84, 66, "#D79A78", 16)
        p.box(-48, 290, 96, 20, "#BE7F60", 10)
        heart(p, 0, 0, 230, p.fade("#F7889E", "#E65C7F"))
        with p.at(0, 0, 4.6):
            p.path("M0 44C-34 6-30-40 0-26C30-40 34 6 0 44Z", "#FFC3CF", 0.75)
            p.stroke("M-45-14Q-44-36-26-38", "#FFFFFF", 4, 0.75)
        for x, color in ((-16, "#8A6FC0"), (18, "#F2A057")):
            p.circle(x, 270, 17, "#F9D9C0")
            p.path(f"M{x - 18} 266a18 19 0 0 1 36 0q-18-12-36 0z", color)
    for x, y, size, turn, color in (
        (180, 720, 50, -14, "#F58EA9"),
        (900, 740, 62, 14, "#F9A8BA"),
        (300, 1060, 38, 10, "#F9A8BA"),
        (820, 1210, 44, -10, "#F58EA9"),
        (120, 1200, 30, 16, "#FFFFFF"),
        (960, 930, 26, -12, "#FFFFFF"),
    ):
        heart(p, x, y, size, color, turn, 0.85)
        p.stroke(f"M{x} {y + size * 0.9:.0f}q-14 46 0 90t0 80", "#E9A0B2", 4, 0.7)
    p.land([(-20, 1400), (260, 1310), (560, 1390), (860, 1290), (1100, 1370)], p.fade("#F5B9CB", "#F9CFD3"))
    for i, x in enumerate((80, 190, 880, 1000)):
        with p.at(x, 1400 - 20 * (i % 2), 1 + 0.2 * (i % 3)):
            p.box(-9, -90, 18, 100, "#B98588", 7)
            heart(p, 0, -160, 108, ("#EE8FA6", "#F4A3B5")[i % 2])
    p.land([(-20, 1530), (400, 1480), (760, 1550), (1100, 1490)], p.fade("#F2A9BC", "#E893AC"))
    p.path(
        "M330 1505Q440 1640 320 1800T200 2400H520Q420 2200 480 2020T480 1700T390 1510Z", p.fade("#FFE9DC", "#FBD3CB")
    )
    with p.at(780, 1850, 0.98):  # two swans make a heart
        p.oval(0, 14, 250, 44, "#BFE3EE")
        p.oval(0, 10, 210, 30, "#DDF3F7")
        for flip in (False, True):
            with p.at(0, 0, 1, 0, flip):
                p.path("M60 0C70-70 200-84 214-44C216-10 170 10 120 10C80 10 60 10 60 0Z", p.fade("#FFFFFF", "#F3E3EA"))
                p.stroke("M78-14C30-60 100-110 80-152C66-180 30-176 20-142", "#FFFFFF", 28)
                p.path("M28-154L4-118L34-128Z", "#F59A4C")
                p.circle(40, -152, 5, "#2E2140")
                p.stroke("M110-24Q160-50 200-40", "#EAD3DE", 7)
    p.land([(-20, 1960), (260, 1990), (560, 2090), (860, 1990), (1100, 1960)], p.fade("#EE9CB3", "#D97F9F"))
    for i in range(22):
        x, y = p.random.uniform(20, 1060), p.random.uniform(2080, 2360)
        with p.at(x, y, 1.1):  # roses
            p.stroke("M0 10V70", "#86B58C", 7)
            p.path("M0 46Q26 20 40 34Q28 54 0 56Z", "#86B58C")
            p.circle(0, 0, 25, ("#E4577A", "#FFF0F2", "#F7A3B8")[i % 3])
            p.stroke("M-8-2A9 9 0 1 1 4 8M-16 4A17 17 0 0 0 14 12", ("#B93A60", "#F3BCC8", "#E4577A")[i % 3], 4, 0.8)


@feast("Clover Meadow")
def clover(p):
    p.sky("#A9DAEF", "#D6F0EA", "#F6F6D6")
    cloud(p, 190, 480, 0.9, "#FFFFFF", 0.85)
    for i, color in enumerate(("#F1B3B1", "#F6CBA2", "#F7E3A9", "#B3DDB6", "#A9D0E8", "#C5BBE3")):
        r = 640 - i * 44
        p.stroke(f"M{560 - r} 1330A{r} {r} 0 0 1 {560 + r} 1330", color, 46)
    cloud(p, 900, 640, 0.8, "#FFFFFF", 0.75)
    p.land([(-20, 1290), (260, 1200), (560, 1280), (860, 1180), (1100, 1260)], p.fade("#B4DFAE", "#C6E6AE"))
    for x, y, size in ((200, 1270, 0.5), (300, 1300, 0.4), (700, 1260, 0.45)):
        with p.at(x, y, size):
            p.path(
                "M-80-40A38 38 0 0 1-84-100A42 42 0 0 1-30-136A46 46 0 0 1 40-134A40 40 0 0 1 88-90A36 36 0 0 1 70-34Q0-14-80-40Z",
                "#FFFFFF",
            )
            p.oval(104, -104, 30, 36, "#6A5B6B")
            for leg in (-50, 54):
                p.box(leg - 8, -40, 16, 46, "#6A5B6B", 7)
    with p.at(860, 1260):  # a castle in ruins
        p.box(-90, -170, 70, 170, "#C9CFC0", 6)
        p.box(30, -230, 90, 230, "#D6DACB", 6)
        p.box(-40, -110, 90, 110, "#CDD3C3")
        for x, y in ((-94, -190), (-56, -190), (26, -252), (62, -252), (98, -252)):
            p.box(x, y, 26, 30, "#D6DACB", 4)
        p.path("M60-120v-30a14 14 0 0 1 28 0v30z", "#9FAE9C")
    p.land([(-20, 1440), (360, 1380), (700, 1450), (1100, 1380)], p.fade("#9FD694", "#86C688"))
    p.land([(-20, 1620), (360, 1680), (700, 1610), (1100, 1670)], p.fade("#93D08A", "#5FAF78"))
    with p.at(330, 1900, 1.15):  # the pot at the end of the rainbow
        p.oval(0, 8, 170, 24, "#4F9A68", 0.6)
        for x, y in ((-80, -190), (-30, -214), (30, -218), (84, -192), (-50, -176), (6, -190), (56, -172)):
            p.oval(x, y + 9, 42, 26, "#D08A1E")
            p.oval(x, y, 42, 26, "#FFD968")
        p.path("M-120-170C-190-90-150 6-70 6H70C150 6 190-90 120-170Z", p.fade("#8088B0", "#5C6390"))
        p.box(-142, -188, 284, 36, "#949CC2", 18)
        p.stroke("M-122-110Q-128-50-90-26", "#FFFFFF", 11, 0.4)
    with p.at(780, 1860, 1.1):  # a hat lies in the grass
        p.oval(0, 4, 190, 32, "#4F9A68", 0.6)
        p.path("M-100 0L-84-170Q0-196 84-170L100 0Z", p.fade("#6CC08A", "#3F9A70"))
        p.path("M-96-40H96L100 0H-100Z", "#3B6E5C")
        p.box(-34, -52, 68, 60, "#FFD968", 12)
        p.box(-16, -36, 32, 28, "#3B6E5C", 5)
        p.oval(0, 4, 170, 26, "#4FAE7E")
    for i in range(34):
        x, y = p.random.uniform(20, 1060), p.random.uniform(1980, 2370)
        size = p.random.uniform(0.7, 1.3)
        with p.at(x, y, size, p.random.uniform(-20, 20)):
            p.stroke("M0 0Q4 30-4 56", "#4F9A68", 6)
            for turn in range(0, 360, 90 if i % 5 == 0 else 120):
                with p.at(0, 0, 1, turn):
                    p.path(
                        "M0 0C-34-14-30-44-12-44C-4-44 0-38 0-34C0-38 4-44 12-44C30-44 34-14 0 0Z",
                        ("#A9E08E", "#8BD08C", "#C3EBA0")[i % 3],
                    )


@feast("Easter Morning")
def easter(p):
    p.sky("#B5E0F3", "#DFF1EE", "#FFF5DC", "#FFEBD0")
    p.glow(800, 620, 440, "#FFF9D6", 0.95)
    p.circle(800, 620, 92, "#FFF2B4")
    for x, y, size, opacity in ((260, 500, 1.0, 0.85), (120, 840, 0.7, 0.65), (560, 900, 0.7, 0.6)):
        cloud(p, x, y, size, "#FFFFFF", opacity)
    p.land([(-20, 1230), (260, 1130), (600, 1220), (860, 1130), (1100, 1190)], p.fade("#CBE8B8", "#DDEFBB"))
    for i, x in enumerate((60, 170, 940, 1030)):
        round_tree(p, x, 1230, 210 - 30 * (i % 2), ("#F9C9D8", "#FFE3EA")[i % 2])
    house(p, 420, 1220, 150, 100, "#FFF3E0", "#B9A3DE", "#FFE9A8")
    p.land([(-20, 1380), (400, 1300), (760, 1390), (1100, 1320)], p.fade("#B9E2A0", "#A3D694"))
    p.land([(-20, 1580), (300, 1520), (700, 1600), (1100, 1530)], p.fade("#AEDD96", "#7FC488"))
    decor = (
        ("#F7A3B5", "#FFF3F5"),
        ("#8FCDE6", "#FFFFFF"),
        ("#FFD36E", "#FFF8E0"),
        ("#BFA3E6", "#F6EEFF"),
        ("#8FD6B0", "#F0FFF6"),
    )

    def egg(x, y, size, turn, kind):
        color, pale = decor[kind % 5]
        with p.at(x, y, size, turn):
            p.path(
                "M0-84C44-84 64-26 64 10C64 50 34 70 0 70C-34 70-64 50-64 10C-64-26-44-84 0-84Z",
                p.fade(light(color, 0.25), color),
            )
            if kind % 3 == 0:
                p.stroke("M-58-8L-38-26L-18-8L2-26L22-8L42-26L58-8", pale, 9)
                p.stroke("M-60 28Q0 48 60 28", pale, 9)
            elif kind % 3 == 1:
                for cx, cy in ((-28, -20), (10, -44), (34, -4), (-6, 14), (-38, 26), (24, 40)):
                    p.circle(cx, cy, 10, pale)
            else:
                p.stroke("M-54-24Q0-6 54-24M-62 6Q0 26 62 6M-54 38Q0 56 54 38", pale, 9)
            p.stroke("M-40-20Q-34-54-14-66", "#FFFFFF", 8, 0.6)

    def bunny(x, y, size, fur, flip=False):
        with p.at(x, y, size, 0, flip):
            p.oval(0, 6, 130, 16, "#6FB27E", 0.6)
            p.circle(-92, -46, 28, "#FFFFFF")
            p.path("M-90 0C-120-110-30-170 40-150C90-120 90-40 80 0Z", p.fade(light(fur, 0.3), fur))
            p.oval(-30, -22, 56, 24, fur)
            p.oval(64, -8, 34, 15, fur)
            for turn, x2 in ((-14, 34), (12, 66)):
                with p.at(x2, -230, 1, turn):
                    p.oval(0, -50, 21, 62, fur)
                    p.oval(0, -46, 10, 44, "#F9C3CB")
            p.circle(54, -196, 62, light(fur, 0.25))
            p.circle(78, -204, 7, "#2E2140")
            p.circle(32, -204, 7, "#2E2140")
            p.path("M48-186H64L56-176Z", "#F08A9C")
            p.circle(94, -182, 10, "#F9C3CB")
            p.circle(18, -182, 10, "#F9C3CB")

    bunny(780, 1800, 1.15, "#E9D3BE")
    bunny(930, 1930, 0.75, "#FFFFFF", True)
    with p.at(330, 1880, 1.15):  # the basket
        p.oval(0, 8, 200, 22, "#6FB27E", 0.6)
        p.stroke("M-150-120C-150-330 150-330 150-120", "#C58F5E", 24)
        for i, (x, y, turn) in enumerate(((-96, -150, -18), (-30, -172, 6), (44, -168, -4), (106, -146, 20))):
            egg(x, y, 0.8, turn, i)
        p.path("M-178-130H178L140 8H-140Z", p.fade("#E9B987", "#C98F5C"))
        for y in (-96, -56, -16):
            p.stroke(f"M{-166 - y * 0.1:.0f} {y}H{166 + y * 0.1:.0f}", "#A97246", 7, 0.5)
        for x in range(-130, 150, 52):
            p.stroke(f"M{x} -126L{x * 0.82:.0f} 4", "#F6D3A8", 7, 0.6)
        p.box(-188, -146, 376, 32, "#DDA672", 16)
        p.path("M0-132L-62-166V-98ZM0-132L62-166V-98Z", "#F7A3B5")
        p.circle(0, -132, 17, "#EE8198")
    p.land([(-20, 2000), (400, 1970), (800, 2030), (1100, 1980)], p.fade("#A6DB92", "#6DB680"))
    for i, (x, y, turn) in enumerate(
        ((120, 2090, -12), (560, 2110, 16), (890, 2130, -8), (300, 2250, 10), (720, 2290, -14), (1020, 2290, 8))
    ):
        p.oval(x, y + 62, 70, 14, "#5FA873", 0.5)
        egg(x, y, 0.9, turn, i + 1)
    for i in range(20):
        x, y = p.random.uniform(0, 1080), p.random.uniform(2040, 2370)
        grass(p, x, y, 34, "#8CCB86")
    for x, y in ((60, 1700), (130, 1750), (590, 1720), (1030, 1700), (520, 1660)):  # daffodils
        flower(p, x, y, 24, "#FFE680", "#F9A94B", "#6DB680")


@feast("Dragon Boats")
def dragon_boats(p):
    p.sky("#B3DDE3", "#DDEFE0", "#FFF0D0", "#FFDFC0")
    p.glow(300, 600, 420, "#FFF8DA", 0.95)
    p.circle(300, 600, 96, "#FBC9A0")
    for x, top, wide, color in (
        (130, 880, 130, "#B9D3CF"),
        (330, 1000, 110, "#C6DBD2"),
        (640, 800, 150, "#AECCC8"),
        (840, 940, 120, "#BDD5CE"),
        (1010, 760, 140, "#A9C8C4"),
    ):
        p.path(
            f"M{x - wide} 1400Q{x - wide * 0.9:.0f} {top + 100} {x - wide * 0.3:.0f} {top}Q{x} {top - 50} {x + wide * 0.3:.0f} {top + 10}"
            f"Q{x + wide * 0.9:.0f} {top + 130} {x + wide} 1400Z",
            p.fade(color, light(color, 0.6)),
        )
    for y, x in ((1130, 200), (1180, 760), (1250, 420)):
        p.box(x - 330, y, 660, 36, "#FFFFFF", 18, 0.45)
    p.box(0, 1340, 1080, 1060, p.fade("#CFEBE0", "#8FCFCB", "#6DB6C0"))
    rows(p, 300, 1370, 220, 6, "#FFF6E0", 36, 0.7)
    with p.at(900, 1400):  # a pavilion on the shore
        p.box(-130, -12, 260, 44, "#D9CDB4", 10)
        for x in (-92, -30, 30, 92):
            p.box(x - 8, -130, 16, 122, "#DE7468", 5)
        p.path("M-170-120Q-90-140-60-210H60Q90-140 170-120Q0-100-170-120Z", "#6FAE9F")
        p.path("M-100-200Q-40-220-14-266H14Q40-220 100-200Q0-186-100-200Z", "#83BFAE")
        p.circle(0, -274, 13, "#F5B82E")

    def boat(x, y, size, body, trim, flip=False):
        with p.at(x, y, size, 0, flip):
            p.oval(0, 42, 390, 18, "#FFFFFF", 0.5)
            for i in range(6):
                px = -230 + i * 76
                p.stroke(f"M{px + 12} -60L{px - 40} 46", "#A9764E", 9)
                p.path(f"M{px - 22} -22Q{px}-92 {px + 26} -22Z", trim)
                p.circle(px + 4, -84, 21, "#F6D2B0")
                p.path(f"M{px - 18} -88a22 22 0 0 1 44 0z", "#FFF6E4")
            p.path(
                "M-370-70Q-330-30-270-24H250Q300-30 316-80L360-60Q350 20 270 40H-290Q-350 24-390-50Z",
                p.fade(light(body, 0.2), body),
            )
            p.stroke("M-330-20Q-290 4-240 6H250", trim, 13)
            for px in range(-220, 250, 60):
                p.path(f"M{px} 12q26 24 52 0z", light(body, 0.5), 0.8)
            p.path("M-370-70C-420-90-440-140-410-170C-404-130-376-120-350-100Z", trim)
            p.path(
                "M290-60C280-130 300-190 360-196C420-200 470-170 474-134L440-120L468-104Q440-84 400-92C370-90 366-70 362-46Z",
                p.fade(light(body, 0.25), body),
            )
            p.path("M300-120L256-140L300-156L270-190L322-184L320-226L358-196Z", trim)
            p.circle(396, -160, 16, "#FFFFFF")
            p.circle(400, -160, 8, "#2E2140")
            p.stroke("M452-146Q500-176 520-150M400-96Q392-70 410-50", trim, 8)

    boat(590, 1540, 0.6, "#6FA9C9", "#FFD36E")
    boat(440, 1830, 1.0, "#E4685E", "#FFD36E")
    for x, y in ((140, 1640), (850, 1680), (120, 1980), (760, 1990), (440, 2060)):
        p.stroke(f"M{x - 80} {y}q40-26 80 0t80 0", "#FFFFFF", 9, 0.55)
    for x, y, size in (
        (160, 2180, 1.2),
        (420, 2260, 0.9),
        (900, 2200, 1.3),
        (680, 2330, 1.1),
        (1020, 2070, 0.8),
        (60, 2050, 0.7),
    ):  # lotus
        with p.at(x, y, size):
            p.oval(10, 16, 130, 40, "#6FB59A")
            p.path("M10 16L130 0Q140 10 138 24Z", "#6DB6C0")
            p.oval(0, 12, 100, 26, "#8CCBA6", 0.6)
            for turn in (-62, 62, -34, 34, 0):
                with p.at(-20, 0, 1, turn):
                    p.path("M0 8Q-30-34 0-86Q30-34 0 8Z", p.fade("#F59AB5", "#FFE3EA") if turn else "#FFD3DF")
    lantern(p, 900, 330, 120, "#F0786C")
    lantern(p, 760, 280, 92, "#F5A65E")
    p.line([(640, 260), (760, 282), (900, 332), (1100, 330)], "#B58A80", 8)


@feast("Pumpkin Lane")
def pumpkins(p):
    p.sky("#A597D8", "#C5A6DC", "#F3B9C0", "#FFD2A0")
    stars(p, 46, 40, 700)
    p.glow(600, 640, 430, "#FFF3C8", 0.9)
    p.circle(600, 640, 150, "#FFF1C6")
    for spot in ((560, 600, 24), (650, 680, 34), (590, 710, 15)):
        p.circle(*spot, "#F6DFA8")
    for x, y, size in ((360, 520, 1.0), (820, 800, 0.8), (250, 760, 0.7), (880, 470, 0.7)):
        with p.at(x, y, size):  # bats
            p.path(
                "M0 10Q-16-4-30 10Q-44-6-70 6Q-60-36-20-30Q-14-26-10-20L-8-36L0-26L8-36L10-20Q14-26 20-30Q60-36 70 6Q44-6 30 10Q16-4 0 10Z",
                "#7C6BB0",
            )
    p.land([(-20, 1270), (260, 1130), (560, 1240), (860, 1120), (1100, 1200)], p.fade("#B69AD0", "#CFAAD0"))
    with p.at(820, 1190, 1.1):  # the crooked house
        p.poly([(-110, 30), (-96, -200), (90, -210), (110, 30)], p.fade("#9584C8", "#A98FCB"), 8)
        p.poly([(-130, -190), (-20, -340), (20, -344), (120, -196)], "#7C6BB0", 14)
        p.poly([(30, -200), (40, -360), (104, -360), (116, -200)], "#8A79BD", 6)
        p.poly([(20, -350), (76, -470), (124, -346)], "#6F5FA3", 10)
        for x, y in ((-60, -130), (14, -130), (74, -290)):
            p.path(f"M{x - 20} {y + 40}v-44a20 20 0 0 1 40 0v44z", "#FFE08A")
        p.path("M-24 30v-66a24 24 0 0 1 48 0v66z", "#FFC26B")
    p.land([(-20, 1320), (300, 1260), (700, 1330), (1100, 1270)], p.fade("#C6A0C8", "#D9A9B8"))
    for x, y, size, flip in ((110, 1430, 1.0, False), (990, 1440, 1.1, True)):
        with p.at(x, y, size, 0, flip):  # bare trees
            p.path(
                "M-30 20C-14-120-20-200-90-290L-78-296C-50-270-30-240-16-200C-10-280 0-330-20-420L-8-422C14-360 20-300 14-220"
                "C40-270 70-290 120-310L124-300C70-270 30-220 24-140Q20-40 36 20Z",
                "#8A6FA8",
            )
    p.land([(-20, 1480), (300, 1440), (700, 1500), (1100, 1450)], p.fade("#D9A5B4", "#B98299"))
    p.path(
        curve([(690, 1470), (560, 1600), (500, 1800), (470, 2050), (380, 2420)])
        + "H830"
        + curve([(830, 2420), (760, 2060), (730, 1800), (700, 1620), (750, 1474)]).replace("M", "L", 1)
        + "Z",
        p.fade("#FFE2B8", "#F1BF98"),
    )

    def pumpkin(x, y, size, face=0):
        with p.at(x, y, size):
            p.glow(0, -60, 170, "#FFD27A", 0.5)
            p.oval(0, 6, 120, 18, "#8F6488", 0.4)
            p.oval(0, -66, 124, 74, "#E98A3E")
            p.oval(0, -66, 84, 76, "#F49E4F")
            p.oval(0, -66, 38, 78, "#FBB266")
            p.path("M-12-138Q-6-170 22-178L30-162Q14-156 14-136Z", "#7FA36F")
            if face:
                if face == 1:
                    p.poly([(-58, -76), (-38, -110), (-18, -76)], "#FFEFA0", 5)
                    p.poly([(58, -76), (38, -110), (18, -76)], "#FFEFA0", 5)
                    p.path("M-64-54Q0-34 64-54Q40 0 0 0Q-40 0-64-54ZM-14-44V-28H10V-44Z", "#FFEFA0")
                else:
                    p.circle(-36, -84, 17, "#FFEFA0")
                    p.circle(36, -84, 17, "#FFEFA0")
                    p.path("M-46-50Q0-30 46-50Q30-14 0-14Q-30-14-46-50Z", "#FFEFA0")

    for args in (
        (250, 1620, 0.6),
        (880, 1640, 0.65, 2),
        (160, 1800, 0.95, 1),
        (960, 1850, 1.0),
        (300, 1960, 0.8, 2),
        (850, 2050, 1.15, 1),
        (130, 2120, 1.1),
        (990, 2240, 0.9),
        (290, 2290, 1.0, 1),
    ):
        pumpkin(*args)
    with p.at(600, 1800, 1.1):  # a small ghost on its way
        p.glow(0, -90, 190, "#FFFFFF", 0.6)
        p.path(
            "M-70 0V-100C-70-200 70-200 70-100V0Q54-24 36 0Q18 22 0 0Q-18-22-36 0Q-54 22-70 0Z",
            p.fade("#FFFFFF", "#EFE3F6"),
        )
        p.oval(-24, -106, 9, 13, "#4A3F68")
        p.oval(24, -106, 9, 13, "#4A3F68")
        p.oval(0, -74, 11, 14, "#4A3F68")
        p.circle(-44, -84, 11, "#F9C3CB")
        p.circle(44, -84, 11, "#F9C3CB")
        p.stroke("M64-60L104-40", "#FFFFFF", 20)
        p.path("M84-40H142L132 12H94Z", "#F49E4F")
        p.stroke("M88-40Q113-90 138-40", "#8A6FA8", 7)
