"""The pictures that players of the letter-board event uncover cell by cell: 960 x 960, something to find in every
third of them."""


import story_avatars  # noqa: F401, adds its own to AVATARS
from avatars import AVATARS
from icons import star
from picture import dark, light
from things import bird, cloud, flower, grass, heart, house, hull, mushroom, pine, round_tree, rows, stars

PICTURES = {}


def picture(name):
    return lambda draw: PICTURES.setdefault(name, draw)


def friend(p, name, x, y, size, coat, scarf=None):
    """One of the avatars, with a body; it stands on (x, y)."""
    with p.at(x, y, size / 100):
        p.oval(0, 1, 34, 5, "#2E2140", 0.16)
        for side in (-1, 1):
            p.oval(side * 13, -3, 11, 6, dark(coat, 0.15))
        p.path("M-24-2C-34-46-16-62 0-62C16-62 34-46 24-2Z", p.fade(light(coat, 0.2), coat))
        for side in (-1, 1):
            p.stroke(f"M{side * 21} -40Q{side * 34} -30 {side * 26} -18", coat, 11)
        with p.at(-50, -138):
            AVATARS[name](p)
        if scarf:
            p.stroke("M-22-53Q0-42 22-53", scarf, 10)
            p.stroke("M14-48L19-28", scarf, 9)


@picture("August 1")
def sandcastle(p):
    p.sky("#9EDCF4", "#FFF3D2")
    p.glow(760, 170, 260, "#FFF6C4", 1)
    p.circle(760, 170, 66, "#FFE992")
    cloud(p, 190, 150, 1.0, "#FFFFFF", 0.9)
    cloud(p, 480, 90, 0.6, "#FFFFFF", 0.8)
    p.box(0, 340, 960, 300, p.fade("#8ADBE4", "#4FB8D0"))
    rows(p, 760, 360, 200, 5, "#FFFFFF", 30, 0.6)
    with p.at(190, 440, 0.9):
        p.path("M6-190L6-30H110Q70-130 6-190Z", "#F28C7A")
        p.path("M-8-160V-30H-84Q-56-110-8-160Z", "#FFFDF6")
        p.box(-5, -200, 8, 190, "#A9764E", 4)
        p.path("M-110-16H120Q96 26 50 26H-50Q-96 26-110-16Z", "#FFFFFF")
    p.path("M0 560Q240 500 480 560T960 530V960H0Z", p.fade("#FCE8BE", "#EBC488"))
    p.stroke("M0 556Q240 496 480 556T960 526", "#FFFFFF", 14, 0.8)
    with p.at(480, 800):
        p.oval(0, 6, 290, 30, "#CFA268", 0.6)
        sand, shade = "#F8D79A", "#E2B470"
        for x, wide, tall in ((-170, 90, 230), (170, 90, 230), (0, 130, 330)):
            p.box(x - wide / 2, -tall, wide, tall, p.fade(sand, shade), 6)
            for k in (-1, 0, 1):
                p.box(x + k * wide * 0.36 - wide * 0.12, -tall - 26, wide * 0.24, 36, sand, 6)
            p.path(f"M{x - 14} {-tall + 90}v-24a14 14 0 0 1 28 0v24z", "#B9824A")
        p.box(-230, -110, 460, 116, p.fade(sand, shade), 14)
        for k in range(8):
            p.box(-226 + k * 60, -130, 34, 34, sand, 6)
        p.path("M-40 6V-44A40 40 0 0 1 40-44V6Z", "#B9824A")
        for x, y, color in ((0, -356, "#F2545B"), (-170, -256, "#3F8BE0"), (170, -256, "#1BA08D")):
            p.stroke(f"M{x} {y + 10}V{y - 60}", "#8A5536", 6)
            p.path(f"M{x + 3} {y - 60}L{x + 56} {y - 44}L{x + 3} {y - 26}Z", color)
        for x in (-120, 110):
            p.path(f"M{x} -52q-26-4-22-28q22-16 44 0q4 24-22 28z", "#F9A3B6")
    friend(p, "crab", 130, 900, 150, "#F0705A")
    friend(p, "otter", 830, 890, 220, "#966A52", "#FFD45C")
    with p.at(660, 890):
        p.path("M-40-70H40L30 0H-30Z", p.fade("#6FB6F5", "#2B6FD0"))
        p.stroke("M-38-70Q0-130 38-70", "#FFFFFF", 7)
    bird(p, 420, 220, 24, "#FFFFFF")
    bird(p, 490, 190, 18, "#FFFFFF")


