#!/usr/bin/env python3
"""Draws the coloured icons of chests, ranks, themes, games, offers and accounts. Those under assets/Icons that are not
named here were drawn by hand. An icon is 96 units wide: a dark edge, a fill that darkens downwards, a light from above."""

import math
import sys

from picture import Picture, curve, dark, light, rounded
from things import sparkle

ICONS = {}
GOLD, GOLD_EDGE = ("#FFE38A", "#F0A524"), "#93590A"
WHITE = "#FFFFFF"


def icon(name, *arguments):
    """Registers the function below as the drawing of an icon; what follows the name is handed to it."""
    def register(draw):
        ICONS[name] = lambda p: draw(p, *arguments)
        return draw
    return register


def shine(p, data, width=4.5, opacity=0.65):
    p.stroke(data, WHITE, width, opacity)


def star(x, y, radius, inner=0.5, points=5):
    corners = []
    for i in range(points * 2):
        turn, far = math.pi * i / points - math.pi / 2, radius * (inner if i % 2 else 1)
        corners.append((x + far * math.cos(turn), y + far * math.sin(turn)))
    return rounded(corners, radius * 0.16)


# --- Boxes and chests ---

METALS = {"BRONZE": ("#D79A6B", "#A4623A", "#6B3A1E"), "SILVER": ("#DCE5F0", "#93A5BE", "#4D5C77"),
          "GOLD": ("#FFD970", "#EF9F1F", "#8A4F07")}


def chest(p, metal, is_open):
    bright, deep, edge = METALS[metal]
    wood = {"BRONZE": ("#B77A50", "#8A5233"), "SILVER": ("#7C93D6", "#4E64B0"), "GOLD": ("#E3616B", "#B5324A")}[metal]
    if is_open:
        p.path("M14 40L4 4H92L82 40Z", p.fade(("#FFF3B0", 0), ("#FFE88A", 0.9)))
        p.solid("M16 34V26Q16 12 30 12H66Q80 12 80 26V34Z", p.fade(dark(wood[1], 0.35), dark(wood[1], 0.2)), edge)
        for x, y in ((28, 42), (40, 37), (52, 36), (64, 40), (70, 44), (34, 45), (48, 44), (58, 45)):
            p.solid(f"M{x - 8} {y}a8 8 0 1 0 16 0a8 8 0 1 0-16 0z", "#FFD557", "#C77F12", 2.5)
        top = 46
    else:
        p.solid("M10 46V36Q10 14 32 14H64Q86 14 86 36V46Z", p.fade(light(wood[0], 0.15), wood[0]), edge)
        for x in (20, 64):
            p.box(x, 17, 12, 28, p.fade(light(bright, 0.3), bright))
        top = 44
    p.solid(f"M10 {top}H86V78Q86 86 78 86H18Q10 86 10 78Z", p.fade(*wood), edge)
    for x in (20, 64):
        p.box(x, top + 3, 12, 83 - top - 3, p.fade(bright, deep))
    p.solid(f"M8 {top}H88V{top + 7}H8Z", p.fade(light(bright, 0.3), bright), edge, 5)
    p.solid(f"M38 {top - 1}H58V{top + 14}Q58 {top + 21} 48 {top + 21}Q38 {top + 21} 38 {top + 14}Z", p.fade(light(bright, 0.4), deep), edge, 5)
    p.circle(48, top + 9, 3.4, edge)
    if is_open:
        sparkle(p, 26, 18, 9)
        sparkle(p, 66, 12, 11)
    else:
        shine(p, "M18 32Q21 23 30 21")


for metal in METALS:
    for suffix, is_open in (("", False), ("_OPEN", True)):
        icon(f"GameResources/CHEST_{metal}{suffix}", metal, is_open)(chest)


@icon("GameResources/ItemGiftBlue", False)
@icon("GameResources/ClaimedGift_Blue", True)
def gift_bag(p, is_open):
    """A bag rather than a box: the small gift on the way to the big one."""
    body, edge = p.fade("#6FB6F5", "#2B6FD0"), "#173F86"
    if is_open:
        p.path("M24 40L14 6H82L72 40Z", p.fade(("#FFF3B0", 0), ("#FFE88A", 0.85)))
        p.solid("M20 36L30 30H66L76 36L70 44H26Z", "#1F4FA0", edge)
        p.solid("M18 40H78L84 80Q84 88 76 88H20Q12 88 12 80Z", body, edge)
        p.circle(48, 65, 15, WHITE)
        p.stroke("M41 65L46 70L56 60", "#0C8474", 6)
        sparkle(p, 38, 20, 9)
        sparkle(p, 60, 16, 7)
        return
    p.solid("M32 30Q28 14 40 10Q48 16 56 10Q68 14 64 30Z", p.fade("#A9D6FF", "#4A92E6"), edge)
    p.solid("M34 34H62Q88 52 86 74Q84 88 68 88H28Q12 88 10 74Q8 52 34 34Z", body, edge)
    p.solid("M30 28H66V37H30Z", p.fade(*GOLD), GOLD_EDGE, 5)
    p.path(star(48, 63, 16), "#FFE38A")
    shine(p, "M20 68Q20 56 30 48")


