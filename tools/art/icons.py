"""The coloured icons of chests, ranks and themes. Icons in assets/Icons that aren't in any script were drawn by hand.

An icon is 96 units wide and has a dark edge, a fill that gets darker towards the bottom, and light from above."""

import math

from picture import dark, light, rounded
from things import sparkle

ICONS = {}
GOLD, GOLD_EDGE = ("#FFE38A", "#F0A524"), "#93590A"
WHITE = "#FFFFFF"


def icon(name, *arguments):
    """Registers the decorated function as the drawing of an icon; it is called with the given arguments."""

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

METALS = {
    "BRONZE": ("#D79A6B", "#A4623A", "#6B3A1E"),
    "SILVER": ("#DCE5F0", "#93A5BE", "#4D5C77"),
    "GOLD": ("#FFD970", "#EF9F1F", "#8A4F07"),
}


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
    p.solid(
        f"M38 {top - 1}H58V{top + 14}Q58 {top + 21} 48 {top + 21}Q38 {top + 21} 38 {top + 14}Z",
        p.fade(light(bright, 0.4), deep),
        edge,
        5,
    )
    p.circle(48, top + 9, 3.4, edge)
    if is_open:
        sparkle(p, 26, 18, 9)
        sparkle(p, 66, 12, 11)
    else:
        shine(p, "M18 32Q21 23 30 21")


for metal in METALS:
    for suffix, is_open in (("", False), ("_OPEN", True)):
        icon(f"GameResources/CHEST_{metal}{suffix}", metal, is_open)(chest)


# Paper and ribbon, each with its light, deep and edge colours.
GOLDEN_RIBBON = ("#FFE58F", "#F4B02C", "#A66A0A")
CREAM_RIBBON = ("#FFF8E6", "#F3D3A4", "#A8743C")
GIFTS = {
    "BLUE": (("#5FA8FF", "#2463C4", "#163E80"), GOLDEN_RIBBON),
    "GOLD": (("#FFD55E", "#EC9A12", "#8C5307"), ("#FF7BA4", "#D3296A", "#7D0F3E")),
    "GREEN": (("#4CC98C", "#148153", "#0A4F32"), GOLDEN_RIBBON),
    "PINK": (("#FF86C8", "#DD3A98", "#861C5E"), CREAM_RIBBON),
    "PURPLE": (("#A67AF0", "#5C34AB", "#361A6B"), GOLDEN_RIBBON),
    "RED": (("#FF7A7A", "#C62D3E", "#7A1626"), CREAM_RIBBON),
}


def gift_lid(p, paper, ribbon):
    """The lid with its bow; the origin is the middle of its lower edge."""
    (bright, deep, edge), (ribbon_bright, ribbon_deep, ribbon_edge) = paper, ribbon
    p.solid(
        "M-35-19H35Q41-19 41-13V-5Q41 1 35 1H-35Q-41 1-41-5V-13Q-41-19-35-19Z", p.fade(light(bright, 0.3), bright), edge, 5
    )
    p.path("M-38-6H38V-5Q38-2 35-2H-35Q-38-2-38-5Z", deep, 0.35)
    p.stroke("M-33-13H-22", WHITE, 3.5, 0.75)
    p.box(-9, -16, 18, 14, p.fade(ribbon_bright, ribbon_deep))
    p.solid(
        "M-2-20C-9-12-15-9-23-8L-19-1C-9-2-3-9 1-18ZM2-20C9-12 15-9 23-8L19-1C9-2 3-9-1-18Z",
        ribbon_deep,
        ribbon_edge,
        3.5,
    )
    for side in (False, True):
        with p.at(0, 0, mirrored=side):
            p.solid(
                "M-3-21C-10-42-28-47-33-38C-38-27-22-18-3-20Z", p.fade(ribbon_bright, ribbon_deep), ribbon_edge, 4.5
            )
            p.path("M-9-24C-14-34-23-37-25-33C-27-28-18-24-9-24Z", dark(ribbon_deep, 0.3))
            p.stroke("M-30-36Q-27-41-22-40", WHITE, 3, 0.7)
    p.solid(
        "M-4-28H4Q8-28 8-24V-18Q8-14 4-14H-4Q-8-14-8-18V-24Q-8-28-4-28Z",
        p.fade(ribbon_bright, ribbon_deep),
        ribbon_edge,
        4.5,
    )
    p.stroke("M-3-24H1", WHITE, 2.5, 0.8)


