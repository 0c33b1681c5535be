"""The backgrounds of the levels' worlds.

The middle of each picture has few details and is bright enough for dark text, because the board and the keyboard are
shown on it. Important things are at least 400 units from the top and the bottom, which narrow screens cut off."""

from picture import dark, light, number
from things import bird, cloud, flower, grass, house, hull, pine, round_tree, rows, stars

WORLDS = {}


def world(name):
    return lambda draw: WORLDS.setdefault(name, draw)


@world("Lakeside Trail")
def lakeside(p):
    p.sky("#A9D8EE", "#D6ECF0", "#FFF1DA", "#FFE3C2")
    p.glow(790, 560, 380, "#FFF6D8", 0.95)
    p.circle(790, 560, 78, "#FFF8E0")
    for x, y, size, opacity in (
        (250, 470, 1.0, 0.75),
        (560, 700, 0.7, 0.6),
        (930, 800, 0.8, 0.55),
        (120, 880, 0.6, 0.5),
    ):
        cloud(p, x, y, size, "#FFFFFF", opacity)
    for x, y, size in ((470, 500, 24), (540, 460, 17), (400, 545, 15)):
        bird(p, x, y, size, "#7F9BB5")
    p.poly(
        [(-200, 1330), (150, 960), (330, 1110), (560, 860), (860, 1180), (1010, 1050), (1300, 1330)],
        p.fade("#B9CFE3", "#D5E3E8"),
        60,
    )
    p.poly([(560, 860), (655, 962), (610, 1000), (566, 960), (520, 1000), (462, 968)], "#F5FAFC", 24)
    p.poly([(150, 960), (232, 1030), (188, 1060), (148, 1022), (100, 1052), (78, 1036)], "#F5FAFC", 20)
    p.land(
        [(-20, 1270), (180, 1200), (420, 1290), (700, 1230), (900, 1180), (1100, 1250)], p.fade("#A5CDB4", "#B9D8BA")
    )
    for i, x in enumerate(range(-10, 1100, 62)):
        pine(p, x + 14 * (i % 3), 1306 + 8 * (i % 2), 90 + 34 * ((i * 7) % 4) - 10 * (i % 2), "#7FB59D")
    p.box(0, 1300, 1080, 1100, p.fade("#C5E6EC", "#96CDDD", "#7BBBD2"))
    p.path("M0 1300H1080V1330Q800 1352 540 1334T0 1340Z", "#8FC3B4", 0.6)
    rows(p, 790, 1380, 190, 11, "#FFF8E0", 42, 0.6)
    rows(p, 260, 1420, 230, 7, "#FFFFFF", 64, 0.28)
    hull(p, 330, 1600, 110, "#E58A5B")
    p.stroke("M250 1556L420 1612", "#B98A5E", 9)
    p.land(
        [(-20, 1750), (160, 1770), (330, 1850), (600, 1880), (860, 1810), (1100, 1720)], p.fade("#A9D58C", "#6FB281")
    )
    p.path("M560 1874Q700 1960 560 2050T480 2400H860Q760 2220 800 2090T650 1874Z", p.fade("#F7E2B8", "#EBCB98"))
    pine(p, 950, 1860, 470, "#5E9F86")
    pine(p, 1040, 1930, 380, "#4F8F79")
    pine(p, 60, 1900, 330, "#5E9F86")
    pine(p, 170, 1960, 240, "#6BAB90")
    with p.at(400, 2010):
        p.box(-9, -150, 18, 160, "#9A6B4F", 6)
        p.poly([(-90, -150), (60, -150), (98, -118), (60, -86), (-90, -86)], "#D9A066", 12)
        p.stroke("M-60-118H40M16-134L40-118L16-102", "#FFF3E3", 9)
    for i in range(26):
        x, y = p.random.uniform(0, 1080), p.random.uniform(1960, 2370)
        if 470 < x < 850:
            continue
        grass(p, x, y, 26, "#8CC78F")
        if i % 2:
            flower(p, x + 26, y - 24, 11, p.random.choice(("#FFFFFF", "#FFD1DC", "#FFE9A8")))