@picture("September 1")
def picnic(p):
    p.sky("#AEDDF0", "#FFF1D0")
    cloud(p, 740, 130, 0.9, "#FFFFFF", 0.85)
    cloud(p, 440, 200, 0.6, "#FFFFFF", 0.7)
    p.path("M0 420Q240 320 480 400T960 340V960H0Z", p.fade("#F6DE98", "#E9C87A"))
    house(p, 770, 400, 130, 90, "#FFF3E0", "#E07A5F")
    for x, y in ((560, 440), (640, 460), (880, 440)):
        p.circle(x, y - 26, 28, "#F3CF7B")
        p.stroke(f"M{x - 14} {y - 26}a14 14 0 1 1 14 14", "#D9AA52", 5)
    p.path("M0 540Q300 480 560 540T960 500V960H0Z", p.fade("#B9DC8E", "#7FBF83"))
    p.path("M130 700C140 560 160 440 120 220L240 220C200 440 220 580 250 700Z", "#A5745A")
    for x, y, r, color in (
        (70, 190, 130, "#8FC683"),
        (250, 170, 140, "#86BF7C"),
        (160, 90, 130, "#A3D491"),
        (330, 260, 90, "#8FC683"),
        (20, 290, 90, "#86BF7C"),
    ):
        p.circle(x, y, r, color)
    for x, y in ((60, 180), (160, 110), (250, 220), (320, 150), (110, 290), (200, 30), (350, 280)):
        p.circle(x, y, 24, "#E9535A")
        p.circle(x - 7, y - 7, 6, "#FFFFFF", 0.7)
        p.stroke(f"M{x} {y - 22}q2-12 10-14", "#6B4A3A", 5)
    p.path("M250 700H770L880 900H150Z", "#FFFDF8")
    for k in range(4):
        p.path(f"M{320 + k * 130} 700H{384 + k * 130}L{340 + k * 182 - 60} 900H{250 + k * 182 - 60}Z", "#F28C8C", 0.75)
    for y in (738, 800, 866):
        p.box(200, y, 620, 22, "#F28C8C", 8, 0.35)
    friend(p, "hedgehog", 330, 790, 210, "#9F7664")
    friend(p, "detective", 640, 780, 260, "#F08A3C", "#3F8BE0")
    with p.at(480, 850):
        p.stroke("M-60-60C-60-150 60-150 60-60", "#B98258", 13)
        p.path("M-80-64H80L62 10H-62Z", p.fade("#E9B987", "#C98F5C"))
        p.stroke("M-72-40H72M-66-14H66", "#A97246", 6)
        for x, color in ((-40, "#E9535A"), (0, "#F5B95A"), (40, "#E9535A")):
            p.circle(x, -72, 24, color)
    with p.at(800, 840):
        p.path("M-54-16Q0-46 54-16L46 10H-46Z", "#F3C98C")
        p.stroke("M-30-16L-20-4M0-24V-8M30-16L20-4", "#C98F5C", 5)
    for i in range(24):
        x, y = p.random.uniform(0, 960), p.random.uniform(910, 950)
        flower(p, x, y, 12, ("#FFFFFF", "#FFD45C", "#F7A3B8")[i % 3])


@picture("December 1")
def gingerbread(p):
    p.sky("#93A5DC", "#E3D6EE")
    stars(p, 60, 10, 420)
    p.glow(480, 560, 460, "#FFE9B8", 0.8)
    for x, tall in ((60, 330), (180, 230), (900, 350), (780, 240)):
        pine(p, x, 690, tall, "#7FA9C0")
    p.path("M0 660Q240 600 480 650T960 620V960H0Z", p.fade("#FFFFFF", "#D3DDF3"))
    with p.at(480, 800):
        p.oval(0, 4, 290, 26, "#AFC0E3", 0.7)
        p.box(-220, -270, 440, 274, p.fade("#D99A62", "#B9743F"), 16)
        p.poly([(-280, -250), (0, -520), (280, -250)], p.fade("#E0A56E", "#C4834C"), 24)
        p.stroke("M-276-246L0-512L276-246", "#FFFFFF", 34)
        for i in range(9):
            k = i / 8
            x, y = -270 + 540 * k, -240 - 262 * (1 - abs(2 * k - 1))
            p.circle(x, y, 20, ("#F2545B", "#FFD45C", "#1BA08D")[i % 3])
        p.path("M-54 4V-110A54 54 0 0 1 54-110V4Z", "#8A4E2A")
        p.stroke("M-54 4V-110A54 54 0 0 1 54-110V4", "#FFFFFF", 11)
        p.circle(30, -60, 8, "#FFD45C")
        for x in (-140, 140):
            p.box(x - 42, -180, 84, 84, "#FFE79A", 14)
            p.stroke(
                f"M{x} -180V-96M{x - 42} -138H{x + 42}M{x - 42} -170V-106Q{x - 42} -96 {x - 32} -96H{x + 32}Q{x + 42} -96 {x + 42} -106V-180H{x - 42}",
                "#FFFFFF",
                9,
            )
        heart(p, 0, -330, 92, "#F2545B")
        p.stroke("M-210-40q30 26 60 0t60 0M90-40q30 26 60 0t60 0", "#FFFFFF", 9)
        for x, turn in ((-262, -8), (262, 8)):
            with p.at(x, 0, 1, turn):
                p.stroke("M0 0V-150Q0-190 32-190Q62-190 62-160", "#FFFFFF", 24)
                p.stroke("M0-10V-30M0-60V-80M0-110V-130M12-184L20-190", "#F2545B", 24)
    friend(p, "snowman", 130, 900, 240, "#EEF3FB")
    friend(p, "mouse", 800, 910, 210, "#BDB3CC", "#F2545B")
    for x, y, color in ((640, 890, "#1BA08D"), (700, 904, "#F2545B")):
        p.box(x - 30, y - 52, 60, 52, color, 6)
        p.box(x - 6, y - 52, 12, 52, "#FFE38A")
        p.circle(x - 10, y - 58, 10, "#FFE38A")
        p.circle(x + 10, y - 58, 10, "#FFE38A")
    for _ in range(80):
        p.circle(p.random.uniform(0, 960), p.random.uniform(0, 950), p.random.choice((4, 6, 8)), "#FFFFFF", 0.9)


