"""The tower of the crossword event: its foot, its floors, its top, and the mouse that climbs it.

Foot, floors and top are 900 wide and fit together without gaps. On every floor the mouse walks along the line at
y = 300, from the left wall to the middle of the door at x = 760."""

from picture import light, points_text
from things import cloud, flower, grass, round_tree, sparkle

WALL, WALL_DEEP, TRIM, EDGE = "#FBE3C0", "#EDC594", "#FFF6E6", "#B9804F"


PIECES = {}


def piece(name, width, height, *arguments):
    """Registers a piece with its size; its function is called with the other arguments."""

    def register(draw):
        PIECES[name] = (width, height, lambda p: draw(p, *arguments))
        return draw

    return register


def shell(p):
    """The walls, floorboards and door, which are the same on every floor."""
    p.box(70, 0, 760, 340, p.fade(WALL, WALL_DEEP))
    for x in (70, 802):
        p.box(x, 0, 28, 340, p.fade(TRIM, "#E9CFA9"))
    p.box(50, 300, 800, 40, p.fade("#C98F5E", "#A9713F"), 10)
    p.stroke("M70 312H830", "#E5B283", 6, 0.8)


def door(p):
    p.path("M690 300V170A70 70 0 0 1 830 170V300Z", TRIM)
    p.path("M704 300V172A56 56 0 0 1 816 172V300Z", p.fade("#6E5A8C", "#4D3B6A"))
    for i in range(4):
        p.box(716 + i * 16, 276 - i * 26, 100 - i * 16, 26, light("#8C74AC", 0.12 * i), 5)


def window(p, x, y, size=1.0):
    with p.at(x, y, size):
        p.path("M-52 70V-20A52 52 0 0 1 52-20V70Z", TRIM)
        p.path("M-40 60V-20A40 40 0 0 1 40-20V60Z", p.fade("#8FD0EE", "#D9F0EE"))
        cloud(p, -4, 22, 0.2, "#FFFFFF", 0.9)
        p.stroke("M0-58V60M-40 4H40", TRIM, 7)
        p.box(-62, 64, 124, 16, "#F0D3A8", 8)


def room(furnish):
    """Draws a floor and its furniture."""

    def draw(p):
        shell(p)
        furnish(p)
        door(p)

    return draw


@piece("tower-bottom", 900, 420)
def ground(p):
    p.path("M0 420Q10 210 170 196H730Q890 210 900 420Z", p.fade("#A9DA92", "#6DB680"))
    round_tree(p, 74, 260, 200, "#86C58C")
    round_tree(p, 814, 262, 230, "#7BBF86")
    p.box(70, 0, 760, 210, p.fade("#D9B48E", "#BC8F68"))
    for row in range(3):
        for column in range(7):
            if (row * 2 + column) % 3:
                p.box(82 + column * 98 + (52 if row % 2 else 0), 30 + row * 60, 86, 48, "#E7C8A4", 14, 0.75)
    p.box(50, -8, 800, 30, p.fade(TRIM, "#EBD2AE"), 12)
    p.path("M360 210V120A90 90 0 0 1 540 120V210Z", EDGE)
    p.path("M378 210V122A72 72 0 0 1 522 122V210Z", p.fade("#A9714A", "#8A5536"))
    p.stroke("M450 52V210", "#74432A", 6)
    p.circle(434, 140, 8, "#FFD45C")
    p.circle(466, 140, 8, "#FFD45C")
    for i in range(3):
        p.box(340 - i * 34, 204 + i * 30, 220 + i * 68, 34, p.fade("#FFF1DC", "#DFC3A0"), 12)
    p.path("M300 300H600Q640 360 720 420H180Q260 360 300 300Z", "#F3DDB4")
    for i in range(40):
        x, y = p.random.uniform(10, 890), p.random.uniform(320, 400)
        if 60 < x < 180 or 720 < x < 840:
            grass(p, x, y, 30, "#8CCB86")
            flower(p, x + 26, y - 20, 12, p.random.choice(("#FFFFFF", "#FFD1DC", "#FFE08A")))


@piece("tower-floor-1", 900, 340)
@room
def library(p):
    window(p, 560, 130)
    for y in (96, 186, 276):
        x, i = 136, y
        while x < 420:
            wide, tall = (22, 28, 18, 25)[i % 4], (62, 54, 68, 58)[(i * 3) % 4]
            p.box(x, y - tall, wide, tall, ("#E4716B", "#6FB0CF", "#F5B95A", "#8FC79A", "#A98FD6")[i % 5], 4)
            p.box(x + 4, y - tall + 12, wide - 8, 6, "#FFFFFF", 3, 0.6)
            x, i = x + wide + 3, i + 1
        p.box(124, y, 312, 14, "#B9804F", 5)
    for x in (118, 432):
        p.box(x, 16, 14, 284, "#C98F5E", 5)


