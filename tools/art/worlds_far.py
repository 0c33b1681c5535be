"""The backgrounds of the later worlds; see worlds.py."""

from picture import curve, dark, light
from things import bird, cloud, flower, grass, lantern, mushroom, palm, pine, round_tree, rows, sparkle, stars
from worlds import world


@world("Ancient Pyramids")
def pyramids(p):
    p.sky("#A8D6E8", "#DDE9DC", "#FFE9C4", "#FFD8A6")
    p.glow(300, 560, 420, "#FFF4CC", 0.95)
    p.circle(300, 560, 92, "#FFF0B8")
    for x, y, size in ((720, 480, 20), (800, 520, 26), (870, 470, 17)):
        bird(p, x, y, size, "#B08F77")
    cloud(p, 880, 700, 0.8, "#FFFFFF", 0.5)
    cloud(p, 130, 880, 0.6, "#FFFFFF", 0.45)
    for x, base, wide, bright, deep in ((860, 1330, 250, "#F8DDA9", "#E3B988"), (450, 1390, 400, "#FCE2AE", "#E0B07C")):
        tall = wide * 1.16
        p.poly([(x - wide, base), (x, base - tall), (x + wide, base)], p.fade(bright, light(bright, 0.2)), 14)
        p.poly([(x, base - tall), (x + wide, base), (x + wide * 0.3, base)], p.fade(deep, light(deep, 0.25)), 14)
        for i in range(1, 9):
            y, half = base - tall + tall * i / 9, wide * i / 9
            p.stroke(f"M{x - half + 8:.0f} {y:.0f}H{x + half * 0.3 - 8:.0f}", deep, 4, 0.45)
    p.land([(-20, 1330), (220, 1390), (520, 1350), (800, 1310), (1100, 1360)], p.fade("#FBDDA6", "#F3C98C"))
    p.land([(-20, 1490), (300, 1440), (640, 1520), (1100, 1420)], p.fade("#F8D49A", "#EDBB7C"))
    # A caravan on the crest.
    for x, y, size in ((90, 1462, 0.9), (250, 1448, 0.9), (420, 1464, 0.9)):
        with p.at(x, y, size):
            coat = "#B97F58"
            p.path(
                "M-56-46C-50-86-30-60-22-70C-10-104 14-104 22-70C34-56 44-58 58-84C60-108 64-120 84-116L96-106C94-98 84-98 78"
                "-98C76-70 66-44 44-36L42 8H32L30-32H-34L-38 8H-48L-50-34Z",
                coat,
            )
            p.path("M-22-72Q0-112 22-72L26-50H-26Z", "#E56B5E")
            p.box(-26, -58, 52, 9, "#FFE08A", 4)
    # The oasis.
    p.oval(800, 1700, 300, 70, p.fade("#8FD6DA", "#5FB5C6"))
    p.oval(800, 1690, 270, 54, "#A9E4E4", 0.5)
    rows(p, 790, 1672, 180, 3, "#FFFFFF", 24, 0.6)
    palm(p, 590, 1730, 420, "#5FAE84")
    palm(p, 1000, 1720, 480, "#55A47C", lean=-12)
    palm(p, 910, 1690, 300, "#74BD90")
    p.land([(-20, 1700), (280, 1750), (560, 1810), (840, 1800), (1100, 1760)], p.fade("#F6CE92", "#E3AC70"))
    for x, y, size in ((470, 1800, 30), (700, 1826, 36), (880, 1806, 30), (540, 1826, 26)):
        grass(p, x, y, size, "#7DB98A")
    # A sleeping stone lion with a headdress.
    with p.at(330, 2080):
        p.oval(30, 4, 330, 30, "#C98F59", 0.5)
        stone, shade = "#F6D9A8", "#DDB27C"
        p.path("M-60 0V-120Q-40-190 60-186Q240-190 300-100Q330-40 320 0Z", p.fade(stone, shade))
        p.box(-250, -52, 330, 52, shade, 24)
        p.box(-270, -40, 360, 44, stone, 22)
        p.path("M-150-60C-170-150-150-300-60-300C30-300 50-150 30-60Z", "#7FB6C4")
        for y in (-250, -205, -160, -115):
            p.stroke(f"M-136 {y}H16", "#FBE3A6", 13)
        p.path("M-116-220Q-60-256-4-220V-150Q-10-90-60-88Q-110-90-116-150Z", stone)
        p.stroke("M-94-172Q-82-160-70-172M-50-172Q-38-160-26-172", "#7A5A4A", 6)
        p.stroke("M-74-122Q-60-112-46-122", "#7A5A4A", 6)
    for points in (
        [(-20, 2190), (300, 2150), (700, 2210), (1100, 2160)],
        [(-20, 2300), (420, 2330), (800, 2270), (1100, 2310)],
    ):
        p.line(points, "#FCE0AE", 9, 0.7)