def gift_box(p, color, is_open):
    paper, ribbon = GIFTS[color]
    bright, deep, edge = paper
    top = 52 if is_open else 46
    if is_open:
        p.path("M20 44L2 2H94L76 44Z", p.fade(("#FFF3B0", 0), ("#FFE88A", 0.95)))
        p.solid("M14 53L22 39H74L82 53Z", dark(deep, 0.5), edge, 5)
        p.path("M20 53L27 42H69L76 53Z", p.fade("#FFF3B0", "#FFC940"))
    p.solid(f"M12 {top}H84L81 83Q80 90 73 90H23Q16 90 15 83Z", p.fade(bright, deep), edge, 5)
    for x, y in ((25, 62), (33, 72), (24, 81), (71, 62), (63, 72), (72, 81)):
        p.path(star(x, y, 4.2), WHITE, 0.4)
    p.path(f"M72 {top + 3}H81L78 82Q77 87 73 87H68Z", edge, 0.22)
    p.box(39, top + 3, 18, 84 - top, p.fade(*ribbon[:2]))
    p.box(42, top + 3, 3, 84 - top, WHITE, opacity=0.4)
    p.box(54, top + 3, 3, 84 - top, ribbon[2], opacity=0.3)
    if is_open:
        p.stroke(f"M18 {top + 4}H36M60 {top + 4}H78", WHITE, 3, 0.55)
        sparkle(p, 19, 22, 10)
        sparkle(p, 35, 10, 7)
        sparkle(p, 39, 31, 8)
        with p.at(68, 32, 0.62, 17):
            gift_lid(p, paper, ribbon)
    else:
        p.path("M15 48H81L80 55H16Z", edge, 0.4)
        with p.at(48, 48):
            gift_lid(p, paper, ribbon)


for color in GIFTS:
    for suffix, is_open in (("", False), ("_OPEN", True)):
        icon(f"GameResources/GIFT_BOX_{color}{suffix}", color, is_open)(gift_box)


@icon("GameResources/ItemGiftBlue", False)
@icon("GameResources/ClaimedGift_Blue", True)
def gift_bag(p, is_open):
    """A bag instead of a box, for the small gifts before the big one."""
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


# --- Rewards other than currencies ---


@icon("GameResources/UNLIMITED_LIVES")
def unlimited_lives(p):
    p.solid(
        "M48 86C18 62 8 48 8 33C8 19 18 10 30 10C38 10 45 14 48 21"
        "C51 14 58 10 66 10C78 10 88 19 88 33C88 48 78 62 48 86Z",
        p.fade("#FF8D98", "#D2304B"),
        "#7C1629",
        7,
    )
    shine(p, "M20 34C20 27 25 22 31 22")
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

for place, (bright, deep, edge, ribbon) in enumerate(
    (
        ("#FFE38A", "#F0A524", "#93590A", "#D23B4B"),
        ("#F1F5FB", "#A7B6CC", "#55637D", "#3C78D0"),
        ("#F1BE94", "#C27B48", "#74401C", "#0C8474"),
    ),
    1,
):

    @icon(f"Ranks/place-{place}", place, bright, deep, edge, ribbon)
    def medal(p, place, bright, deep, edge, ribbon):
        p.solid("M24 4H44L54 36L38 44ZM72 4H52L42 36L58 44Z", p.fade(light(ribbon, 0.2), ribbon), dark(ribbon, 0.5), 5)
        p.solid("M48 30A29 29 0 1 1 48 88A29 29 0 1 1 48 30Z", p.fade(bright, deep), edge)
        p.circle(48, 59, 20, p.fade(deep, light(bright, 0.2)))
        digit = {
            1: "M43 53L50 48V71",
            2: "M41 54Q42 47 49 47Q56 48 55 55Q54 60 41 71H56",
            3: "M42 48H55L48 56Q56 57 55 64Q53 71 47 71Q42 71 40 67",
        }[place]
        p.stroke(digit, edge, 10)
        p.stroke(digit, WHITE, 5.5)
        shine(p, "M27 52Q30 43 38 39")