@piece("tower-floor-2", 900, 340)
@room
def kitchen(p):
    window(p, 250, 120)
    p.box(400, 206, 250, 94, p.fade("#8FC7C0", "#6AA9A6"), 10)
    p.box(390, 192, 270, 22, TRIM, 9)
    for x in (436, 524, 612):
        p.stroke(f"M{x - 14} 240H{x + 14}", "#FFFFFF", 8)
    p.path("M446 192V160Q446 146 460 146H520Q534 146 534 160V192Z", p.fade("#F0857A", "#D9605C"))
    p.box(438, 140, 104, 14, "#F9B0A6", 7)
    p.stroke("M476 126q-14-22 0-44M504 128q-14-22 0-44", "#FFFFFF", 8, 0.8)
    p.circle(600, 172, 21, "#F5B95A")
    p.circle(628, 178, 15, "#E4716B")
    p.box(404, 60, 240, 14, "#B9804F", 6)
    for i, x in enumerate((432, 486, 540, 594)):
        p.stroke(f"M{x} 74V88", "#8A5536", 5)
        p.circle(x, 104, 18 - 2 * (i % 2), ("#D98F5A", "#B7C3D3")[i % 2])
    p.box(138, 214, 30, 86, "#C98F5E", 6)
    p.path("M110 300L124 218H182L196 300Z", "#E7B47C")
    p.stroke("M118 246H188M114 272H192", "#C98F5E", 6)


@piece("tower-floor-3", 900, 340)
@room
def sky_room(p):
    window(p, 430, 120, 1.1)
    with p.at(232, 300):
        p.stroke("M0-120L-56 0M0-120L56 0M0-120V0", "#B9804F", 12)
        with p.at(0, -136, 1, -32):
            p.box(-80, -24, 150, 48, p.fade("#A98FD6", "#7D61B5"), 16)
            p.box(56, -32, 34, 64, "#FFD45C", 12)
            p.box(-100, -15, 32, 30, "#5C4590", 8)
    with p.at(590, 300):
        p.stroke("M0 0V-66M-34 0H34", "#B9804F", 12)
        p.circle(0, -104, 44, p.fade("#9FDDF0", "#5FA9CF"))
        p.path("M-34-124Q-14-146 4-132Q14-110-8-104Q-30-100-34-124ZM6-92Q30-104 36-86Q26-66 8-68Z", "#8FCF8F")
        p.stroke("M-44-72A54 54 0 1 0 32-148", "#F5B82E", 8)
    for x, y, size in ((136, 60, 12), (330, 44, 9), (560, 50, 12), (640, 120, 8), (300, 190, 8)):
        sparkle(p, x, y, size, "#F5B95A")


@piece("tower-floor-4", 900, 340)
@room
def garden_room(p):
    window(p, 200, 120)
    window(p, 560, 120)
    p.box(290, 260, 180, 40, p.fade("#E58F6B", "#C96F4F"), 10)
    for x, tall, color in (
        (320, 84, "#F58EA6"),
        (352, 116, "#FFD45C"),
        (384, 92, "#FFFFFF"),
        (416, 124, "#F58EA6"),
        (446, 80, "#B497DD"),
    ):
        p.stroke(f"M{x} 262V{262 - tall}", "#6DB680", 7)
        p.path(f"M{x} 240q26-22 30-2q-12 14-30 2z", "#86C58C")
        flower(p, x, 262 - tall, 19, color, "#F9A94B" if color != "#FFD45C" else "#E58F6B")
    for x in (330, 430):
        p.stroke(f"M{x} 0V34", "#B9804F", 5)
        p.path(f"M{x - 26} 34H{x + 26}L{x + 18} 62H{x - 18}Z", "#E58F6B")
        for k in (-20, 0, 20):
            p.circle(x + k, 30, 14, "#86C58C")
    p.path("M598 300L606 246H652L660 300Z", "#8FB7E0")
    p.stroke("M606 262L580 236M652 262Q680 262 672 290", "#8FB7E0", 8)