@world("Sunlit Pier")
def pier(p):
    p.sky("#9FD9F0", "#CFEEF1", "#FFF3D2", "#FFE2B8")
    p.glow(540, 600, 470, "#FFF6CF", 1)
    p.circle(540, 600, 104, "#FFF3BE")
    for x, y, size, opacity in (
        (190, 500, 0.95, 0.8),
        (900, 680, 0.9, 0.7),
        (150, 900, 0.7, 0.55),
        (820, 970, 0.6, 0.5),
    ):
        cloud(p, x, y, size, "#FFFFFF", opacity)
    p.land([(-20, 1170), (120, 1090), (300, 1150), (400, 1210), (1100, 1210)], p.fade("#B7DCC4", "#C9E6CB"))
    p.box(0, 1200, 1080, 1200, p.fade("#BFEBEA", "#7FD0DB", "#4FB3CB"))
    rows(p, 540, 1230, 250, 8, "#FFFBE2", 34, 0.75)
    for x, y, size, sail in ((200, 1330, 0.8, "#F28C7A"), (880, 1270, 0.55, "#FFC76B")):
        with p.at(x, y, size):
            p.path("M6-190L6-30H110Q70-130 6-190Z", sail)
            p.path("M-8-160V-30H-84Q-56-110-8-160Z", "#FFFDF6")
            p.box(-5, -200, 8, 190, "#A9764E", 4)
            p.path("M-110-16H120Q96 26 50 26H-50Q-96 26-110-16Z", p.fade("#FFFFFF", "#D9E6EC"))
            p.box(-100, -16, 208, 11, "#4FA8C4", 4)
    for x, y in ((90, 1480), (900, 1440), (980, 1620), (60, 1690), (870, 1780)):
        p.stroke(f"M{x - 60} {y}q30-22 60 0t60 0", "#FFFFFF", 8, 0.6)
    # The pier runs out to the horizon.
    for y, half in ((1480, 130), (1640, 190), (1850, 270)):
        for side in (-1, 1):
            p.box(540 + side * half - 15, y, 30 * half / 170, 210, p.fade("#B27F58", "#7FA6A4"), 8)
    p.path("M470 1350H610L1010 2400H70Z", p.fade("#EBC79A", "#DBAA77", "#CB935F"))
    y, gap = 1350, 20.0
    while y < 2400:
        half = 70 + (y - 1350) * 0.381
        p.stroke(f"M{540 - half:.0f} {y:.0f}H{540 + half:.0f}", "#A87348", 2 + gap * 0.07, 0.7)
        y += gap
        gap *= 1.12
    p.stroke("M470 1350L70 2400M610 1350L1010 2400", "#F6DDB6", 14)
    posts = ((1400, 0.34), (1520, 0.5), (1700, 0.72), (1980, 1.06))
    for side in (-1, 1):
        tops = []
        for y, size in posts:
            x = 540 + side * (70 + (y - 1350) * 0.381)
            tops.append((x, y - 150 * size))
            p.box(x - 16 * size, y - 176 * size, 32 * size, 190 * size, p.fade("#FFFFFF", "#DCE4E2"), 11 * size)
        tops.append((540 + side * 560, 2170))
        for (x, y), (x2, y2) in zip(tops, tops[1:]):
            p.stroke(f"M{x:.0f} {y:.0f}Q{(x + x2) / 2:.0f} {(y + y2) / 2 + 40:.0f} {x2:.0f} {y2:.0f}", "#E9A06B", 7)
    with p.at(782, 1920, 0.95):  # a ring on the post
        p.stroke("M-52 0A52 52 0 1 0 52 0A52 52 0 1 0-52 0", "#FFFFFF", 30)
        for turn in (0, 90, 180, 270):
            with p.at(0, 0, 1, turn + 22):
                p.stroke("M52 0A52 52 0 0 1 36.8 36.8", "#EE6C5F", 30)
    for x, y, size, flip in ((300, 1826, 1.1, False), (214, 1000, 0.01, False)):
        with p.at(x, y, size, 0, flip):  # a gull rests
            p.stroke("M-8 0V26M12 0V26", "#F2994A", 6)
            p.path("M-74-14C-40-58 10-50 26-76C34-104 74-102 76-72C78-22 40 6 0 6C-30 6-50-4-74-14Z", "#FFFFFF")
            p.path("M-84-18C-40-50 0-50 30-28C10 0-40-2-84-18Z", "#B6C6D2")
            p.path("M72-80L102-70L74-62Z", "#F2B33D")
            p.circle(58, -78, 5, "#2E2140")
    for x, y, size in ((760, 470, 30), (850, 520, 22), (690, 540, 18)):
        bird(p, x, y, size, "#FFFFFF")


