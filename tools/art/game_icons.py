"""The icons of games, offers and accounts; see icons.py."""

import math

from icons import GOLD, GOLD_EDGE, WHITE, icon, shine, star
from picture import dark
from things import sparkle

# --- Games and pages, for event buttons and large menu tiles ---


def tile(p, bright, deep):
    p.box(4, 8, 88, 84, dark(deep, 0.45), 24)
    p.box(4, 4, 88, 82, p.fade(bright, deep), 24)
    shine(p, "M13 34V29Q13 13 29 13H40", 4.5, 0.5)


def letters(p, x, y, size, colors):
    for i, color in enumerate(colors):
        p.box(x + i * (size + 3), y, size, size, color, size * 0.26)


GREEN_TILE, AMBER_TILE, BLANK_TILE = "#16A18D", "#F5A02A", "#FFFDF8"


@icon("Games/daily")
def daily(p):
    tile(p, "#8FE3CC", "#0C8474")
    p.box(20, 22, 56, 52, WHITE, 11)
    p.path("M20 38V33Q20 22 31 22H65Q76 22 76 33V38Z", "#F2545B")
    p.stroke("M34 17V27M62 17V27", "#5B2B3C", 5.5)
    letters(p, 27, 49, 12, (GREEN_TILE, AMBER_TILE, "#CDBFC3"))


@icon("Games/word-run")
def word_run(p):
    tile(p, "#FFC58A", "#E8702A")
    p.path(
        "M48 16C68 36 74 46 72 58C70 72 58 77 48 77C38 77 26 72 24 58C23 46 34 42 36 30C42 33 45 38 46 42C51 34 50 26 48 16Z",
        "#FFF6DC",
    )
    p.path("M49 44C60 54 62 60 60 66C58 72 52 73 48 73C43 73 37 71 36 64C36 57 45 54 49 44Z", "#F7A233")


@icon("Games/endless")
def endless(p):
    tile(p, "#A9B8FF", "#4A55C4")
    p.stroke("M48 45C40 32 20 30 20 45C20 60 40 58 48 45C56 32 76 30 76 45C76 60 56 58 48 45Z", WHITE, 10)
    p.path(star(48, 73, 7), "#FFE38A")
    p.path(star(30, 71, 5), "#FFE38A")
    p.path(star(66, 71, 5), "#FFE38A")


@icon("Games/levels")
def levels(p):
    tile(p, "#9FE0A0", "#3C9A5B")
    p.stroke("M26 72Q74 70 58 52T40 30", "#FFF1CC", 9)
    p.circle(26, 71, 8, "#FFD557")
    p.circle(61, 57, 7, WHITE)
    p.stroke("M44 32V14", "#5B3D36", 5)
    p.path("M46 13L70 21L46 30Z", "#F2545B")


@icon("Games/challenge")
def challenge(p):
    tile(p, "#FFA9BE", "#D23B66")
    p.box(17, 26, 62, 42, WHITE, 9)
    p.stroke("M22 32L48 52L74 32", "#F28CA4", 5)
    p.circle(68, 65, 14, "#FFD557")
    p.stroke("M63 65H73M69 60L74 65L69 70", "#7A3A05", 4.5)


@icon("Games/trellune")
def trellune(p):
    tile(p, "#8EDCF5", "#1C83BD")
    for x, y, color in (
        (40, 17, BLANK_TILE),
        (40, 35, "#FFD45C"),
        (40, 53, BLANK_TILE),
        (22, 35, BLANK_TILE),
        (58, 35, BLANK_TILE),
        (58, 53, GREEN_TILE),
    ):
        p.box(x, y + 2, 16, 16, "#0B4A6E", 4.5, 0.5)
        p.box(x, y, 16, 16, color, 4.5)
    p.stroke("M20 62Q24 74 36 74M31 69L37 74L31 79", WHITE, 4.5)