@picture("January 1")
def skating(p):
    p.sky("#8D97D8", "#C7C3EE", "#F6D9E2")
    stars(p, 50, 10, 400)
    for x, y, reach, color in ((200, 180, 110, "#FFD45C"), (520, 130, 130, "#FF9DB4"), (800, 220, 100, "#9FF0DC")):
        p.glow(x, y, reach * 1.3, color, 0.5)
        for turn in range(0, 360, 30):
            with p.at(x, y, reach / 100, turn):
                p.stroke("M0-34V-78", color, 8)
                p.circle(0, -98, 7, "#FFFFFF")
    for x, wide, tall, wall in (
        (80, 130, 100, "#F3B8A6"),
        (240, 110, 80, "#F7D9A8"),
        (730, 120, 90, "#B7CBE8"),
        (880, 140, 110, "#F2A59B"),
    ):
        house(p, x, 470, wide, tall, wall, "#FFFFFF", "#FFE79A")
    p.path("M0 460Q480 420 960 460V960H0Z", p.fade("#FFFFFF", "#D9E2F5"))
    p.oval(480, 710, 430, 200, "#C3D0EC")
    p.oval(480, 700, 420, 190, p.fade("#D6F1FA", "#A9D8EE"))
    for data in ("M200 700Q360 780 520 700T780 720", "M280 620Q420 560 560 620", "M360 820Q520 860 680 800"):
        p.stroke(data, "#FFFFFF", 7, 0.8)
    friend(p, "raccoon", 300, 770, 230, "#98A1B5", "#F2545B")
    friend(p, "duck", 500, 690, 190, "#2F9E7E", "#FFD45C")
    friend(p, "dog", 690, 800, 240, "#E9C08E", "#3F8BE0")
    for x, y in ((300, 770), (500, 690), (690, 800)):
        p.stroke(f"M{x - 44} {y + 8}H{x - 10}M{x + 14} {y + 8}H{x + 48}", "#6F77B0", 6)
    for x, tall in ((40, 250), (925, 270)):
        pine(p, x, 930, tall, "#7FA9C0")
    for _ in range(50):
        p.circle(p.random.uniform(0, 960), p.random.uniform(0, 950), p.random.choice((4, 6)), "#FFFFFF", 0.9)