@world("Camping Dreams")
def camping(p):
    p.sky("#8E9CDC", "#A3B2E6", "#C3C9EE", "#F3D6DC")
    stars(p, 90, 50, 1050)
    p.glow(800, 540, 300, "#FFF8DC", 0.8)
    p.path("M842 462A88 88 0 1 0 884 590A72 72 0 1 1 842 462Z", "#FFF6D0")
    p.stroke("M230 600L340 520", "#FFFFFF", 7, 0.5)
    sparkle(p, 230, 602, 22, "#FFFFFF")
    sparkle(p, 430, 760, 15, "#FFFFFF", 0.8)
    sparkle(p, 930, 860, 17, "#FFFFFF", 0.8)
    p.poly([(-200, 1350), (140, 990), (300, 1130), (470, 960), (780, 1350)], p.fade("#A4A9DC", "#BFC2E6"), 60)
    p.poly([(500, 1350), (820, 1030), (960, 1130), (1290, 1350)], p.fade("#AEB3E1", "#C5C8E9"), 60)
    p.land([(-20, 1280), (300, 1240), (700, 1300), (1100, 1230)], p.fade("#9DB4D6", "#A5C3CF"))
    for i, x in enumerate(range(0, 1110, 74)):
        pine(p, x, 1380 + 12 * (i % 2), 150 + 46 * ((i * 5) % 3), "#86A5C4")
    p.land([(-20, 1390), (400, 1360), (800, 1400), (1100, 1370)], p.fade("#97C0B4", "#7FAFA6"))
    for x, y, height, color in (
        (70, 1590, 430, "#6F98AE"),
        (200, 1560, 300, "#7FA6B8"),
        (1010, 1600, 470, "#6F98AE"),
        (880, 1540, 280, "#7FA6B8"),
    ):
        pine(p, x, y, height, color)
    p.land([(-20, 1600), (300, 1570), (700, 1600), (1100, 1570)], p.fade("#8DBFA4", "#639A8E"))
    p.glow(680, 1880, 420, "#FFD79A", 0.75)
    with p.at(400, 1860):  # the tent
        p.oval(0, 6, 330, 34, "#4F8379", 0.45)
        p.poly([(-20, -330), (290, 0), (-20, 0)], p.fade("#F6B067", "#DE8248"), 16)
        p.poly([(-20, -330), (90, 0), (-290, 0)], p.fade("#FFCF8B", "#F2A057"), 16)
        p.poly([(-30, -240), (40, -4), (-150, -4)], p.fade("#FFF3C2", "#FFE08F"), 10)
        p.poly([(-30, -240), (-40, -4), (-150, -4)], "#F7B56E", 10)
        p.stroke("M-20-330L-20-364M-290 0L-340 18M290 0L340 18", "#FFF3E3", 7)
        p.path("M-20-364L40-346L-20-326Z", "#E4606D")
    with p.at(770, 1960):  # the fire
        p.oval(0, 8, 130, 24, "#4F8379", 0.5)
        p.path(
            "M0-190C54-130 78-94 70-50C64-8 30 2 0 2C-30 2-64-8-70-50C-76-90-34-104-30-150C-16-140-10-128-8-116C8-140 8-16"
            "0 0-190Z",
            p.fade("#FFD465", "#F28A3E"),
        )
        p.path("M4-112C34-76 42-50 36-28C30-4 14 0 0 0C-16 0-32-6-36-30C-38-54-14-70 4-112Z", "#FFF2B0")
        for turn in (-16, 16):
            with p.at(0, 2, 1, turn):
                p.box(-96, -12, 192, 28, "#A8714E", 14)
                p.oval(90, 2, 9, 13, "#E9C39A")
        for x, y, r in ((-40, -220, 7), (36, -250, 5), (10, -300, 6), (-18, -350, 4)):
            p.circle(x, y, r, "#FFE9A8")
    with p.at(960, 1990):  # a log to sit on, and a marshmallow
        p.box(-70, -50, 190, 64, p.fade("#C08D66", "#94674A"), 32)
        p.oval(-44, -18, 24, 30, "#EBCBA2")
        p.oval(-44, -18, 12, 15, "#D3A878")
        p.stroke("M40-60L-110-150", "#94674A", 8)
        p.box(-140, -174, 42, 34, "#FFFFFF", 12)
    for i in range(24):
        x, y = p.random.uniform(0, 1080), p.random.uniform(2040, 2370)
        grass(p, x, y, 28, "#86B9A3")
    mushroom(p, 180, 2060, 74)
    mushroom(p, 248, 2078, 48, "#F2A057")


