"""Hidden pictures from August to October."""

from landscape import HEIGHT, WIDTH, Landscape, polygon
from picture import curve, mix


def lighthouse():
    p = Landscape(11)
    horizon = 660
    p.sky("#27507f", "#5b95bb", "#f3c9a1", "#ffb56f", height=horizon)
    p.glow(290, 610, 1100, "#ffd58a", 0.75)
    p.glow(290, 610, 330, "#fff3cf", 1)
    p.ellipse(290, 610, 92, 92, "#fffbe8")
    p.clouds(
        ((640, 210, 420, 80), (170, 300, 380, 66), (760, 390, 360, 52), (420, 430, 280, 36), (80, 480, 260, 36)),
        "#fff0da",
        "#e79b84",
    )
    p.birds(330, 360, 6, "#4f5f7c", 17)
    p.hill(p.ridge(628, 12, 60), "#b58a93", "#e4a98f", down_to=horizon)
    p.hill([(-80, 668), (0, 640), (90, 625), (190, 640), (260, 655), (330, 668)], "#8a6f86", "#c08b88", down_to=horizon)
    p.box(0, horizon, WIDTH, HEIGHT - horizon, p.down("#f5bd8a", ("#7fa9ae", 1, 0.14), ("#2f7590", 1, 0.4), "#123c5b"))
    p.ripples(horizon + 20, 1120, "#bfe6e4", 60, 0.28)
    p.glitter(290, horizon + 3, 1080, 330, "#ffedbd", 95)
    for x, y, s in ((150, 742, 0.9), (430, 700, 0.5)):
        p.group("translate(%g %g) scale(%g)" % (x, y, s))
        p.ellipse(0, 20, 130, 12, "#1d4a63", 0.5)
        p.path("M-46 0H50L34 18H-32Z", p.down("#8c3f35", "#4d2230"))
        p.path("M-2 -4V-118C34 -84 46 -40 48 -4Z", p.down("#fff6e4", "#f0b78b", across=True))
        p.path("M-8 -4V-100C-34 -70 -42 -34 -42 -4Z", p.down("#e6a98a", "#ffe9cf", across=True))
        p.path("M-5 0V-126", stroke="#5b3a35", width=4)
        p.end()
    # The cliff in three steps, each darker and nearer
    p.hill(
        [(470, 905), (520, 800), (560, 700), (640, 655), (720, 640), (820, 600), (960, 590)],
        "#8f9a62",
        "#5f5a5a",
        down_to=950,
    )
    p.path(
        polygon(
            [(500, 880), (520, 805), (560, 702), (600, 690), (590, 760), (630, 790), (600, 850), (640, 900), (560, 930)]
        ),
        p.down("#e2b07f", "#a66d5d"),
        0.85,
    )
    p.path(
        polygon([(640, 700), (690, 690), (680, 770), (735, 820), (700, 900), (640, 900), (655, 800)]),
        p.down("#c79572", "#7f5656"),
        0.7,
    )
    p.path(
        polygon([(770, 660), (860, 640), (900, 700), (900, 900), (790, 900), (815, 780)]),
        p.down("#8d6d62", "#4c4354"),
        0.7,
    )
    # The keeper's house and the tower
    p.box(772, 520, 100, 82, p.down("#fff1db", "#d7ab96"))
    p.path("M760 524L822 474L884 524Z", p.down("#c9503f", "#8a3138"))
    p.box(836, 545, 20, 26, "#ffd36e")
    p.box(792, 545, 20, 26, "#6d5260")
    p.path("M655 640L676 330H744L765 640Z", p.down("#fffaf0", "#f7d9bd", "#c58f85", across=True))
    for top, bottom in ((372, 426), (480, 534), (588, 636)):
        inset = lambda y: 21 * (640 - y) / 310
        p.path(
            polygon(
                [
                    (655 + inset(top), top),
                    (765 - inset(top), top),
                    (765 - inset(bottom), bottom),
                    (655 + inset(bottom), bottom),
                ]
            ),
            p.down("#e0634d", "#cf4a40", "#8d2f3b", across=True),
        )
    p.path("M664 330H756L748 318H672Z", "#5c3a44")
    p.box(684, 270, 52, 50, p.down("#ffe9a6", "#fff8df", "#ffc766", across=True))
    for x in (684, 708, 732):
        p.box(x, 270, 4, 50, "#5c3a44")
    p.path("M676 272Q710 222 744 272Z", p.down("#d4503f", "#7e2c37", across=True))
    p.ellipse(710, 236, 10, 16, "#7e2c37")
    p.glow(710, 294, 240, "#fff0b0", 0.85)
    p.path("M700 286L0 170V300L700 300Z", p.down(("#fff4c4", 0), ("#fff4c4", 0.42), across=True))
    # Foam, rocks and the near dune
    for x, y, w in ((500, 916, 150), (585, 936, 170), (455, 940, 120), (690, 952, 260), (850, 966, 250)):
        p.ellipse(x, y, w, 18, "#f6fbf3", 0.75)
    for x, y, w, h in ((470, 925, 70, 40), (566, 950, 90, 52), (420, 968, 48, 24)):
        p.path(
            polygon(
                [(x - w / 2, y), (x - w * 0.3, y - h * 0.7), (x, y - h), (x + w * 0.35, y - h * 0.6), (x + w / 2, y)]
            ),
            p.down("#a77f76", "#3f4257"),
        )
        p.ellipse(x, y, w * 1.35, 10, "#f6fbf3", 0.8)
    p.hill(
        [(-40, 1010), (80, 985), (230, 1030), (400, 1095), (600, 1110), (760, 1060), (960, 1010)],
        "#c3a35d",
        "#4b5a3e",
        "#ffe4a2",
    )
    p.hill([(-40, 1090), (160, 1080), (380, 1140), (620, 1150), (960, 1080)], "#6d7c43", "#23402f")
    p.grass(1215, 190, ("#2c5238", "#4d7440", "#82954b"), 75)
    for _ in range(46):
        x, y = p.chance.uniform(0, WIDTH), p.chance.uniform(1060, 1180)
        size = p.chance.uniform(9, 19)
        p.ellipse(x, y, size, size * 0.8, p.chance.choice(("#ffd9e2", "#ff9fa8", "#fff3d6", "#f2706c")))
        p.ellipse(x, y, size * 0.35, size * 0.3, "#e5a13b")
    return p