@icon("Games/seltrane")
def seltrane(p):
    tile(p, "#D0ACFF", "#6A40B5")
    p.stroke("M28 30L48 62L68 30", "#FFD45C", 8)
    for x, y in ((28, 29), (68, 29), (48, 63)):
        p.circle(x, y + 2, 13, "#34186A", 0.5)
        p.circle(x, y, 13, BLANK_TILE)
        p.circle(x, y, 5, "#8259CC")


@icon("Games/prize-wheel")
def prize_wheel(p):
    p.circle(48, 53, 41, "#6B3408")
    p.circle(48, 50, 41, p.fade(*GOLD))
    colors = ("#F2545B", "#FFF6E4", "#3F8BE0", "#FFD45C", "#1BA08D", "#FFF6E4", "#8259CC", "#FFD45C")
    for i, color in enumerate(colors):
        with p.at(48, 50, 1, i * 45):
            p.path("M0 0L-13.4-32.3A35 35 0 0 1 13.4-32.3Z", color)
    for i in range(8):
        turn = math.pi * (i / 4 + 0.125)
        p.circle(48 + 38 * math.cos(turn), 50 + 38 * math.sin(turn), 2.4, WHITE)
    p.circle(48, 50, 11, "#6B3408")
    p.circle(48, 49, 9, p.fade(*GOLD))
    p.solid("M36 3H60L48 24Z", p.fade("#FF8C90", "#D23B4B"), "#7A1E2E", 4.5)


@icon("Games/wheel-pointer")
def wheel_pointer(p):
    p.path("M48 92C40 74 18 60 18 36A30 30 0 0 1 78 36C78 60 56 74 48 92Z", "#2E2140", 0.2)
    p.solid("M48 86C40 68 19 55 19 33A29 29 0 0 1 77 33C77 55 56 68 48 86Z", p.fade("#FF8C90", "#D23B4B"), "#FFFDF8", 6)
    p.circle(48, 32, 13, "#8E2136", 0.35)
    p.circle(48, 31, 12, p.fade(*GOLD))


@icon("Games/card-game")
def card_game(p):
    for turn, color in ((-16, "#8259CC"), (14, "#FFFDF8")):
        with p.at(48, 52, 1, turn):
            p.solid("M-18-36H18Q25-36 25-29V29Q25 36 18 36H-18Q-25 36-25 29V-29Q-25-36-18-36Z", color, "#34186A", 5)
    with p.at(48, 52, 1, 14):
        p.path(star(0, 0, 17), "#F5B82E")


@icon("Games/card-back")
def card_back(p):
    p.solid("M22 6H74Q84 6 84 16V80Q84 90 74 90H22Q12 90 12 80V16Q12 6 22 6Z", p.fade("#A67EE8", "#5D34A6"), "#34186A")
    p.box(21, 15, 54, 66, "#C7A3FF", 7, 0.35)
    p.box(41, 41, 14, 14, WHITE, 4)
    for x, y in ((41, 24), (41, 58), (24, 41), (58, 41)):
        p.box(x, y, 14, 14, "#E9DBFF", 4, 0.7)


@icon("Games/card-skull")
def skull(p):
    """The card that ends the card game, so it winks."""
    p.solid(
        "M48 8C76 8 88 28 84 48C82 60 74 64 72 68V80Q72 86 66 86H30Q24 86 24 80V68C22 64 14 60 12 48C8 28 20 8 48 8Z",
        p.fade("#FFFFFF", "#D9D0E6"),
        "#3D3158",
    )
    p.oval(33, 46, 10, 11, "#3D3158")
    p.stroke("M54 48Q62 40 71 48", "#3D3158", 6)
    p.path("M48 57L53 66H43Z", "#3D3158")
    p.stroke("M38 74V84M48 75V84M58 74V84", "#3D3158", 4)
    p.circle(36, 42, 3, WHITE)


# --- Offers ---