@world("Farm Life")
def farm(p):
    p.sky("#A5DAF0", "#D3EEF0", "#FFF5DA")
    p.glow(800, 520, 380, "#FFF3BF", 0.95)
    p.circle(800, 520, 88, "#FFE692")
    for x, y, size, opacity in (
        (240, 500, 1.1, 0.9),
        (520, 730, 0.7, 0.7),
        (950, 800, 0.75, 0.65),
        (110, 830, 0.6, 0.6),
    ):
        cloud(p, x, y, size, "#FFFFFF", opacity)
    p.land([(-20, 1130), (230, 1030), (520, 1110), (820, 1010), (1100, 1090)], p.fade("#CDE8B0", "#DDEDB5"))
    for i in range(9):
        round_tree(p, 20 + i * 34, 1070 + 10 * (i % 2), 90, "#A3D29C")
    with p.at(860, 1060, 0.9):  # the windmill
        p.path("M-44 0L-28-200H28L44 0Z", p.fade("#FFFFFF", "#EADBCB"))
        p.path("M-34-196A34 38 0 0 1 34-196Z", "#E58A6B")
        for turn in (20, 110, 200, 290):
            with p.at(0, -198, 1, turn):
                p.box(-4, -170, 8, 170, "#A9764E", 3)
                p.box(4, -164, 34, 120, "#FFF9EC", 6)
                p.stroke("M21-160V-48M8-124H36M8-86H36", "#D9C3A6", 3)
    p.land([(-20, 1240), (300, 1180), (700, 1260), (1100, 1170)], p.fade("#F7E3A0", "#F0CF7F"))
    for i in range(9):
        p.line([(120 * i - 60, 1460), (90 + 105 * i, 1330), (150 + 95 * i, 1215)], "#E3B964", 6, 0.5)
    p.land([(-20, 1400), (300, 1380), (760, 1330), (1100, 1380)], p.fade("#B4DD92", "#93CB84"))
    with p.at(350, 1560):  # the barn and its silo
        p.oval(40, 4, 330, 26, "#6FAE72", 0.5)
        p.box(180, -350, 120, 350, p.fade("#E9EEF0", "#C2CFD6"), 10)
        p.path("M180-344A60 64 0 0 1 300-344Z", "#9FB4C0")
        p.stroke("M182-260H298M182-170H298M182-80H298", "#A9BBC6", 6)
        p.path("M-200 0V-200L-150-310L0-390L150-310L200-200V0Z", p.fade("#E9735F", "#CF5449"))
        p.stroke("M-214-196L-158-316L0-402L158-316L214-196", "#FFFFFF", 22)
        p.box(-84, -170, 168, 170, "#B9433D", 6)
        p.stroke("M-84-168H84V0M-84-168V0M0-168V0M-80-164L-4-4M80-164L4-4", "#FFF3E3", 11)
        p.box(-42, -296, 84, 76, "#FFE7A6", 14)
        p.stroke("M0-296V-220M-42-258H42", "#FFFFFF", 8)
    for x, y, size in ((760, 1540, 1.0), (930, 1590, 1.15), (860, 1500, 0.7)):
        with p.at(x, y, size):  # bales
            p.circle(4, -40, 50, "#C99A4E", 0.4)
            p.circle(0, -46, 50, "#F3CF7B")
            p.stroke("M-30-46A30 30 0 1 1 0-16A18 18 0 1 1 12-46", "#D9AA52", 7)
    p.land([(-20, 1650), (400, 1690), (760, 1650), (1100, 1700)], p.fade("#A8D987", "#71B878"))
    with p.at(760, 1880):  # a cow
        p.oval(0, 8, 210, 24, "#5FA267", 0.5)
        for x in (-130, -70, 76, 126):
            p.box(x - 18, -80, 36, 88, "#FFFDF8" if x in (-130, 126) else "#E6DCD6", 12)
            p.box(x - 18, -10, 36, 20, "#7A5A4A", 8)
        p.path("M-170-60C-184-150-150-196-60-192H110C170-192 180-130 166-60C120-44-130-44-170-60Z", "#FFFDF8")
        p.path(
            "M-110-191Q-30-200-20-160Q-30-110-80-116Q-130-130-110-191ZM60-192H110Q150-190 156-150Q110-120 76-146Q52-170 60-192Z",
            "#8C6A5E",
        )
        p.stroke("M-168-150Q-210-110-196-60", "#E6DCD6", 10)
        p.oval(70, -56, 34, 20, "#F7B3B5")
        p.path("M150-240Q112-250 108-222Q128-206 152-214ZM238-240Q276-250 280-222Q260-206 236-214Z", "#8C6A5E")
        p.path("M146-230Q194-270 242-230Q250-170 236-130H152Q138-170 146-230Z", "#FFFDF8")
        p.oval(194, -132, 56, 36, "#F9C0BF")
        p.circle(176, -134, 6, "#B9716F")
        p.circle(212, -134, 6, "#B9716F")
        p.circle(170, -196, 9, "#2E2140")
        p.circle(218, -196, 9, "#2E2140")
    for x, y, size, flip in ((230, 1880, 1, False), (400, 1980, 0.85, True)):
        with p.at(x, y, size, 0, flip):  # sheep
            p.oval(0, 6, 110, 16, "#5FA267", 0.5)
            for leg in (-50, -20, 26, 54):
                p.box(leg - 8, -40, 16, 46, "#6A5B6B", 7)
            p.path(
                "M-80-40A38 38 0 0 1-84-100A42 42 0 0 1-30-136A46 46 0 0 1 40-134A40 40 0 0 1 88-90A36 36 0 0 1 70-34Q0-14-80-40Z",
                p.fade("#FFFFFF", "#ECE3DA"),
            )
            p.oval(104, -104, 30, 36, "#6A5B6B")
            p.oval(76, -120, 18, 9, "#6A5B6B")
            p.circle(98, -132, 22, "#FFFFFF")
            p.circle(112, -108, 5, "#FFFFFF")
    for i in range(30):
        x, y = p.random.uniform(0, 1080), p.random.uniform(2010, 2370)
        grass(p, x, y, 26, "#92CD86")
        if i % 2:
            flower(p, x + 20, y - 20, 11, p.random.choice(("#FFFFFF", "#FFE08A", "#F7A8A0")))


