"""Hidden pictures from November to April."""

import math

from landscape import HEIGHT, WIDTH, Landscape, polygon
from picture import curve, mix


def castle():
    p = Landscape(41)
    p.sky("#1d1d47", "#4a3a7a", "#a6648f", "#f0a08f", "#f8c79b", height=900)
    p.stars(90, 380)
    p.glow(250, 260, 640, "#ffe9d0", 0.6)
    p.ellipse(250, 260, 170, 170, p.down("#fffaf0", "#f5d7c8"))
    for x, y, s in ((225, 235, 34), (276, 278, 46), (232, 302, 22), (286, 222, 18)):
        p.ellipse(x, y, s, s * 0.9, "#e3bcb6", 0.5)
    p.clouds(((640, 190, 400, 44), (120, 400, 420, 42), (760, 420, 400, 46), (400, 520, 520, 40)), "#f5c3c4", "#8f5a91")
    p.mountains(800, ((90, 330, 520), (840, 360, 520), (360, 210, 500)), "#a57aa6", "#6d5591", "#e2a09c")
    p.mist(640, 190, "#f7bfae", 0.85)
    p.hill(p.ridge(790, 22), "#7a568d", "#cf8f9b")
    # The rock and the castle on it
    p.path(
        curve(
            [(400, 940), (440, 760), (480, 690), (560, 650), (680, 650), (760, 690), (820, 790), (860, 940)],
            closed=True,
        ),
        p.down("#6f5488", "#4a3a6b"),
    )
    p.path(
        polygon([(446, 770), (486, 690), (560, 655), (540, 730), (566, 790), (510, 850), (470, 900), (420, 900)]),
        p.down("#c98fa5", "#7d5c8b"),
        0.75,
    )
    p.path(
        polygon([(600, 690), (650, 700), (625, 770), (660, 830), (600, 880), (580, 790)]),
        p.down("#9a719b", "#5f4a80"),
        0.7,
    )

    def tower(x, base, width, height, roof, flag=False):
        p.box(x - width / 2, base - height, width, height, p.down("#f3cbb9", "#b98aa0", "#5c4679", across=True))
        p.path(
            polygon(
                [
                    (x - width * 0.62, base - height),
                    (x + width * 0.62, base - height),
                    (x + width * 0.5, base - height + 16),
                    (x - width * 0.5, base - height + 16),
                ]
            ),
            p.down("#ffdcc4", "#6b5183", across=True),
        )
        p.path(
            "M%g %gQ%g %g %g %gQ%g %g %g %gZ"
            % (
                x - width * 0.68,
                base - height,
                x - width * 0.15,
                base - height - roof * 0.35,
                x,
                base - height - roof,
                x + width * 0.15,
                base - height - roof * 0.35,
                x + width * 0.68,
                base - height,
            ),
            p.down("#e0737a", "#8c3f70", "#3f2a5c", across=True),
        )
        if flag:
            top = base - height - roof
            p.path("M%g %gV%g" % (x, top + 4, top - 34), stroke="#3b2a55", width=3)
            p.path(
                "M%g %gQ%g %g %g %gL%g %gZ" % (x, top - 34, x + 18, top - 40, x + 36, top - 26, x, top - 14), "#ffb35c"
            )
        for y in range(int(base - height + 36), int(base - 24), 48):
            p.path("M%g %gv-14a6 7 0 0 1 12 0v14Z" % (x - 6, y + 14), "#ffe08a")

    tower(690, 690, 50, 210, 92)
    tower(520, 690, 46, 150, 80)
    tower(610, 690, 76, 290, 130, True)
    p.box(486, 606, 260, 92, p.down("#e5b3ad", "#9c7397", "#55406f", across=True))
    for x in range(486, 746, 26):
        p.box(x, 594, 15, 14, mix("#eebcb0", "#5a4474", (x - 486) / 260))
    tower(470, 712, 56, 130, 84, True)
    tower(758, 716, 60, 150, 90)
    p.path("M594 700v-44a20 22 0 0 1 40 0v44Z", "#38264f")
    p.path("M600 700v-40a14 16 0 0 1 28 0v40Z", "#ffcf7a", 0.9)
    for x in (530, 560, 668, 700):
        p.path("M%g 662v-14a7 8 0 0 1 14 0v14Z" % x, "#ffe08a")
    p.glow(612, 650, 420, "#ffce8a", 0.3)
    p.birds(430, 470, 7, "#3b2a5c", 17)
    p.mist(760, 190, "#eda8a8", 0.8)
    # Woods that get darker towards the viewer
    for y, size, light, dark in (
        (890, 92, "#93608f", "#6a4a80"),
        (975, 140, "#684a80", "#433366"),
        (1090, 215, "#46366b", "#221f48"),
    ):
        p.hill(p.ridge(y, 16), light, dark)
        x = -30
        while x < WIDTH + 40:
            p.pine(x, y + p.chance.uniform(4, 26), size * p.chance.uniform(0.7, 1.25), light, dark)
            x += size * p.chance.uniform(0.26, 0.52)
        p.mist(y - 10, 130, "#d08fa4", 0.5 if y < 1000 else 0.22)
    p.grass(1215, 120, ("#141738", "#252650"), 80)
    for _ in range(34):
        x, y = p.chance.uniform(0, WIDTH), p.chance.uniform(980, 1180)
        p.glow(x, y, 34, "#ffe58f", 0.8)
        p.ellipse(x, y, 5, 5, "#fffbd5")
    return p