@piece("tower-top", 900, 560)
def top(p):
    p.box(110, 250, 680, 310, p.fade(WALL, WALL_DEEP))
    p.path("M250 560V400A200 190 0 0 1 650 400V560Z", TRIM)
    p.path("M278 560V402A172 164 0 0 1 622 402V560Z", p.fade("#8F7CC0", "#C9AEE0"))
    p.glow(450, 470, 190, "#FFF3C4", 0.9)
    p.box(360, 520, 180, 40, p.fade("#FFE38A", "#F0A524"), 12)  # the reward's place
    for x in (170, 730):
        p.path(f"M{x - 34} 440V370A34 34 0 0 1 {x + 34} 370V440Z", TRIM)
        p.path(f"M{x - 24} 432V372A24 24 0 0 1 {x + 24} 372V432Z", p.fade("#FFE9A8", "#FFD070"))
    p.path(
        "M60 270Q250 210 380 70Q430 16 450 16Q470 16 520 70Q650 210 840 270Q850 292 820 292H80Q50 292 60 270Z",
        p.fade("#F58C7C", "#D65A58"),
    )
    for y, half in ((120, 108), (180, 186), (236, 290)):
        p.stroke(
            "".join(f"M{450 - half + k * 44:.0f} {y}q22 26 44 0" for k in range(int(half / 22))), "#FBB9A8", 7, 0.6
        )
    p.box(64, 268, 772, 30, p.fade("#FFF6E6", "#EBD2AE"), 14)


@piece("tower-flag", 160, 200)
def flag(p):
    p.box(14, 6, 12, 190, "#B9804F", 6)
    p.circle(20, 10, 12, "#FFD45C")
    p.path("M26 24Q70 4 100 24T152 26L128 62L152 96Q126 112 96 94T26 94Z", p.fade("#9A78DA", "#6A40B5"))
    sparkle(p, 76, 58, 20, "#FFE38A")


@piece("clouds", 1080, 130)
def clouds(p):
    """The lower edge of the clouds behind the counters; upside down, the upper edge of those at the foot."""
    bumps = ((150, 44), (210, 74), (130, 48), (180, 66), (240, 84), (140, 46), (200, 70), (170, 54))
    for color, x, deep in (("#E3EDFA", -80, 1.28), ("#F6F9FE", -150, 1)):
        data = f"M{x} 0V30"
        for wide, low in bumps:
            y = 30 + low * deep
            data += f"C{points_text(x + wide * 0.05, y, x + wide * 0.95, y, x + wide, 30)}"
            x += wide
        p.path(data + "V0Z", color)


@piece("hero", 160, 190, 8, -12, 0, 0)
@piece("hero-step-1", 160, 190, 26, -24, 4, 8)
@piece("hero-step-2", 160, 190, -2, 4, 8, 14)
def mouse(p, front, back, lift, tail):
    """Draws a pose, given the places of the feet, the height of the body and the position of the tail."""
    fur, deep, skin = "#C3BAD3", "#A79DB8", "#F9C9D4"
    p.oval(80, 182, 48, 6, "#7A5A3C", 0.25)
    with p.at(0, -lift):
        p.stroke(f"M44 146Q8 {150 - tail} 16 {112 - tail}", skin, 7)
        for x in (back, front):
            p.stroke(f"M80 142L{80 + x} {172 + lift}H{90 + x}", deep, 12)
        p.path("M50 150C44 112 60 92 82 92C106 92 116 116 110 150Q80 164 50 150Z", p.fade("#7FBF9B", "#4E9F7B"))
        p.path("M52 104C30 100 26 140 46 146Q56 140 56 120Z", "#C98F5E")
        p.box(28, 110, 22, 10, "#E7B47C", 5)
        p.stroke(f"M92 112Q108 {128 - back * 0.2:.0f} {112 + back * 0.3:.0f} 136", fur, 11)
        for x, y in ((50, 34), (108, 32)):
            p.circle(x, y, 23, deep)
            p.circle(x, y, 14, skin)
        p.path("M80 26C108 26 122 46 124 66C132 78 118 100 82 100C50 100 38 84 40 64C42 42 56 26 80 26Z", fur)
        p.oval(104, 80, 20, 13, "#EFEAF5")
        p.circle(86, 64, 6, "#2E2140")
        p.circle(88, 62, 2.2, "#FFFFFF")
        p.circle(112, 64, 6, "#2E2140")
        p.circle(114, 62, 2.2, "#FFFFFF")
        p.circle(118, 76, 6, "#F0849A")
        p.stroke("M100 86Q107 91 112 86", "#2E2140", 3)
        p.path("M38 50Q44 14 82 14Q116 14 122 46Q80 36 38 50Z", p.fade("#F58C7C", "#D65A58"))
        p.path("M70 16Q74-6 96 0Q90 10 82 16Z", "#FFD45C")