@icon("GameResources/BOX")
def box(p):
    edge = "#7A4A22"
    p.solid("M10 34L48 46V90L14 78Q10 76 10 72Z", p.fade("#E0A66C", "#C0804A"), edge)
    p.solid("M86 34L48 46V90L82 78Q86 76 86 72Z", p.fade("#F0BF88", "#D79A60"), edge)
    p.solid("M10 34L48 20L86 34L48 46Z", "#B9783F", edge)
    p.solid("M10 34L48 46L38 58L3 45ZM86 34L48 46L58 58L93 45Z", "#F7CD9B", edge, 5)
    p.path(star(48, 14, 13), "#FFD557")
    p.path(star(67, 68, 9), "#FFF1D8", 0.9)


# --- What can be won besides currencies ---

@icon("GameResources/UNLIMITED_LIVES")
def unlimited_lives(p):
    p.solid("M56 8L18 53H42L36 88L78 39H52Z", p.fade("#FFE67E", "#F79E1B"), "#9A5A05", 7)
    shine(p, "M51 20L32 43")
    p.solid("M48 68H80A13 13 0 0 1 80 94H48A13 13 0 0 1 48 68Z", p.fade("#8E63D6", "#5D34A6"), "#361A6B", 4)
    p.stroke("M64 81C58 73 48 73 48 81C48 89 58 89 64 81C70 73 80 73 80 81C80 89 70 89 64 81Z", WHITE, 4.5)


@icon("GameResources/EXPERIENCE")
def experience(p):
    p.solid(star(48, 49, 45, 0.56), p.fade("#B6F0DC", "#1BA08D"), "#075C51", 7)
    p.path(star(48, 49, 26, 0.56), WHITE)
    p.stroke("M40 54L48 45L56 54", "#0C8474", 6)
    shine(p, "M31 33L39 31L43 22")


@icon("GameResources/PLAYER_AVATAR")
def avatar_reward(p):
    p.solid("M48 6A42 42 0 1 1 48 90A42 42 0 1 1 48 6Z", p.fade("#FFD99C", "#F2A057"), "#8F4E16")
    p.path("M22 76Q26 57 48 57Q70 57 74 76Q63 86 48 86Q33 86 22 76Z", WHITE)
    p.circle(48, 39, 16, WHITE)
    shine(p, "M17 36Q22 22 34 16")


@icon("GameResources/PLAYER_TITLE")
def title_reward(p):
    p.solid("M4 40H20V72H4L11 56ZM92 40H76V72H92L85 56Z", "#A83244", "#5E1424")
    p.solid("M14 28H82V62H14Z", p.fade("#F4808B", "#D23B4B"), "#7A1E2E")
    p.path(star(48, 45, 13), "#FFE38A")
    p.stroke("M24 45H29M67 45H72", WHITE, 5)


@icon("GameResources/THEME")
def theme_reward(p):
    p.solid("M16 8H80Q88 8 88 16V80Q88 88 80 88H16Q8 88 8 80V16Q8 8 16 8Z", p.fade("#FFFFFF", "#E9DFF3"), "#4F2F8C")
    p.box(17, 17, 62, 62, p.fade("#8FD3F0", "#FFE9C9"), 6)
    p.circle(62, 33, 8, "#FFDF6E")
    p.path("M17 66L36 42L52 62L62 51L79 68V73Q79 79 73 79H23Q17 79 17 73Z", "#1BA08D")
    p.path("M17 74Q34 62 50 73T79 72V73Q79 79 73 79H23Q17 79 17 74Z", "#0C8474")


@icon("GameResources/SEASON_PASS")
def season_pass(p):
    with p.at(48, 48, 0.93, -14):
        p.solid("M-42-26H42V-9A9 9 0 0 0 42 9V26H-42V9A9 9 0 0 0-42-9Z", p.fade(*GOLD), GOLD_EDGE)
        p.stroke("M20-18V18", GOLD_EDGE, 3.5, 0.6)
        p.path(star(-9, 0, 17), WHITE)
        p.stroke("M30-10V10", WHITE, 5, 0.7)


# --- Ranks ---