@world("Vegetable Garden")
def garden(p):
    p.sky("#BDE5F2", "#DDF2EE", "#FFF6DC")
    p.glow(220, 520, 360, "#FFF3BF", 0.95)
    p.circle(220, 520, 84, "#FFE38A")
    for x, y, size, opacity in ((760, 480, 1.1, 0.85), (480, 690, 0.7, 0.65), (950, 820, 0.7, 0.6)):
        cloud(p, x, y, size, "#FFFFFF", opacity)
    p.land([(-20, 1130), (250, 1050), (540, 1120), (800, 1030), (1100, 1100)], p.fade("#C9E8B8", "#D8EDBD"))
    for x, y, height in ((90, 1110, 170), (190, 1100, 130), (960, 1090, 190), (860, 1070, 120)):
        round_tree(p, x, y, height, "#9CCF9B")
    house(p, 640, 1120, 190, 120, "#FFF3E0", "#E9967A", "#BFE0EA")
    p.land([(-20, 1200), (300, 1170), (700, 1190), (1100, 1160)], p.fade("#B5DD9C", "#A2D18E"))
    for x in range(10, 1100, 84):
        p.poly([(x, 1330), (x, 1206), (x + 25, 1176), (x + 50, 1206), (x + 50, 1330)], p.fade("#FFFDF6", "#F0E2CB"), 8)
    p.box(0, 1226, 1080, 20, "#F8ECD8", 0)
    p.box(0, 1290, 1080, 20, "#F0DFC4", 0)
    p.land([(-20, 1322), (540, 1312), (1100, 1322)], p.fade("#A9D88F", "#7FBF7B"))
    # Vegetable beds, wider towards the viewer, each with different plants.
    for i, (y, tall, size) in enumerate(
        ((1420, 74, 0.62), (1560, 90, 0.78), (1725, 112, 0.95), (1925, 134, 1.15), (2165, 160, 1.35))
    ):
        p.box(-40, y, 1160, tall, p.fade("#C99B72", "#A97B58"), 40)
        p.box(-40, y, 1160, tall * 0.3, "#DDB48A", 20, 0.7)
        step = 150 * size
        for k in range(int(1150 / step) + 1):
            x = k * step + (step / 2 if i % 2 else 14)
            with p.at(x, y + tall * 0.34, size):
                if i == 0:
                    p.path("M-40 0A40 34 0 0 1 40 0Z", "#8CCB7E")
                    p.path("M-24 0A24 26 0 0 1 24 0Z", "#BCE5A0")
                elif i == 1:
                    for turn in (-34, 0, 34):
                        with p.at(0, -10, 1, turn):
                            p.path("M0 0Q-13-30 0-62Q13-30 0 0Z", "#6DB874")
                    p.path("M-18-12Q0-24 18-12Q16 10 0 16Q-16 10-18-12Z", "#F59A4C")
                    p.stroke("M-9-2H0M3 4H9", "#DB7A2E", 3)
                elif i == 2:
                    p.stroke("M0 10V-128", "#B98A5E", 8)
                    p.path(
                        "M0-20Q-42-26-40-62Q-8-60 0-20ZM0-58Q40-64 38-98Q6-94 0-58ZM0-88Q-32-96-28-122Q-4-118 0-88Z",
                        "#7CC07B",
                    )
                    for cx, cy in ((-22, -18), (24, -42), (-20, -76)):
                        p.circle(cx, cy, 17, "#EC6A5C")
                        p.circle(cx - 5, cy - 6, 5, "#FFFFFF", 0.6)
                elif i == 3:
                    p.oval(0, -18, 62, 44, "#F2994A")
                    p.oval(0, -18, 36, 44, "#F9B066")
                    p.oval(0, -18, 13, 44, "#FFC98A")
                    p.stroke("M0-60Q2-76 14-82", "#5E9F5E", 11)
                else:
                    p.path("M-62 8Q-80-44-36-52Q-20-92 0-66Q20-92 36-52Q80-44 62 8Z", "#74BE7E")
                    p.circle(0, -22, 36, "#D3EFB4")
                    p.stroke("M0-4V-46M0-22L-18-36M0-22L18-36", "#A3D791", 4)
    for x, y, color, turn in ((720, 760, "#FFC26B", -16), (330, 900, "#F4A6C0", 18)):
        with p.at(x, y, 1, turn):
            p.path("M0 0Q-10-36-38-30Q-46-6 0 4Q46-6 38-30Q10-36 0 0Z", color)
            p.path("M0 2Q-32 4-26 26Q-8 30 0 4Q8 30 26 26Q32 4 0 2Z", light(color, 0.3))
            p.stroke("M0-6V18", "#7A5A6A", 5)