@icon("Offers/starter-pack")
def starter(p):
    p.solid("M14 40H82V80Q82 88 74 88H22Q14 88 14 80Z", p.fade("#FFA34D", "#E2641C"), "#7A2F05")
    p.solid("M32 42Q20 18 34 8Q46 18 44 42ZM64 42Q76 18 62 8Q50 18 52 42Z", p.fade("#FFE38A", "#F0A524"), GOLD_EDGE, 5)
    p.solid("M8 34H88V50H8Z", p.fade("#FFC07E", "#F07F30"), "#7A2F05")
    p.path(star(48, 68, 15), WHITE)


@icon("Offers/sale")
def sale(p):
    p.solid(star(48, 48, 45, 0.82, 12), p.fade("#FF8C90", "#D23B4B"), "#7A1E2E")
    p.stroke("M64 32L32 64", WHITE, 7)
    p.stroke("M34 28a7 7 0 1 0 .1 0zM62 54a7 7 0 1 0 .1 0z", WHITE, 5.5)


@icon("Offers/free-gifts")
def free_gifts(p):
    p.solid("M6 46H30V70H6ZM66 46H90V70H66Z", "#C9A7F5", "#4F2F8C", 5)
    p.solid("M22 38H74V84H22Z", p.fade("#8FE3CC", "#0C8474"), "#054A41")
    p.solid("M18 28H78V44H18Z", p.fade("#B6F2E0", "#2AAE98"), "#054A41")
    p.box(42, 30, 12, 53, "#FFE38A")
    p.solid("M48 28Q28 24 30 12Q44 8 48 28Q52 8 66 12Q68 24 48 28Z", "#FFE38A", GOLD_EDGE, 4.5)


@icon("Offers/valentine")
def valentine(p):
    p.solid(
        "M48 86C4 56 4 14 32 12C42 12 48 20 48 26C48 20 54 12 64 12C92 14 92 56 48 86Z",
        p.fade("#FF9DB4", "#DE3567"),
        "#7E0F36",
        7,
    )
    shine(p, "M19 38Q20 24 32 22", 6)
    sparkle(p, 66, 36, 10)


@icon("Offers/clover")
def clover(p):
    p.stroke("M49 52Q50 76 62 88", "#0E5A37", 11)
    for turn in (0, 90, 180, 270):
        with p.at(48, 44, 1, turn + 45):
            p.solid(
                "M0 0C-26-10-24-36-9-36C-3-36 0-32 0-29C0-32 3-36 9-36C24-36 26-10 0 0Z",
                p.fade("#9BE58E", "#2C9E5A"),
                "#0E5A37",
                5,
            )
    p.stroke("M49 52Q50 76 62 88", "#2C9E5A", 4.5)


@icon("Offers/easter")
def easter(p):
    p.solid(
        "M48 6C72 6 86 40 82 60C78 80 64 90 48 90C32 90 18 80 14 60C10 40 24 6 48 6Z",
        p.fade("#FFE9A0", "#F7B267"),
        "#8A4E12",
    )
    p.stroke("M20 44L30 35L39 44L48 35L57 44L66 35L76 44", "#E4577A", 6)
    p.stroke("M18 64Q48 74 78 64", "#1BA08D", 6)
    for x in (32, 48, 64):
        p.circle(x, 55 + (2 if x == 48 else 0), 4, "#6A40B5")
    shine(p, "M28 30Q32 18 40 14")


@icon("Offers/dragon-boat")
def dragon_boat(p):
    edge = "#74182A"
    p.solid("M50 46L38 42L48 34L38 26L50 24L46 12L60 16Z", p.fade(*GOLD), GOLD_EDGE, 4.5)
    p.solid(
        "M6 50L16 58H46Q54 54 51 42Q46 14 68 12Q78 12 82 20L92 26Q95 36 86 38L72 37Q66 39 70 50Q76 74 54 80H26Q8 78 6 50Z",
        p.fade("#FF8A78", "#CF3B3F"),
        edge,
    )
    p.solid("M62 13L58 3L69 9L75 2L77 14Z", p.fade(*GOLD), GOLD_EDGE, 4)
    p.circle(71, 22, 5.5, WHITE)
    p.circle(72.5, 22, 2.8, "#2E2140")
    p.stroke("M78 31H88", edge, 3.5)
    p.stroke("M17 68H54", "#FFD45C", 6)
    p.stroke("M6 88q8-7 16 0t16 0t16 0t16 0t16 0", "#3F9FD0", 6)