def aurora():
    p = Landscape(53)
    p.sky("#07132f", "#0f2c54", "#1d5770", "#5fa392", height=800)
    p.stars(170, 560)
    for k, (colour, tip, shift, strength) in enumerate(
        (("#4df0a8", "#6b7bff", 0, 0.5), ("#7cf7c6", "#c56bff", 90, 0.42), ("#38d6c4", "#5f6bff", -110, 0.36))
    ):
        x = -40
        while x < WIDTH + 40:
            wave = math.sin(x / 150 + k * 2) * 55 + math.sin(x / 61 + k) * 18
            foot = 400 + shift + wave + (x - 450) * (0.18 - k * 0.16)
            height = 250 + 80 * math.sin(x / 90 + k * 3) + p.chance.uniform(-20, 20)
            p.box(
                x,
                foot - height,
                16,
                height,
                p.down((tip, 0), (tip, strength * 0.35, 0.35), (colour, strength, 0.86), (colour, 0)),
            )
            x += 12
    p.mountains(
        770,
        ((150, 330, 560), (720, 390, 620), (440, 260, 460)),
        "#7fa6bd",
        "#33587d",
        "#6fa5a5",
        ("#e6fbf6", "#86b3c9"),
    )
    p.mist(640, 170, "#8fd0c0", 0.55)
    p.hill(p.ridge(765, 16), "#b8dbe0", "#6f9db8", "#effffb")
    x = -20
    while x < WIDTH + 30:
        p.pine(x, 785 + p.chance.uniform(-6, 12), p.chance.uniform(46, 88), "#4b7f8c", "#1f4a63", "#d9f2f2")
        x += p.chance.uniform(20, 50)
    p.hill(p.ridge(830, 20, tilt=30), "#d6eef0", "#6d98b9", "#ffffff")

    def house(x, base, size, wall, door=False):
        p.group("translate(%g %g) scale(%g)" % (x, base, size))
        p.ellipse(10, 2, 190, 22, "#3f6a90", 0.45)
        p.path("M-60 0V-62L0 -108L60 -62V0Z", p.down(mix(wall, "#ffd9a0", 0.25), mix(wall, "#10203f", 0.35)))
        p.path("M60 0V-62L0 -108L30 -112L104 -66V-6Z", p.down(mix(wall, "#10203f", 0.4), mix(wall, "#10203f", 0.62)))
        p.path(
            "M0 -124Q10 -128 36 -126L116 -66Q112 -54 102 -58L64 -62L0 -110L-62 -58Q-76 -52 -76 -64Z",
            p.down("#ffffff", "#a8cbe0"),
        )
        p.path("M-20 -30v-22h20v22Z", "#ffe28a")
        if door:
            p.path("M14 0v-38a10 10 0 0 1 22 0v38Z", "#4a2c2a")
        else:
            p.path("M14 -30v-22h20v22Z", "#ffe28a")
        p.path("M74 -22v-20l14 2v18Z", "#ffc864")
        p.box(66, -132, 16, 34, p.down("#8a5a55", "#4d3444"))
        p.box(63, -137, 22, 8, "#f4ffff")
        p.glow(-8, -38, 130, "#ffd56e", 0.7)
        for i in range(4):
            p.ellipse(76 + i * 9, -152 - i * 24, 20 + i * 12, 16 + i * 8, "#d9f2f2", 0.34 - i * 0.07)
        p.end()

    house(250, 862, 0.62, "#a34a45")
    house(620, 852, 0.58, "#8a6a4d")
    # A chapel in the middle
    p.ellipse(470, 877, 130, 16, "#3f6a90", 0.45)
    p.path("M430 876V786L462 756L494 786V876Z", p.down("#c9b6a8", "#6d6f88"))
    p.path("M420 798L462 748L504 798L494 802L462 768L430 802Z", p.down("#ffffff", "#b8d8e8"))
    p.path("M446 770V700H478V770Z", p.down("#e6d3bf", "#7b7c96", across=True))
    p.path("M440 704L462 628L484 704Z", p.down("#6d8ba5", "#36587d", across=True))
    p.path("M446 690L462 628L468 650L458 692Z", "#f4ffff")
    p.path("M456 742v-16a6 7 0 0 1 12 0v16Z", "#ffe08a")
    p.path("M452 876v-30a10 11 0 0 1 20 0v30Z", "#ffcf74")
    p.glow(462, 850, 130, "#ffd56e", 0.65)
    house(760, 906, 0.86, "#b3563f", True)
    house(130, 930, 0.9, "#45617f", True)
    p.hill(p.ridge(940, 16, tilt=-20), "#e4f5f6", "#6c96bb", "#ffffff")
    # The path, lit by the windows
    p.path("M448 940Q520 1000 420 1060T470 1230H700Q560 1120 600 1050T486 940Z", p.down("#b9d6e4", "#5d86ad"), 0.75)
    for x, y, s in ((400, 985, 0.8), (640, 1060, 1.1)):
        p.path("M%g %gV%g" % (x, y, y - 90 * s), stroke="#1b2f4e", width=6 * s)
        p.box(x - 9 * s, y - 112 * s, 18 * s, 24 * s, "#ffe59a")
        p.path("M%g %gL%g %gL%g %gZ" % (x - 14 * s, y - 110 * s, x, y - 126 * s, x + 14 * s, y - 110 * s), "#eefcff")
        p.glow(x, y - 100 * s, 190 * s, "#ffd978", 0.75)
        p.ellipse(x, y + 3, 150 * s, 26 * s, p.out(("#ffe9a8", 0.6), ("#ffe9a8", 0)))
    for x, y, h in ((40, 1090, 330), (150, 1130, 240), (850, 1110, 380), (750, 1160, 260), (250, 1190, 170)):
        p.ellipse(x + 14, y, h * 0.6, h * 0.09, "#3f6a90", 0.5)
        p.pine(x, y, h, "#3f7380", "#123350", "#e9fafa")
    p.hill([(-40, 1150), (160, 1130), (420, 1185), (680, 1180), (960, 1130)], "#f0fbfc", "#7fa8c9", "#ffffff")
    for _ in range(110):
        s = p.chance.uniform(3, 9)
        p.ellipse(p.chance.uniform(0, WIDTH), p.chance.uniform(0, HEIGHT), s, s, "#ffffff", p.chance.uniform(0.3, 0.85))
    return p