@world("Parisian Nights")
def parisian(p):
    p.sky("#9AA2DE", "#B3AEE6", "#DDBFE8", "#FFD3D3", "#FFE3C4")
    stars(p, 60, 60, 900)
    p.glow(250, 520, 300, "#FFF8DC", 0.8)
    p.circle(250, 520, 82, "#FFF6D6")
    for x, y, r in ((226, 500, 15), (276, 546, 20), (272, 490, 9)):
        p.circle(x, y, r, "#F2E3BC")
    for x, y, size, opacity in ((930, 560, 0.9, 0.35), (70, 800, 0.8, 0.3), (330, 1010, 0.7, 0.35)):
        cloud(p, x, y, size, "#FFF0F5", opacity)
    # The iron tower, with its lamps lit.
    with p.at(690, 1480):
        p.glow(0, -520, 430, "#FFF1C4", 0.5)
        iron = p.fade("#B79BCF", "#9A83BE")
        p.path("M-11-900H11C16-640 34-500 66-392H-66C-34-500-16-640-11-900Z", iron)
        p.box(-5, -968, 10, 80, "#B79BCF", 5)
        p.box(-27, -790, 54, 20, "#CDB3DD", 8)
        p.box(-84, -400, 168, 30, "#CDB3DD", 10)
        p.path("M-70-370H70C92-270 112-210 128-170H-128C-112-210-92-270-70-370ZM-36-320L-56-200H56L36-320Z", iron)
        p.box(-146, -176, 292, 32, "#CDB3DD", 10)
        p.path(
            "M-130-144H130C160-60 190-10 222 40H112C100-40 60-84 0-84C-60-84-100-40-112 40H-222C-190-10-160-60-130-144Z",
            iron,
        )
        for y, wide in ((-850, 7), (-740, 13), (-660, 17), (-580, 24), (-500, 34), (-430, 46)):
            p.stroke(f"M{-wide} {y}L{wide} {y + 52}M{wide} {y}L{-wide} {y + 52}", "#E9D2EC", 4, 0.75)
        for x, y in (
            (0, -975),
            (-60, -385),
            (0, -385),
            (60, -385),
            (-110, -160),
            (-55, -160),
            (0, -160),
            (55, -160),
            (110, -160),
            (-150, -60),
            (150, -60),
            (0, -780),
        ):
            p.circle(x, y, 8, "#FFF6C9")
    # Roofs of the town, two rows deep.
    for row, (base, wall, roof) in enumerate(((1480, "#D9BEDC", "#A597CC"), (1620, "#F1D3D2", "#8E86BF"))):
        x, i = -60 - 70 * row, row
        while x < 1080:
            wide, tall = (150, 190, 165)[i % 3] + 40 * row, (190, 130, 230, 160)[i % 4] + 40 * row
            top = base - tall
            p.box(x, top, wide, tall + 300, wall if i % 2 else light(wall, 0.2))
            p.poly(
                [(x - 8, top + 6), (x + 16, top - 70), (x + wide - 16, top - 70), (x + wide + 8, top + 6)],
                p.fade(light(roof, 0.15), roof),
                14,
            )
            p.box(x + wide * 0.7, top - 104, 26, 44, "#E0A79B", 5)
            for column in range(3):
                for floor in range(int(tall / 78) + 1):
                    lit = (column * 5 + floor * 3 + i) % 4 != 1
                    p.path(
                        f"M{number(x + wide * (0.13 + 0.27 * column))} {number(top + 68 + 84 * floor)}v-28a15 15 0 0 1 "
                        "30 0v28z",
                        "#FFEFB5" if lit else "#B9A5CF",
                    )
            x, i = x + wide + 4, i + 1
    # The river, its bridge and the quay.
    p.box(0, 1716, 1080, 700, p.fade("#BFB2E2", "#A7A6DB", "#8C95CF"))
    rows(p, 690, 1800, 230, 8, "#FFF1C4", 50, 0.55)
    rows(p, 190, 1830, 160, 6, "#FFF1C4", 56, 0.4)
    p.path(
        "M0 1700Q540 1610 1080 1700V1830H1040A120 100 0 0 0 800 1830H760A220 108 0 0 0 320 1830H280A120 100 0 0 0 40"
        " 1830H0Z",
        p.fade("#F0DCE0", "#CDB6D6"),
    )
    p.stroke("M0 1694Q540 1604 1080 1694", "#FFF3EC", 18)
    for x, y in ((150, 1668), (540, 1646), (930, 1668)):
        p.glow(x, y - 108, 96, "#FFF1B8", 0.85)
        p.stroke(f"M{x} {y}V{y - 84}", "#7D72AD", 10)
        p.path(f"M{x - 17} {y - 86}L{x - 23} {y - 126}H{x + 23}L{x + 17} {y - 86}Z", "#FFF6D0")
        p.path(f"M{x - 28} {y - 124}Q{x} {y - 156} {x + 28} {y - 124}Z", "#7D72AD")
    p.land([(-20, 2140), (540, 2110), (1100, 2140)], p.fade("#CBBBDD", "#A99AC9"))
    for y, gap in ((2190, 120), (2262, 150), (2346, 180)):
        p.line([(-20, y), (540, y - 26), (1100, y)], "#E6D9EC", 6, 0.7)
    hull(p, 380, 2000, 120, "#E08E9C")