@icon("Offers/winter")
def winter(p):
    p.solid("M48 4A43 43 0 1 1 48 90A43 43 0 1 1 48 4Z", p.fade("#BCE4FF", "#3F86D8"), "#17458C")
    for turn in range(0, 360, 60):
        with p.at(48, 47, 1, turn):
            p.stroke("M0 0V-31M0-19L-8-27M0-19L8-27", WHITE, 5.5)


@icon("Offers/milestone")
def milestone(p):
    p.solid("M6 86L36 26L52 54L62 40L90 86Z", p.fade("#B59BE8", "#6A40B5"), "#34186A")
    p.path("M36 30L46 49L39 55L34 48L27 52Z", WHITE)
    p.stroke("M36 26V6", "#5B3D36", 5)
    p.solid("M37 6H60L54 13L60 20H37Z", p.fade(*GOLD), GOLD_EDGE, 4)


# --- Ways to sign in, drawn without using anybody's logo ---


@icon("Accounts/friends")
def friends(p):
    tile(p, "#8DB9FF", "#2D62C6")
    p.circle(62, 36, 10, "#CFE0FF")
    p.path("M48 68Q48 50 62 50Q78 50 78 68Z", "#CFE0FF")
    p.circle(38, 36, 13, WHITE)
    p.path("M17 72Q17 53 38 53Q59 53 59 72Z", WHITE)


@icon("Accounts/games")
def gamepad(p):
    tile(p, "#93E0B0", "#1D9163")
    p.path("M32 30H64Q78 32 80 56Q80 70 71 68Q66 66 60 58H36Q30 66 25 68Q16 70 16 56Q18 32 32 30Z", WHITE)
    p.stroke("M33 38V50M27 44H39", "#1D9163", 5)
    p.circle(58, 48, 4, "#F2545B")
    p.circle(67, 41, 4, "#3F8BE0")


@icon("Accounts/device")
def device(p):
    tile(p, "#A6A0B8", "#4C4563")
    p.box(31, 15, 34, 62, WHITE, 8)
    p.box(36, 23, 24, 40, "#7B7392", 3)
    p.circle(48, 70, 3.2, "#4C4563")
    p.circle(48, 37, 5.5, WHITE)
    p.path("M38 53Q38 44 48 44Q58 44 58 53Z", WHITE)


@icon("Accounts/cloud")
def cloud_save(p):
    p.solid("M26 78A19 19 0 0 1 22 41A27 27 0 0 1 74 37A21 21 0 0 1 72 78Z", p.fade("#FFFFFF", "#B9D6F5"), "#285A9C")
    p.stroke("M48 70V50M39 57L48 48L57 57", "#2F78D2", 7)


# --- Announcements of the two event games ---


def finger(p, x, y, size=1.0):
    """A pointing hand; (x, y) is the tip of its finger."""
    with p.at(x, y, size, -18):
        p.solid(
            "M-5 4A5.5 5.5 0 0 1 6 4V20L9 19Q14 18 15 22Q20 20 22 25Q27 24 27 30V40Q27 52 14 52H6Q0 52-4 46L-14 32Q-15 26-10 26L-5 30Z",
            "#FFF3E3",
            "#3D3158",
            4.5,
        )
        p.stroke("M9 26V32M16 28V33", "#3D3158", 2.4, 0.5)