def balloon(p, x, y, size, colours):
    p.group("translate(%g %g) scale(%g)" % (x, y, size / 200))
    p.path("M-34 118L-17 158M34 118L17 158M0 122V158", stroke="#6b4a3c", width=2.5)
    p.path("M-20 156H20L16 184H-16Z", p.down("#b67a45", "#6a3f2d"))
    outline = "C%g 70 %g 96 %g 122"
    edges = (-100, -66, -24, 24, 66, 100)
    for i in range(5):
        a, b = edges[i], edges[i + 1]
        p.path(
            "M0 -112C%g -112 %g -60 %g -10C%g 50 %g 88 %g 122H%gC%g 88 %g 50 %g -10C%g -60 %g -112 0 -112Z"
            % (a * 0.66, a, a, a, a * 0.55, a * 0.34, b * 0.34, b * 0.55, b, b, b, b * 0.66),
            colours[i % len(colours)],
        )
    p.path(
        "M0 -112C-66 -112 -100 -60 -100 -10C-100 50 -55 88 -34 122H34C55 88 100 50 100 -10C100 -60 66 -112 0 -112Z",
        p.down(("#fff6d8", 0.55), ("#fff6d8", 0, 0.4), ("#3a1d4a", 0.12, 0.6), ("#3a1d4a", 0.5), across=True),
    )
    p.end()