def blossom():
    p = Landscape(67)
    water = 800
    p.sky("#5aa0c8", "#a8d3dc", "#ffe6dc", "#ffd0c4", height=water)
    p.glow(690, 300, 900, "#fff4dc", 0.8)
    p.clouds(((210, 150, 400, 64), (720, 130, 340, 50), (520, 290, 320, 40), (90, 350, 280, 40)), "#ffffff", "#f3bfc4")
    p.mountains(720, ((420, 400, 940),), "#b7b3d6", "#8492bf", "#f2cfd0", ("#ffffff", "#cfd6ee"), sun_left=False)
    p.mist(560, 180, "#ffe4de", 0.9)
    p.hill(p.ridge(690, 20), "#a9bf9c", "#e4d3bd", "#fff6e4")
    p.hill(p.ridge(735, 16), "#7fa77c", "#a9bf8f", "#f4f6cf")
    for x, h in ((30, 120), (110, 150), (200, 110), (290, 90), (640, 90), (720, 120), (800, 150), (880, 170)):
        shade = p.chance.choice((("#f7a8bd", "#c76d93", "#ffe3ea"), ("#fbc4cf", "#d5849f", "#fff3f4")))
        p.tree(x, 770 + p.chance.uniform(-8, 10), h, *shade)
    # A pagoda between the trees
    for i, (w, y) in enumerate(((210, 742), (172, 668), (134, 596))):
        p.box(470 - w * 0.32, y - 46, w * 0.64, 48, p.down("#fff0dc", "#d99a86", across=True))
        for k in range(4):
            p.box(470 - w * 0.32 + k * w * 0.2, y - 46, 6, 48, "#b8423c")
        p.path(
            "M%g %gQ%g %g %g %gH%gQ%g %g %g %gQ470 %g %g %gZ"
            % (
                470 - w * 0.66,
                y - 44,
                470 - w * 0.42,
                y - 52,
                470 - w * 0.3,
                y - 78,
                470 + w * 0.3,
                470 + w * 0.42,
                y - 52,
                470 + w * 0.66,
                y - 44,
                y - 34,
                470 - w * 0.66,
                y - 44,
            ),
            p.down("#5b7f93", "#2f4a66"),
        )
        p.path(
            "M%g %gQ470 %g %g %g" % (470 - w * 0.66, y - 44, y - 34, 470 + w * 0.66, y - 44), stroke="#f2b66a", width=4
        )
    p.path("M470 520V470", stroke="#d99a4a", width=6)
    for y in (482, 496, 510):
        p.ellipse(470, y, 22, 6, "#f2c06a")
    p.box(
        0,
        water - 30,
        WIDTH,
        HEIGHT - water + 30,
        p.down("#e7cfc9", ("#9cc6c4", 1, 0.2), ("#4f98a0", 1, 0.55), "#205b70"),
    )
    p.ellipse(470, 860, 190, 130, p.out(("#b8423c", 0.3), ("#b8423c", 0)))
    for x, w in ((90, 330), (240, 220), (700, 240), (850, 330)):
        p.ellipse(x, 835, w, 130, p.out(("#f59ab4", 0.5), ("#f59ab4", 0)))
    p.path(
        curve([(-20, 790), (150, 776), (330, 782), (560, 778), (760, 774), (930, 784)]) + "L930 800Q450 812 -20 806Z",
        p.down("#b5c980", "#5f8a5d"),
    )
    p.ripples(water + 20, 1160, "#ffffff", 70, 0.4)
    # The bridge, with its reflection
    p.path("M90 1010Q450 1150 830 1000Q450 1100 90 1010Z", "#a83a3c", 0.25)
    for x in (190, 330, 590, 730):
        rise = 118 * (1 - ((x - 460) / 370) ** 2)
        p.box(x - 9, 985 - rise, 18, 60 + rise * 0.7, p.down("#b8423c", "#6d2833"))
    p.path("M84 985Q460 745 836 985L836 1012Q460 786 84 1012Z", p.down("#f07a5c", "#a5343b"))
    p.path("M84 985Q460 745 836 985", stroke="#ffc39a", width=5)
    p.path("M84 925Q460 685 836 925", stroke="#d24d43", width=13)
    p.path("M84 921Q460 681 836 921", stroke="#ff9b78", width=4)
    for i in range(11):
        x = 84 + i * 75.2
        t = i / 10
        y = 985 * (1 - t) ** 2 + 2 * 745 * t * (1 - t) + 985 * t * t
        p.box(x - 6, y - 76, 12, 80, p.down("#e8604c", "#9c3038", across=True))
        p.ellipse(x, y - 78, 19, 15, "#f4c06a")
    # Banks and the tree that frames the scene
    p.hill([(-60, 980), (60, 985), (150, 1030), (240, 1110), (320, 1215)], "#98b865", "#2f6650", "#eef3b0")
    p.hill([(610, 1215), (700, 1110), (790, 1030), (880, 985), (960, 980)], "#8fb062", "#2a5d4d", "#eef3b0")
    for x, y, s in ((420, 1060, 70), (500, 1100, 92), (360, 1130, 84), (560, 1160, 110), (470, 1170, 76)):
        p.ellipse(x, y + 4, s, s * 0.3, "#174c5c", 0.5)
        p.ellipse(x, y, s, s * 0.3, p.down("#9ccf86", "#4b8f69"))
        if s > 80:
            for dx, colour in ((-9, "#f48fae"), (9, "#f9b3c6"), (0, "#fff0f3")):
                p.path("M%g %gq-9 -16 0 -27q9 11 0 27Z" % (x + dx, y), colour)
    p.path(
        "M-20 1215Q60 900 20 640Q10 460 -30 330H40Q70 470 84 600Q150 500 260 430L268 442Q160 540 96 690Q110 960 130 1215Z",
        p.down("#7b5048", "#4a2f38", across=True),
    )
    for x, y, s in (
        (30, 300, 330),
        (190, 330, 300),
        (320, 400, 220),
        (60, 180, 280),
        (240, 220, 240),
        (-10, 440, 220),
        (390, 330, 150),
        (130, 90, 260),
    ):
        p.foliage(x, y, s, ("#fbb6c8", "#d2749a"), ("#fff0f3", "#fbc3d1"), ("#ffffff", "#ffdbe5", "#ee8fb0"))
    for _ in range(70):
        x, y, s = p.chance.uniform(0, WIDTH), p.chance.uniform(350, 1190), p.chance.uniform(6, 13)
        p.path(
            "M%g %gq%g %g %g %gq%g %g %g %gZ" % (x, y, s * 0.4, -s * 0.7, s, -s * 0.2, -s * 0.3, s * 0.6, -s, s * 0.2),
            "#ffd3df",
            0.95,
        )
    p.grass(1215, 90, ("#225246", "#4a8556"), 60)
    return p