for name, bright, deep, edge, gem in (
    ("bronze", "#F1BE94", "#B8703E", "#6B3A1A", "#FFE0C2"),
    ("silver", "#F1F5FB", "#97A8C2", "#4C5B76", WHITE),
    ("gold", "#FFE38A", "#EE9F1E", "#8A5208", "#FFF6CF"),
    ("emerald", "#8FE8C9", "#0F9479", "#06493F", "#D5FFEF"),
    ("diamond", "#BCE9FF", "#4E8FE6", "#1F3F8C", WHITE),
    ("master", "#D3B1FF", "#6A40B5", "#34186A", "#FFE38A"),
):

    @icon(f"Ranks/shield-{name}", name, bright, deep, edge, gem)
    def shield(p, name, bright, deep, edge, gem):
        if name in ("diamond", "master"):
            p.solid("M22 30L4 16Q2 46 24 62ZM74 30L92 16Q94 46 72 62Z", p.fade(light(bright, 0.3), bright), edge, 5)
        p.solid("M48 6Q62 16 80 16Q84 64 48 90Q12 64 16 16Q34 16 48 6Z", p.fade(bright, deep), edge)
        p.path("M48 17Q60 24 71 25Q72 60 48 78Z", "#2E2140", 0.14)
        count = {"bronze": 1, "silver": 2, "gold": 3}.get(name, 0)
        for i in range(count):
            p.stroke(
                f"M33 {61 - 12 * i + 4 * count - 4}L48 {51 - 12 * i + 4 * count - 4}L63 {61 - 12 * i + 4 * count - 4}",
                gem,
                6.5,
            )
        if name == "emerald":
            p.path(star(48, 46, 20), gem)
        elif name == "diamond":
            p.path("M37 34H59L68 45L48 66L28 45Z", gem)
            p.stroke("M28 45H68M40 45L48 64L56 45", deep, 3, 0.6)
        elif name == "master":
            p.path("M28 60L25 34L38 44L48 28L58 44L71 34L68 60Z", gem)
        shine(p, "M24 34V26Q32 25 38 22", 4)


for name, bright, deep, edge in (
    ("gold", *GOLD, GOLD_EDGE),
    ("purple", "#C7A3FF", "#6A40B5", "#34186A"),
    ("green", "#8FE3CC", "#0C8474", "#054A41"),
    ("blue", "#9CD4FF", "#2F78D2", "#153D80"),
    ("red", "#FFA7AB", "#D23B4B", "#74182A"),
):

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

RARITIES = (
    ("common", "#A9DCC0", "#4E9F7B", "#23553F"),
    ("rare", "#9CCBFF", "#2F78D2", "#153D80"),
    ("epic", "#CFA9FF", "#7A45C8", "#3C1A74"),
    ("legendary", "#FFE07A", "#F0931E", "#8A4607"),
    ("world", "#FFB0BC", "#DB4866", "#7A1834"),
)

for i, (name, bright, deep, edge) in enumerate(RARITIES):

    @icon(f"Themes/piece-{name}", bright, deep, edge)
    def piece(p, bright, deep, edge):
        with p.at(-1, 5, 0.91):
            p.solid(
                "M12 30H33Q37 30 35 25A13 13 0 1 1 57 25Q55 30 59 30H78V50Q78 54 83 52A12 12 0 1 1 83 74Q78 72 78 76V88H57"
                "Q53 88 55 83A12 12 0 1 0 35 83Q37 88 33 88H12Z",
                p.fade(bright, deep),
                edge,
            )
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