@world("Baking Fun")
def baking(p):
    p.sky("#FFE9DC", "#FFDFD2", "#FFD3C6")
    for x in range(0, 1080, 120):  # wallpaper
        p.box(x, 0, 60, 1500, "#FFF3E9", 0, 0.55)
    for i, x in enumerate(range(-10, 1100, 110)):
        y = 290 + 44 * (1 - ((x - 540) / 540) ** 2)
        p.poly([(x, y), (x + 96, y), (x + 48, y + 106)], ("#F7A8A0", "#FFD98E", "#A8DCCB", "#C9B6E8")[i % 4], 12)
    p.line([(-20, 290), (270, 322), (540, 336), (810, 322), (1100, 290)], "#FFFFFF", 12)
    # A shelf with jars.
    with p.at(540, 700):
        p.box(-430, 0, 860, 34, p.fade("#E2B184", "#C68F62"), 12)
        for x in (-330, 330):
            p.path(f"M{x - 14} 34h28v70q-28-8-28-70z", "#C68F62")
        for i, x in enumerate((-350, -232, -116, 120, 236, 350)):
            color = ("#F7A8A0", "#E9C48A", "#A8DCCB", "#D7B79A", "#FFD98E", "#C9B6E8")[i]
            tall = (130, 106, 140, 112, 136, 104)[i]
            p.box(x - 44, -tall, 88, tall, "#FFFFFF", 20, 0.85)
            p.box(x - 36, -tall * 0.66, 72, tall * 0.66 - 8, color, 14)
            p.box(x - 40, -tall - 20, 80, 28, dark(color, 0.18), 10)
            p.box(x - 32, -tall + 20, 10, tall - 46, "#FFFFFF", 5, 0.7)
        p.path("M-40 0Q-48-76 0-76Q48-76 40 0Z", "#F3B4B0")
        for x, y in ((-24, -84), (0, -104), (24, -84), (0, -78)):
            p.circle(x, y, 24, "#8CC99B")
    # A window with a view of the morning.
    with p.at(540, 1130):
        p.box(-220, -230, 440, 400, "#FFFFFF", 40)
        p.box(-194, -204, 388, 348, p.fade("#C4E8F2", "#EAF6EC"), 22)
        cloud(p, -76, -100, 0.55, "#FFFFFF", 0.95)
        cloud(p, 104, -46, 0.45, "#FFFFFF", 0.8)
        p.path("M-194 90Q-90 16 20 84T194 60V122Q194 144 172 144H-172Q-194 144-194 122Z", "#BFE0B4")
        p.box(-8, -204, 16, 348, "#FFFFFF")
        p.box(-194, -40, 388, 16, "#FFFFFF")
        p.box(-250, 156, 500, 34, "#F4DCCB", 14)
        p.path("M-246-246H-40Q-110-110-246-50Z", "#F9B7AE")
        p.path("M246-246H40Q110-110 246-50Z", "#F9B7AE")
        p.box(-270, -262, 540, 26, "#D99A6C", 13)
    # The table.
    p.box(0, 1600, 1080, 800, p.fade("#F0C798", "#DDA974"))
    p.box(0, 1600, 1080, 26, "#F9DDB6")
    for y in (1760, 1960, 2170):
        p.line([(-20, y), (300, y + 12), (700, y - 8), (1100, y + 6)], "#D29C66", 6, 0.5)
    with p.at(300, 1690):
        p.oval(0, 14, 210, 30, "#B98352", 0.35)
        p.oval(0, 0, 200, 26, "#FFFFFF")
        p.box(-150, -150, 300, 146, p.fade("#FFE9C9", "#F3C793"), 26)
        p.box(-150, -92, 300, 22, "#F28C93")
        p.box(-110, -262, 220, 130, p.fade("#FFE9C9", "#F3C793"), 24)
        p.path(
            "M-156-120V-140Q-156-166-130-166H130Q156-166 156-140V-120A26 26 0 0 1 104-120A26 26 0 0 1 52-120A26 26 0 0 1 0"
            "-120A26 26 0 0 1-52-120A26 26 0 0 1-104-120A26 26 0 0 1-156-120Z",
            "#FFF6F2",
        )
        p.path(
            "M-116-230V-254Q-116-280-90-280H90Q116-280 116-254V-230A23 23 0 0 1 70-230A23 23 0 0 1 23-230A23 23 0 0 1-23-23"
            "0A23 23 0 0 1-70-230A23 23 0 0 1-116-230Z",
            "#F7A8B0",
        )
        for x in (-70, 0, 70):
            p.circle(x, -294, 22, "#E4495B")
            p.circle(x - 7, -301, 6, "#FFFFFF", 0.7)
    with p.at(760, 1740, 1, -14):
        p.box(-190, -4, 380, 20, "#A9714A", 10, 0.3)
        p.box(-200, -36, 60, 26, "#C98B58", 13)
        p.box(140, -36, 60, 26, "#C98B58", 13)
        p.box(-150, -56, 300, 66, p.fade("#F4CE9F", "#D69E68"), 30)
    for i, (x, y) in enumerate(
        (
            (150, 1930),
            (390, 1900),
            (620, 1940),
            (860, 1920),
            (270, 2100),
            (520, 2120),
            (770, 2110),
            (980, 2060),
            (120, 2250),
            (390, 2290),
            (660, 2290),
            (910, 2260),
        )
    ):
        with p.at(x, y, 1, i * 37):
            p.circle(3, 9, 64, "#B98352", 0.35)
            p.circle(0, 0, 62, "#E7B271")
            p.circle(0, -4, 54, "#F3C98C")
            if i % 3 == 0:
                for cx, cy in ((-22, -14), (18, -24), (26, 12), (-6, 18), (-30, 22), (0, -6)):
                    p.circle(cx, cy, 9, "#8F5B42")
            elif i % 3 == 1:
                p.circle(0, -4, 42, "#F9B7C2")
                for turn in range(0, 360, 60):
                    with p.at(0, -4, 1, turn):
                        p.box(16, -4, 16, 7, ("#FFFFFF", "#8ED1C0", "#FFE08A")[turn // 60 % 3], 3.5)
            else:
                p.path("M0 30C-46 0-34-34-14-34C-4-34 0-26 0-22C0-26 4-34 14-34C34-34 46 0 0 30Z", "#E56B76")


@world("Arctic Wonder")
def arctic(p):
    p.sky("#8FB6E6", "#A9D3EC", "#CDEBEA", "#E9F6F2")
    stars(p, 46, 60, 640)
    for shift, color, opacity in ((0, "#9FF0CF", 0.5), (110, "#C9B8F7", 0.45), (230, "#9FE6F0", 0.4)):
        p.path(
            f"M-20 {560 + shift}C200 {360 + shift} 320 {700 + shift} 560 {540 + shift}S900 {380 + shift} 1100 {560 + shift}"
            f"V{700 + shift}C900 {540 + shift} 760 {860 + shift} 560 {760 + shift}S200 {620 + shift} -20 {800 + shift}Z",
            p.fade((color, 0), color, (color, 0)),
            opacity + 0.3,
        )
    p.poly([(-160, 1300), (60, 1010), (200, 1120), (340, 960), (560, 1300)], p.fade("#D8EBF6", "#F2FAFC"), 34)
    p.poly([(340, 960), (420, 1084), (360, 1180), (330, 1080)], "#BCD9EC", 14)
    p.poly([(60, 1010), (130, 1064), (100, 1180), (40, 1100)], "#BCD9EC", 14)
    p.poly([(600, 1300), (780, 1060), (900, 1130), (1010, 1000), (1240, 1300)], p.fade("#D8EBF6", "#F2FAFC"), 34)
    p.poly([(1010, 1000), (1080, 1110), (1030, 1210), (990, 1100)], "#BCD9EC", 14)
    p.box(0, 1290, 1080, 1110, p.fade("#AEDDEA", "#7CBFDC", "#68A9D0"))
    for x, y, size in ((240, 1440, 1.0), (820, 1400, 0.8), (560, 1540, 0.7), (960, 1600, 0.9)):
        with p.at(x, y, size):
            p.path("M-130 0Q0 34 130 0L96 44Q0 70-96 44Z", "#8CCBE0")
            p.poly([(-140, 4), (-80, -34), (70, -40), (144, 2), (60, 22), (-70, 22)], "#FFFFFF", 16)
    with p.at(800, 1376, 0.62):  # a seal on its floe
        p.path("M-100 8C-80-30-30-34 6-40C16-84 70-92 84-52C92-26 74 2 46 10Z", p.fade("#AEBBCB", "#8D9DB2"))
        p.path("M-100 8Q-134-22-140 4Q-130 16-100 10Z", "#8D9DB2")
        p.circle(66, -58, 6, "#2E2140")
        p.circle(86, -46, 6, "#2E2140")
    rows(p, 480, 1640, 300, 5, "#FFFFFF", 50, 0.4)
    p.land([(-20, 1760), (200, 1730), (470, 1800), (760, 1770), (1100, 1840)], p.fade("#FFFFFF", "#DCEDF7", "#C4DEF0"))
    # The igloo.
    with p.at(260, 1850):
        p.oval(30, 6, 240, 26, "#B6D3E8", 0.7)
        p.path("M-180 0A180 172 0 0 1 180 0Z", p.fade("#FFFFFF", "#CFE3F2"))
        for data in (
            "M-170-56H170M-136-112H136",
            "M-70-56V-112M20-56V-112M96-56V-112M-120-2V-56M-20-112V-168M60-112V-156",
        ):
            p.stroke(data, "#B7D2E7", 6)
        p.path("M40 8V-46A66 70 0 0 1 172-46V8Z", "#E7F2FA")
        p.path("M62 8V-40A44 50 0 0 1 150-40V8Z", p.fade("#7E9CC4", "#F8D79A"))
    # Mother bear and her cub.
    fur, shade = "#FFFDF6", "#DCE2EA"
    with p.at(740, 1990):
        p.oval(0, 12, 270, 28, "#A9C8E0", 0.6)
        for x in (-178, -96, 70, 140):
            p.box(x, -80, 66, 92, shade if x in (-96, 70) else fur, 26)
        p.path(
            "M-190-60C-216-170-110-222 0-206C70-232 150-200 192-130C214-60 190-36 130-40H-130C-170-36-186-40-190-60Z",
            p.fade(fur, "#EEF0F2"),
        )
        p.circle(-196, -132, 24, fur)
        p.circle(160, -240, 22, shade)
        p.circle(250, -238, 22, shade)
        p.path("M130-196C136-264 268-268 276-196C300-186 304-140 268-132C230-116 150-118 138-150Z", fur)
        p.oval(270, -158, 34, 26, "#EEF0F2")
        p.oval(290, -170, 13, 10, "#2E2140")
        p.circle(232, -200, 8, "#2E2140")
    with p.at(410, 2080, 0.52):
        p.oval(0, 12, 200, 26, "#A9C8E0", 0.6)
        p.box(-110, -70, 60, 82, shade, 26)
        p.box(50, -70, 60, 82, fur, 26)
        p.path("M-140-50C-160-150-60-180 0-170C90-180 150-130 140-50C130-24-130-24-140-50Z", p.fade(fur, "#EEF0F2"))
        p.circle(70, -262, 26, shade)
        p.circle(190, -262, 26, shade)
        p.circle(130, -200, 88, fur)
        p.oval(166, -176, 38, 28, "#EEF0F2")
        p.oval(180, -190, 14, 11, "#2E2140")
        p.circle(120, -212, 9, "#2E2140")
    for _ in range(40):
        p.circle(p.random.uniform(0, 1080), p.random.uniform(300, 2300), p.random.choice((5, 7, 9)), "#FFFFFF", 0.75)