@world("Tokyo Streets")
def tokyo(p):
    p.sky("#A6A8E2", "#CDB6E6", "#F7C4D6", "#FFDCC4")
    stars(p, 36, 60, 620)
    p.glow(520, 640, 420, "#FFF0D8", 0.9)
    p.circle(520, 640, 120, "#FFF3E0")
    p.poly([(80, 1250), (420, 900), (480, 880), (560, 880), (620, 900), (980, 1250)], p.fade("#A79BD6", "#D9BADB"), 30)
    p.poly(
        [
            (420, 900),
            (480, 880),
            (560, 880),
            (620, 900),
            (690, 972),
            (620, 950),
            (560, 1000),
            (500, 950),
            (440, 990),
            (350, 972),
        ],
        "#FFF7F5",
        14,
    )
    for i, x in enumerate(range(-30, 1110, 92)):  # the far town
        tall = (170, 260, 130, 210, 300, 150)[i % 6] * (0.5 if 300 < x < 700 else 1)
        p.box(x, 1300 - tall, 84, tall + 60, p.fade("#C9B4DD", "#DDBFDD"), 8)
        for k in range(int(tall / 44)):
            p.box(x + 14 + 30 * (k % 2), 1318 - tall + 42 * k, 22, 16, "#FFE9C0", 4, 0.8)
    p.box(0, 1480, 1080, 920, p.fade("#F1D6E2", "#D9C5E2"))
    # Houses on both sides of the street, larger towards the viewer.
    signs = ("#F2857C", "#7CC4C9", "#FFC973", "#B79BE0", "#8CCB9E", "#F59EBB")
    for step, (inner, outer, top, base) in enumerate(
        ((370, 250, 1010, 1500), (280, 110, 860, 1640), (150, -60, 700, 1850))
    ):
        for side in (0, 1):

            def across(x):
                return 1080 - x if side else x

            wall = ("#E9C9DA", "#F3D7D2", "#D9C4E6", "#F8DFCB", "#EBCFE0", "#E0D2EE")[step * 2 + side]
            left, wide = min(across(inner), across(outer)), inner - outer
            p.box(left, top, wide, base - top, p.fade(light(wall, 0.2), wall), 10)
            p.box(left - 8, top - 12, wide + 16, 30, dark(wall, 0.2), 10)
            size = 30 + 12 * step
            for row in range(5):
                for column in range(2):
                    lit = (row * 3 + column + step + side) % 4
                    p.box(
                        left + wide * (0.16 + 0.4 * column),
                        top + 60 + row * size * 2.3,
                        wide * 0.28,
                        size * 1.5,
                        "#FFEDB8" if lit else "#B7A3D2",
                        8,
                    )
            for k in range(2):  # signs hanging over the street
                color = signs[(step * 3 + side * 2 + k) % 6]
                y, tall = top + 120 + (190 + 50 * step) * k, 120 + 34 * step
                x = across(inner + 26 + 8 * step)
                half = 18 + 6 * step
                p.box(x - half, y, half * 2, tall, p.fade(light(color, 0.25), color), 10)
                for mark in range(3):
                    p.box(x - half * 0.5, y + tall * (0.14 + 0.29 * mark), half, tall * 0.15, "#FFFFFF", 6, 0.85)
            awning = base - 130 - 40 * step
            for k in range(6):
                p.box(left + wide * k / 6, awning, wide / 6 + 1, 54 + 10 * step, signs[step] if k % 2 else "#FFF6EE", 8)
            p.box(left + wide * 0.12, awning + 60 + 10 * step, wide * 0.76, 76 + 28 * step, "#FFEDB8", 10)
    p.path("M370 1500H710L1180 2400H-100Z", p.fade("#D9C6E2", "#B9A8D2", "#A195C6"))
    p.stroke("M370 1500L-100 2400M710 1500L1180 2400", "#FFF3EE", 16, 0.8)
    for y, half, tall in ((1620, 90, 16), (1668, 108, 20), (1726, 130, 24), (1796, 156, 30)):
        p.box(540 - half * 1.25, y, half * 2.5, tall, "#FFF6F2", 6, 0.85)
    for y, tall in ((1930, 90), (2100, 120), (2290, 150)):
        p.poly([(530, y), (550, y), (554 + tall * 0.02, y + tall), (526, y + tall)], "#FFF6F2", 6, 0.8)
    # Lanterns across the street, and a branch in bloom.
    p.line([(-20, 360), (300, 452), (540, 476), (780, 452), (1100, 360)], "#8E7FB8", 6)
    for x, y in ((150, 416), (345, 460), (735, 460), (930, 416)):
        lantern(p, x, y, 74, "#F0786C")
    with p.at(250, 2050):  # a cat waits
        p.oval(0, 4, 74, 14, "#8B80B6", 0.5)
        p.path("M-52 0C-62-70-30-96-26-118L-34-170L-8-150H18L44-170L38-118C44-90 62-60 52 0Z", "#FFFDF8")
        p.path("M-34-170L-8-150L-28-134ZM44-170L18-150L40-132Z", "#F2A057")
        p.stroke("M50-6Q104-10 92-62", "#F2A057", 17)
        p.circle(-10, -126, 5, "#2E2140")
        p.circle(20, -126, 5, "#2E2140")
        p.stroke("M-22-96Q5-84 34-96", "#E4606D", 10)
        p.circle(6, -86, 8, "#FFD45C")
    for _ in range(34):
        x, y = p.random.uniform(0, 1080), p.random.uniform(500, 2350)
        with p.at(x, y, 1, p.random.randrange(360)):
            p.oval(0, 0, 12, 7, "#FFD3E0", 0.9)