for place, (bright, deep, edge, ribbon) in enumerate((("#FFE38A", "#F0A524", "#93590A", "#D23B4B"), ("#F1F5FB", "#A7B6CC", "#55637D", "#3C78D0"),
                                                      ("#F1BE94", "#C27B48", "#74401C", "#0C8474")), 1):
    @icon(f"Ranks/place-{place}", place, bright, deep, edge, ribbon)
    def medal(p, place, bright, deep, edge, ribbon):
        p.solid("M24 4H44L54 36L38 44ZM72 4H52L42 36L58 44Z", p.fade(light(ribbon, 0.2), ribbon), dark(ribbon, 0.5), 5)
        p.solid("M48 30A29 29 0 1 1 48 88A29 29 0 1 1 48 30Z", p.fade(bright, deep), edge)
        p.circle(48, 59, 20, p.fade(deep, light(bright, 0.2)))
        digit = {1: "M43 53L50 48V71", 2: "M41 54Q42 47 49 47Q56 48 55 55Q54 60 41 71H56",
                 3: "M42 48H55L48 56Q56 57 55 64Q53 71 47 71Q42 71 40 67"}[place]
        p.stroke(digit, edge, 10)
        p.stroke(digit, WHITE, 5.5)
        shine(p, "M27 52Q30 43 38 39")

for name, bright, deep, edge, gem in (("bronze", "#F1BE94", "#B8703E", "#6B3A1A", "#FFE0C2"), ("silver", "#F1F5FB", "#97A8C2", "#4C5B76", WHITE),
                                      ("gold", "#FFE38A", "#EE9F1E", "#8A5208", "#FFF6CF"), ("emerald", "#8FE8C9", "#0F9479", "#06493F", "#D5FFEF"),
                                      ("diamond", "#BCE9FF", "#4E8FE6", "#1F3F8C", WHITE), ("master", "#D3B1FF", "#6A40B5", "#34186A", "#FFE38A")):
    @icon(f"Ranks/shield-{name}", name, bright, deep, edge, gem)
    def shield(p, name, bright, deep, edge, gem):
        if name in ("diamond", "master"):
            p.solid("M22 30L4 16Q2 46 24 62ZM74 30L92 16Q94 46 72 62Z", p.fade(light(bright, 0.3), bright), edge, 5)
        p.solid("M48 6Q62 16 80 16Q84 64 48 90Q12 64 16 16Q34 16 48 6Z", p.fade(bright, deep), edge)
        p.path("M48 17Q60 24 71 25Q72 60 48 78Z", "#2E2140", 0.14)
        count = {"bronze": 1, "silver": 2, "gold": 3}.get(name, 0)
        for i in range(count):
            p.stroke(f"M33 {61 - 12 * i + 4 * count - 4}L48 {51 - 12 * i + 4 * count - 4}L63 {61 - 12 * i + 4 * count - 4}", gem, 6.5)
        if name == "emerald":
            p.path(star(48, 46, 20), gem)
        elif name == "diamond":
            p.path("M37 34H59L68 45L48 66L28 45Z", gem)
            p.stroke("M28 45H68M40 45L48 64L56 45", deep, 3, 0.6)
        elif name == "master":
            p.path("M28 60L25 34L38 44L48 28L58 44L71 34L68 60Z", gem)
        shine(p, "M24 34V26Q32 25 38 22", 4)


for name, bright, deep, edge in (("gold", *GOLD, GOLD_EDGE), ("purple", "#C7A3FF", "#6A40B5", "#34186A"), ("green", "#8FE3CC", "#0C8474", "#054A41"),
                                 ("blue", "#9CD4FF", "#2F78D2", "#153D80"), ("red", "#FFA7AB", "#D23B4B", "#74182A")):
    @icon(f"Trophies/{name}", bright, deep, edge)
    def trophy(p, bright, deep, edge):
        p.stroke("M24 20H10Q8 44 32 46M72 20H86Q88 44 64 46", edge, 14)
        p.stroke("M24 20H10Q8 44 32 46M72 20H86Q88 44 64 46", bright, 5)
        p.solid("M42 54H54L58 74H38Z", deep, edge)
        p.solid("M22 10H74Q76 56 48 60Q20 56 22 10Z", p.fade(bright, deep), edge)
        p.solid("M26 74H70V88H26Z", p.fade("#8D6A5A", "#5B3D36"), "#34201E")
        p.path(star(48, 32, 14), WHITE)
        shine(p, "M30 18Q30 36 36 45")


# --- Themes: the piece of each rarity, and its badge ---

RARITIES = (("common", "#A9DCC0", "#4E9F7B", "#23553F"), ("rare", "#9CCBFF", "#2F78D2", "#153D80"), ("epic", "#CFA9FF", "#7A45C8", "#3C1A74"),
            ("legendary", "#FFE07A", "#F0931E", "#8A4607"), ("world", "#FFB0BC", "#DB4866", "#7A1834"))