# Three letters, as strokes around the middle. They are Latin, like most of the game's languages.
LETTERS = {"A": "M-7 9L0-9L7 9M-4.4 3H4.4", "T": "M-8-8H8M0-8V9", "C": "M7-6A9 9 0 1 0 7 6"}


def letter_tile(p, x, y, size, color, edge, sign):
    p.box(x, y + size * 0.09, size, size, edge, size * 0.24)
    p.box(x, y, size, size, color, size * 0.24)
    if sign:
        with p.at(x + size / 2, y + size / 2, size / 30):
            p.stroke(sign, WHITE, 4)


@icon("GameResources/QZ_Announcement_Gesture")
def tap_letters(p):
    letter_tile(p, 4, 8, 36, "#8E84A3", "#5B5170", LETTERS["T"])
    letter_tile(p, 52, 8, 36, AMBER_TILE, "#AF5F00", LETTERS["A"])
    finger(p, 62, 36, 0.86)


@icon("GameResources/QZ_Announcement_Swaps")
def count_swaps(p):
    letter_tile(p, 6, 6, 36, GREEN_TILE, "#075C51", LETTERS["C"])
    letter_tile(p, 52, 50, 36, GREEN_TILE, "#075C51", LETTERS["A"])
    for data in ("M52 20Q74 20 74 38M66 32L74 41L82 32", "M42 74Q22 74 22 58M14 64L22 55L30 64"):
        p.stroke(data, "#0B4A6E", 11)
        p.stroke(data, "#7ED6F5", 5.5)


@icon("GameResources/QZ_Announcement_Tower")
def climb_tower(p):
    edge = "#5B3A2A"
    p.solid("M22 48H74V90H22Z", p.fade("#F9DDB4", "#DDAE7C"), edge)
    p.solid("M28 24H68V50H28Z", p.fade("#FFEBCB", "#EBC393"), edge)
    p.solid("M20 27L48 5L76 27Z", p.fade("#FF8C7C", "#D2483F"), edge)
    p.stroke("M20 50H76", edge, 6)
    for x, y in ((48, 32), (36, 57), (60, 57)):
        p.path(f"M{x - 5} {y + 11}v-7a5 5 0 0 1 10 0v7z", "#5FA9CF")
    p.solid("M40 90V80A8 8 0 0 1 56 80V90Z", "#9A5B38", edge, 4)
    p.path(star(80, 18, 12), GOLD[1])
    p.path(star(80, 18, 6.5), WHITE)


@icon("GameResources/VQ_Announcement_Link")
def link_letters(p):
    p.stroke("M22 24L48 62L74 24", "#34186A", 14)
    p.stroke("M22 24L48 62L74 24", "#FFD45C", 8)
    for x, y, sign in ((22, 23, "C"), (48, 60, "A"), (74, 23, "T")):
        p.circle(x, y + 2, 19, "#34186A")
        p.circle(x, y - 1, 16, WHITE)
        with p.at(x, y - 1, 0.78):
            p.stroke(LETTERS[sign], "#6A40B5", 5)
    finger(p, 56, 64, 0.6)


@icon("GameResources/VQ_Announcement_Picture")
def uncover_picture(p):
    p.solid("M14 6H82Q90 6 90 14V82Q90 90 82 90H14Q6 90 6 82V14Q6 6 14 6Z", p.fade("#9EDCF5", "#FFEBC8"), "#34186A")
    p.circle(66, 27, 9, "#FFD45C")
    p.path("M10 74L38 40L58 66L68 55L86 76V82Q86 86 82 86H14Q10 86 10 82Z", "#1BA08D")
    for x, y in ((10, 10), (10, 36), (62, 61)):
        p.box(x, y, 24, 24, "#8259CC", 6)
        p.box(x, y, 24, 21, "#A67EE8", 6)
        with p.at(x + 12, y + 11):
            p.stroke("M-4-3Q-4-7 0-7Q5-7 4-3Q3-1 0 1M0 6V6.1", WHITE, 3)