@world("Treasure Room")
def treasure(p):
    p.sky("#F3DFC2", "#EED3B0", "#E2BE96")
    for row in range(17):  # the wall
        for column in range(-1, 6):
            if (row * 5 + column * 3) % 4 == 0:
                p.box(column * 230 + (115 if row % 2 else 0) + 6, row * 100 + 6, 218, 88, "#FFF3DE", 18, 0.4)
            elif (row * 3 + column) % 5 == 0:
                p.box(column * 230 + (115 if row % 2 else 0) + 6, row * 100 + 6, 218, 88, "#D9B48A", 18, 0.35)
    p.path("M210 1520V760A330 330 0 0 1 870 760V1520Z", p.fade("#D8B38A", "#C79F78"))
    p.path("M256 1520V764A284 284 0 0 1 824 764V1520Z", p.fade("#BFE3EC", "#E3F1E4", "#FFF2CF"))
    p.glow(540, 780, 300, "#FFFBE4", 0.95)
    p.circle(540, 780, 66, "#FFF6C9")
    cloud(p, 380, 950, 0.6, "#FFFFFF", 0.8)
    cloud(p, 720, 1050, 0.7, "#FFFFFF", 0.7)
    p.path("M256 1400Q420 1300 560 1370T824 1330V1520H256Z", "#A9D8C8")
    p.path("M240 1520L540 800L840 1520L1060 2000H20Z", p.fade(("#FFF8D8", 0), ("#FFF8D8", 0.45), ("#FFF8D8", 0)))
    for i in range(9):
        with p.at(540, 760, 1, -90 + i * 22.5):
            p.box(-46, -338, 92, 60, "#F7E3C2" if i % 2 else "#ECCFA6", 12)
    for x in (60, 1020):  # pillars with torches
        p.box(x - 76, 420, 152, 1200, p.fade("#E6C59B", "#FBE9CB", "#DDB68A", across=True), 10)
        p.box(x - 100, 380, 200, 64, "#F7E0BC", 18)
        p.box(x - 100, 1560, 200, 70, "#F0D3A8", 18)
        p.glow(x, 800, 210, "#FFDF8E", 0.8)
        p.path(f"M{x - 28} 850H{x + 28}L{x + 10} 980H{x - 10}Z", "#B07A4E")
        p.path(
            f"M{x} 740C{x + 40} 790 {x + 44} 856 {x} 860C{x - 44} 856 {x - 40} 800 {x} 740Z",
            p.fade("#FFE06E", "#F49A45"),
        )
        p.path(f"M{x} 796C{x + 20} 820 {x + 20} 852 {x} 854C{x - 20} 852 {x - 20} 822 {x} 796Z", "#FFF6C4")
    p.land([(-20, 1620), (540, 1600), (1100, 1620)], p.fade("#E9C897", "#CFA272"))

    def coin(x, y, size):
        p.oval(x, y + size * 0.22, size, size * 0.62, "#D08A1E")
        p.oval(x, y, size, size * 0.62, "#FFD45C")
        p.oval(x, y, size * 0.62, size * 0.36, "#F5B82E")

    def heap(x, y, wide, tall, count):
        p.path(
            curve(
                [
                    (x - wide, y),
                    (x - wide * 0.5, y - tall * 0.62),
                    (x, y - tall),
                    (x + wide * 0.5, y - tall * 0.6),
                    (x + wide, y),
                ]
            )
            + "Z",
            p.fade("#FFD868", "#E9A62B"),
        )
        for _ in range(count):
            side, rise = p.random.uniform(-0.85, 0.85), p.random.uniform(0.05, 0.95)
            coin(x + side * wide, y - (1 - side * side) * tall * rise, p.random.uniform(20, 27))

    heap(880, 1780, 300, 250, 44)
    heap(150, 1800, 290, 190, 34)
    with p.at(520, 1850):
        p.oval(0, 0, 330, 44, "#A97B4C", 0.5)
        p.path("M-250-190V-270Q-250-410-110-410H110Q250-410 250-270V-190Z", p.fade("#8C62C4", "#6A45A6"))
        p.path("M-206-190V-260Q-206-366-104-366H104Q206-366 206-260V-190Z", "#4F3186")
        for x, y in (
            (-140, -214),
            (-90, -240),
            (-30, -256),
            (30, -250),
            (90, -238),
            (140, -212),
            (-60, -206),
            (0, -214),
            (64, -204),
        ):
            coin(x, y, 40)
        with p.at(60, -262, 1.1):
            p.poly([(-38, -20), (-18, -44), (18, -44), (38, -20), (0, 30)], "#F0557F", 4)
            p.poly([(-18, -44), (18, -44), (14, -20), (-14, -20)], "#FFC3D5", 3)
        with p.at(-70, -268, 0.9, -20):
            p.poly([(-38, -20), (-18, -44), (18, -44), (38, -20), (0, 30)], "#35B7A4", 4)
            p.poly([(-18, -44), (18, -44), (14, -20), (-14, -20)], "#BDF0E4", 3)
        p.box(-260, -196, 520, 196, p.fade("#9A70D2", "#6A45A6"), 24)
        for x in (-210, 150):
            p.box(x, -196, 60, 196, p.fade("#FFDD7A", "#E9A62B"))
        p.box(-260, -196, 520, 36, p.fade("#FFE38F", "#F0B23A"), 14)
        p.box(-46, -188, 92, 104, p.fade("#FFE38F", "#E9A62B"), 22)
        p.circle(0, -142, 15, "#6A4520")
        p.path("M-8-140H8L12-106H-12Z", "#6A4520")
    heap(220, 2080, 250, 130, 30)
    heap(840, 2120, 300, 170, 40)
    with p.at(830, 1950):  # a crown on the heap
        p.poly(
            [(-90, 0), (-104, -104), (-48, -56), (0, -126), (48, -56), (104, -104), (90, 0)],
            p.fade("#FFE58C", "#F0A92E"),
            10,
        )
        for x, y, color in ((-104, -108, "#F0557F"), (0, -130, "#35B7A4"), (104, -108, "#F0557F"), (0, -28, "#8259CC")):
            p.circle(x, y, 15, color)
        p.box(-92, -10, 184, 22, "#D98F22", 10)
    for x, y in ((420, 2200), (520, 2110), (560, 2260), (380, 2330), (700, 2320), (100, 2260)):
        coin(x, y, 28)
    for x, y, size in ((330, 1440, 26), (760, 1500, 22), (250, 1900, 28), (950, 1860, 24), (610, 1400, 16)):
        sparkle(p, x, y, size, "#FFFFFF", 0.95)