def balloons():
    p = Landscape(23)
    p.sky("#4f8fc0", "#9cc9d8", "#ffe3bd", "#ffcb98", height=760)
    p.glow(200, 560, 1000, "#fff0c0", 0.85)
    p.ellipse(200, 560, 84, 84, "#fffdf0")
    p.clouds(
        ((700, 130, 380, 62), (130, 190, 340, 60), (820, 330, 280, 44), (430, 420, 320, 36), (690, 505, 380, 34)),
        "#ffffff",
        "#f6c4a8",
    )
    p.mountains(690, ((90, 110, 420), (770, 170, 480), (470, 130, 480)), "#c7b6c4", "#a59ab8", "#f3cdb2")
    p.mist(600, 150, "#ffe6c8", 0.9)
    p.hill(p.ridge(690, 22), "#b9b58a", "#f0d3a4", "#fff2cf")
    p.mist(690, 110, "#fff0d0", 0.8)
    p.hill(p.ridge(750, 28, tilt=-40), "#94a766", "#dcc887", "#fff2cf")
    for x, y, h in ((640, 738, 60), (664, 740, 74), (690, 742, 56), (800, 735, 64), (822, 735, 50)):
        p.path(
            curve(
                [
                    (x, y - h),
                    (x + h * 0.13, y - h * 0.4),
                    (x + h * 0.08, y),
                    (x - h * 0.08, y),
                    (x - h * 0.13, y - h * 0.4),
                ],
                closed=True,
            ),
            p.down("#8a9a58", "#3e5b3f", across=True),
        )
    # A farm on the middle hill
    p.box(716, 700, 66, 42, p.down("#fff0d6", "#d9a683", across=True))
    p.path("M708 702L730 672H772L790 702Z", p.down("#dd7a4f", "#9c4638", across=True))
    p.box(700, 676, 22, 66, p.down("#ffe9c9", "#c99879", across=True))
    p.path("M697 678L711 656L725 678Z", "#b3563f")
    for x in (730, 752):
        p.box(x, 714, 9, 13, "#7a4a44")
    for x, y, h in (
        (60, 792, 60),
        (100, 788, 76),
        (140, 790, 54),
        (330, 776, 50),
        (362, 774, 66),
        (560, 760, 56),
        (590, 762, 44),
        (850, 742, 70),
        (888, 744, 56),
    ):
        p.tree(x, y, h * 1.25, "#7f9a4e", "#4b6b45", "#cfd07e")
    p.mist(790, 90, "#fff3d6", 0.6)
    # Rows of vines that run towards the viewer
    near = p.ridge(850, 20, tilt=60)
    p.hill(near, "#7d9a4a", "#395a35", "#f4eaa5")
    for i in range(15):
        x = -420 + i * 125
        start = 250 + i * 28
        for width, colour in ((0, "#2f5231"), (-7, "#9fb455")):
            p.path(
                "M%d 866Q%d 980 %d 1230L%d 1230Q%d 980 %d 866Z"
                % (
                    start,
                    (start * 2 + x) / 3 + width,
                    x + width * 2,
                    x + 62 + width * 2,
                    (start * 2 + x) / 3 + 24 + width,
                    start + 7,
                ),
                p.down(mix(colour, "#dcc887", 0.45), colour),
                0.88,
            )
    p.hill([(-40, 1115), (200, 1080), (450, 1130), (700, 1165), (960, 1120)], "#4a6c38", "#1d3b2c", "#c9cf78")
    p.grass(1215, 130, ("#1f4230", "#3b6338", "#6d8a41"), 70)
    for _ in range(60):
        x, y, s = p.chance.uniform(0, WIDTH), p.chance.uniform(1095, 1190), p.chance.uniform(7, 16)
        p.ellipse(x, y, s, s, p.chance.choice(("#f6643f", "#ff8f5a", "#ffd35c", "#fff3df")))
    balloon(p, 640, 250, 250, ("#e8503f", "#ffd27a", "#e8503f", "#ffd27a", "#e8503f"))
    balloon(p, 300, 330, 150, ("#2f7f9c", "#f7f0dc", "#43a0a5", "#f7f0dc", "#2f7f9c"))
    balloon(p, 455, 590, 84, ("#f4a13c", "#fbe6b8", "#d9693c", "#fbe6b8", "#f4a13c"))
    balloon(p, 800, 520, 96, ("#7b5aa6", "#f4c6cf", "#7b5aa6", "#f4c6cf", "#7b5aa6"))
    balloon(p, 110, 440, 64, ("#d9506a", "#ffe0c2", "#d9506a", "#ffe0c2", "#d9506a"))
    return p