for i, (name, bright, deep, edge) in enumerate(RARITIES):
    @icon(f"Themes/piece-{name}", bright, deep, edge)
    def piece(p, bright, deep, edge):
        with p.at(-1, 5, 0.91):
            p.solid("M12 30H33Q37 30 35 25A13 13 0 1 1 57 25Q55 30 59 30H78V50Q78 54 83 52A12 12 0 1 1 83 74Q78 72 78 76V88H57"
                    "Q53 88 55 83A12 12 0 1 0 35 83Q37 88 33 88H12Z", p.fade(bright, deep), edge)
            shine(p, "M20 50V38H32")
            p.path(star(47, 52, 13), WHITE, 0.9)

    @icon(f"Themes/badge-{name}", i, bright, deep, edge)
    def rarity(p, rank, bright, deep, edge):
        p.solid("M48 5L84 26V70L48 91L12 70V26Z", p.fade(bright, deep), edge)
        p.path("M48 14L76 30V66L48 82Z", "#2E2140", 0.12)
        if rank == 4:
            p.circle(48, 48, 20, WHITE)
            p.stroke("M28 48H68M48 28Q34 48 48 68Q62 48 48 28", deep, 4)
        elif rank == 3:
            p.path("M27 62L24 35L38 45L48 29L58 45L72 35L69 62Z", WHITE)
        else:
            for k in range(rank + 1):
                x = 48 + (k - rank / 2) * 20
                p.path(star(x, 48 - (6 if rank == 2 and k == 1 else 0), 15 if rank == 0 else 11), WHITE)
        shine(p, "M22 44V32L34 25", 4)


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
    p.path("M48 16C68 36 74 46 72 58C70 72 58 77 48 77C38 77 26 72 24 58C23 46 34 42 36 30C42 33 45 38 46 42C51 34 50 26 48 16Z", "#FFF6DC")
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
    for x, y, color in ((40, 17, BLANK_TILE), (40, 35, "#FFD45C"), (40, 53, BLANK_TILE), (22, 35, BLANK_TILE), (58, 35, BLANK_TILE), (58, 53, GREEN_TILE)):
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
    """Ends the card game, but with a wink."""
    p.solid("M48 8C76 8 88 28 84 48C82 60 74 64 72 68V80Q72 86 66 86H30Q24 86 24 80V68C22 64 14 60 12 48C8 28 20 8 48 8Z",
            p.fade("#FFFFFF", "#D9D0E6"), "#3D3158")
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
    p.solid("M48 86C4 56 4 14 32 12C42 12 48 20 48 26C48 20 54 12 64 12C92 14 92 56 48 86Z", p.fade("#FF9DB4", "#DE3567"), "#7E0F36", 7)
    shine(p, "M19 38Q20 24 32 22", 6)
    sparkle(p, 66, 36, 10)


@icon("Offers/clover")
def clover(p):
    p.stroke("M49 52Q50 76 62 88", "#0E5A37", 11)
    for turn in (0, 90, 180, 270):
        with p.at(48, 44, 1, turn + 45):
            p.solid("M0 0C-26-10-24-36-9-36C-3-36 0-32 0-29C0-32 3-36 9-36C24-36 26-10 0 0Z", p.fade("#9BE58E", "#2C9E5A"), "#0E5A37", 5)
    p.stroke("M49 52Q50 76 62 88", "#2C9E5A", 4.5)


@icon("Offers/easter")
def easter(p):
    p.solid("M48 6C72 6 86 40 82 60C78 80 64 90 48 90C32 90 18 80 14 60C10 40 24 6 48 6Z", p.fade("#FFE9A0", "#F7B267"), "#8A4E12")
    p.stroke("M20 44L30 35L39 44L48 35L57 44L66 35L76 44", "#E4577A", 6)
    p.stroke("M18 64Q48 74 78 64", "#1BA08D", 6)
    for x in (32, 48, 64):
        p.circle(x, 55 + (2 if x == 48 else 0), 4, "#6A40B5")
    shine(p, "M28 30Q32 18 40 14")


@icon("Offers/dragon-boat")
def dragon_boat(p):
    edge = "#74182A"
    p.solid("M50 46L38 42L48 34L38 26L50 24L46 12L60 16Z", p.fade(*GOLD), GOLD_EDGE, 4.5)
    p.solid("M6 50L16 58H46Q54 54 51 42Q46 14 68 12Q78 12 82 20L92 26Q95 36 86 38L72 37Q66 39 70 50Q76 74 54 80H26Q8 78 6 50Z",
            p.fade("#FF8A78", "#CF3B3F"), edge)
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


# --- Ways to sign in, drawn after what they are rather than after anybody's mark ---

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


if __name__ == "__main__":
    for name, draw in ICONS.items():
        if len(sys.argv) < 2 or name in sys.argv[1:]:
            picture = Picture(96, 96)
            draw(picture)
            picture.save(f"Icons/{name}")