@picture("February 1")
def boat_ride(p):
    p.sky("#B39BE0", "#F3B9D0", "#FFDFCB")
    stars(p, 40, 10, 300)
    p.glow(480, 330, 300, "#FFF3D6", 0.9)
    p.circle(480, 330, 120, "#FFF3DC")
    heart(p, 480, 336, 56, "#F9C9CF")
    p.path("M0 430L160 300L300 410L420 440H560L700 380L840 290L960 400V520H0Z", "#C9A3D9", 0.8)
    p.box(0, 470, 960, 490, p.fade("#E9B7D6", "#A99BDC"))
    rows(p, 480, 490, 230, 9, "#FFF3DC", 40, 0.7)
    with p.at(110, 200, 1.1, -10):
        AVATARS["bee"](p)
    p.oval(480, 776, 330, 26, "#FFFFFF", 0.4)
    friend(p, "tiger", 380, 740, 270, "#F7A241", "#7A5FC0")
    friend(p, "sheep", 590, 740, 270, "#FFFFFF", "#F2545B")
    hull(p, 480, 730, 290, "#D9737F")
    for x in (330, 480, 630):
        heart(p, x, 752, 34, "#FFE3E3")
    p.stroke("M720 640L850 820", "#A9764E", 13)
    p.path("M836 800L884 860L850 880Z", "#C98F5E")
    for x, y, size, color in (
        (110, 860, 1.0, "#F59AB5"),
        (250, 910, 0.8, "#FFD3DF"),
        (800, 910, 1.1, "#F59AB5"),
        (900, 640, 0.6, "#FFD3DF"),
        (60, 640, 0.6, "#FFD3DF"),
    ):
        with p.at(x, y, size):
            p.oval(6, 14, 96, 26, "#7FB59D")
            for turn in (-62, 62, -34, 34, 0):
                with p.at(0, 0, 1, turn):
                    p.path("M0 8Q-24-28 0-68Q24-28 0 8Z", p.fade(color, "#FFFFFF"))
    for x, y, size, turn in ((280, 120, 34, -14), (700, 140, 42, 12), (830, 90, 24, -8), (180, 70, 20, 10)):
        heart(p, x, y, size, "#F58EA9", turn)


@picture("March 1")
def burrow(p):
    p.sky("#BFE6F3", "#F3F7DC")
    cloud(p, 700, 110, 0.8, "#FFFFFF", 0.9)
    p.glow(180, 140, 200, "#FFF3B0", 1)
    p.circle(180, 140, 54, "#FFE27E")
    p.path("M0 320Q240 220 480 260T960 300V960H0Z", p.fade("#B4DF95", "#8CC985"))
    round_tree(p, 820, 320, 240, "#F9C3D3")
    round_tree(p, 930, 330, 170, "#FFDCE6")
    for i in range(20):
        x = p.random.uniform(20, 940)
        flower(p, x, 330 + p.random.uniform(0, 30), 12, ("#FFFFFF", "#FFD36E", "#C9B3F0")[i % 3], stem="#6DB680")
    # Below the grass: two rooms and a passage.
    p.path("M0 400Q240 372 480 396T960 390V960H0Z", p.fade("#C99B72", "#A5754F"))
    p.stroke("M0 400Q240 372 480 396T960 390", "#8CC985", 20)
    p.stroke("M490 446Q500 530 420 600M420 640Q560 700 690 690", "#7A5238", 96)
    p.oval(270, 640, 230, 170, "#7A5238")
    p.oval(270, 640, 212, 152, p.fade("#F9DDB0", "#E9B97E"))
    p.oval(710, 750, 220, 165, "#7A5238")
    p.oval(710, 750, 202, 147, p.fade("#F3D3B8", "#DDA98A"))
    for x, y, r in (
        (60, 480, 22),
        (620, 470, 30),
        (880, 520, 24),
        (90, 880, 30),
        (420, 900, 24),
        (560, 560, 16),
        (930, 930, 20),
    ):
        p.oval(x, y, r, r * 0.7, "#DDB68E", 0.8)
    p.glow(270, 540, 150, "#FFF3C0", 0.9)
    p.stroke("M270 488V530", "#8A5536", 5)
    p.path("M240 560Q242 528 270 528Q298 528 300 560Z", "#F28C7A")
    friend(p, "hedgehog", 190, 770, 170, "#9F7664")
    friend(p, "mouse", 350, 772, 160, "#BDB3CC", "#1BA08D")
    p.box(230, 712, 84, 12, "#A97246", 5)
    p.stroke("M244 724V768M300 724V768", "#A97246", 9)
    p.circle(258, 698, 14, "#E9535A")
    p.path("M280 712V694H304V712Z", "#6FB0CF")
    p.box(566, 806, 292, 50, "#A97246", 14)
    p.box(556, 730, 22, 130, "#8A5536", 9)
    p.box(846, 770, 20, 90, "#8A5536", 9)
    p.box(576, 768, 120, 50, "#FFFBF4", 24)
    with p.at(576, 662, 1.3, -8):
        AVATARS["sloth"](p)
    p.path("M664 826Q680 752 760 760Q850 764 852 826Z", p.fade("#FFD08A", "#F0A552"))
    for x, y in ((710, 800), (760, 786), (810, 804)):
        p.path(star(x, y, 13), "#FFFFFF", 0.85)
    for x, y, size in ((700, 672, 15), (738, 644, 20)):  # asleep
        p.stroke(f"M{x} {y}h{size}l{-size} {size}h{size}", "#8A5536", 4.5)
    mushroom(p, 120, 340, 70)
    mushroom(p, 176, 344, 46, "#F2A057")
    for x in (330, 400, 640, 720):
        grass(p, x, 396, 34, "#6DB680")