def cabin():
    p = Landscape(37)
    shore = 760
    p.sky("#41638a", "#8fb0bd", "#f8d9a8", "#fbb977", height=shore)
    p.glow(660, 420, 950, "#ffe1a0", 0.8)
    p.clouds(((200, 150, 420, 64), (640, 210, 360, 52), (380, 300, 260, 36)), "#fff4df", "#eda57c")

    def mountains():
        p.mountains(
            700,
            ((180, 360, 620), (760, 300, 560), (480, 410, 600)),
            "#b9a0a8",
            "#7d7a99",
            "#e7b592",
            ("#fff3e3", "#b9b4cb"),
            sun_left=False,
        )
        p.mist(560, 190, "#ffdcb0", 0.85)

    def far_shore():
        for y, size, shades in (
            (705, 66, ("#c98a4d", "#9a5f45", "#e8b267")),
            (735, 92, ("#cf6b34", "#8a3f35", "#f0a04a")),
        ):
            p.hill(p.ridge(y, 10), mix(shades[1], "#e7b592", 0.3), shades[1], down_to=shore)
            x = -20
            while x < WIDTH + 30:
                if p.chance.random() < 0.28:
                    p.pine(x, y + 14, size * p.chance.uniform(1, 1.45), "#6f8060", "#3b5350")
                else:
                    crown = mix(shades[0], p.chance.choice(("#d9432f", "#e9a53a", "#b98a3c")), p.chance.uniform(0, 0.7))
                    p.tree(x, y + 16, size * p.chance.uniform(0.85, 1.25), crown, shades[1], mix(crown, "#ffe09a", 0.5))
                x += size * p.chance.uniform(0.34, 0.6)

    mountains()
    far_shore()
    p.box(0, shore, WIDTH, HEIGHT - shore, p.down("#d98f5d", ("#7d7670", 1, 0.3), ("#35556a", 1, 0.65), "#14304a"))
    # The reflection of the shore
    p.chance.seed(5)
    p.group("translate(0 %d) scale(1 -0.62)" % (shore + shore * 0.62), 0.42)
    far_shore()
    p.end()
    p.ripples(shore + 6, 1150, "#ffe6bd", 90, 0.4)
    p.glitter(650, shore + 4, 1000, 220, "#fff0c8", 50)
    # A point of land with the cabin
    p.path(
        curve([(960, 800), (800, 786), (640, 800), (520, 830), (450, 862)]) + "Q560 890 700 896T960 910Z",
        p.down("#b98a45", "#4a4433"),
    )
    p.ellipse(690, 892, 560, 26, "#1d3342", 0.5)
    p.pine(838, 824, 330, "#5f7f5a", "#23443f")
    p.pine(900, 840, 380, "#4f7350", "#1b3a38")
    p.tree(800, 826, 250, "#e8803a", "#93402f", "#ffc25e")
    p.path("M600 826V728L680 700L760 728V832Z", p.down("#a5683f", "#6a3c2f"))
    p.path("M600 826V728L640 714V830Z", p.down("#d59a60", "#96603f"))
    for y in range(742, 826, 14):
        p.path("M602 %dH758" % y, stroke="#4f2c26", width=2, opacity=0.5)
    p.path("M582 740L634 652H724L780 740L760 744L680 742L600 744Z", p.down("#8c4a3c", "#54303a"))
    p.path("M582 740L634 652H650L606 742Z", "#c4765a", 0.8)
    p.box(708, 640, 22, 46, p.down("#9a8780", "#5f5058"))
    for i in range(5):
        p.ellipse(722 + i * 15, 622 - i * 34, 26 + i * 17, 22 + i * 12, "#fff0dc", 0.42 - i * 0.07)
    for x in (622, 712):
        p.box(x, 760, 30, 32, "#fff0a8")
        p.path("M%d 760V792M%d 776H%d" % (x + 15, x, x + 30), stroke="#5a3429", width=3)
        p.glow(x + 15, 776, 110, "#ffd770", 0.7)
    p.box(666, 762, 30, 66, p.down("#6b3a2c", "#41231f"))
    p.tree(556, 838, 190, "#f0a63c", "#a5542f", "#ffe07c")
    # A landing stage and a boat
    p.path("M470 868L620 842L640 850L500 884Z", p.down("#c99a68", "#7d553f"))
    for x, y in ((482, 874), (524, 872), (574, 860)):
        p.path("M%d %dV%d" % (x, y, y + 34), stroke="#4a3029", width=7)
    p.path("M300 930Q380 972 468 926L452 962Q380 986 316 962Z", p.down("#d2573d", "#6d2730"))
    p.path("M300 930Q380 962 468 926Q384 944 300 930Z", "#f4c690")
    p.ellipse(384, 978, 190, 16, "#0f2738", 0.55)
    # Maple branches frame the picture
    p.hill([(-40, 1090), (140, 1060), (330, 1120), (560, 1180), (960, 1190)], "#7c5a34", "#2a2a2a", "#f2b866")
    p.path(
        "M-20 1215Q40 980 6 720Q-10 540 -40 430H16Q50 560 66 690Q130 600 226 548L232 560Q140 640 80 770Q92 1010 120 1215Z",
        p.down("#6d4436", "#34242a", across=True),
    )
    for x, y, s in ((20, 380, 300), (180, 480, 230), (-10, 560, 230), (120, 330, 230), (250, 560, 150), (60, 250, 200)):
        p.foliage(x, y, s, ("#e2632f", "#9c3430"), ("#ffc062", "#ee8638"), ("#ffd983", "#c9402f", "#f7953f"))
    p.grass(1215, 170, ("#3a3529", "#6f5330", "#b98640"), 65)
    for _ in range(80):
        x, y, s = p.chance.uniform(0, WIDTH), p.chance.uniform(930, 1190), p.chance.uniform(7, 17)
        p.path(
            "M%d %dl%d %dl%d %dZ" % (x, y, s, -s * 0.5, -s * 0.3, s * 0.9),
            p.chance.choice(("#f2a03a", "#e8603a", "#ffd070", "#c23c33")),
            0.95,
        )
    return p
