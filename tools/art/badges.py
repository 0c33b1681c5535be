"""The badges of the profile.

The shape of a badge shows its category, and the picture in it what the player earned it for."""

import math

from icons import star
from picture import light, rounded

BADGES = {}
WHITE, GOLD = "#FFFFFF", "#FFD557"


def ring(lobes, far, near):
    """A round shape with soft lobes."""
    corners = []
    for i in range(lobes * 2):
        turn, reach = math.pi * i / lobes - math.pi / 2, near if i % 2 else far
        corners.append((50 + reach * math.cos(turn), 50 + reach * math.sin(turn)))
    return corners


# Each category: its outline, how round its corners are, and its colours from light to dark.
CATEGORIES = {
    "classic": (ring(12, 45, 39), 9, ("#8FE3CC", "#0C8474", "#054A41")),
    "resources": ([(50, 4), (91, 27), (91, 73), (50, 96), (9, 73), (9, 27)], 12, ("#FFD98A", "#EE8F1E", "#854206")),
    "trellune": (
        [(18, 9), (82, 9), (91, 18), (91, 82), (82, 91), (18, 91), (9, 82), (9, 18)],
        10,
        ("#9CDDF7", "#1C83BD", "#0B4568"),
    ),
    "seltrane": (ring(8, 46, 37), 15, ("#D3B1FF", "#6A40B5", "#34186A")),
    "multiplayer": (
        [(50, 4), (70, 12), (90, 12), (88, 58), (50, 97), (12, 58), (10, 12), (30, 12)],
        10,
        ("#FFB0BE", "#D23B5F", "#75142E"),
    ),
}


def badge(category, name):
    def register(draw):
        BADGES[name] = lambda p: on_plate(p, category, draw)
        return draw

    return register


def on_plate(p, category, draw):
    corners, radius, (bright, deep, edge) = CATEGORIES[category]
    p.solid(rounded(corners, radius), p.fade(light(bright, 0.35), deep), edge, 6)
    with p.at(50, 50, 0.84):
        p.path(rounded([(x - 50, y - 50) for x, y in corners], radius), p.fade(deep, bright))
    with p.at(4, 4, 0.92):
        draw(p)


# --- Classic ---


@badge("classic", "first-light")
def first_light(p):
    p.path("M32 60A18 18 0 0 1 68 60Z", GOLD)
    p.stroke("M50 34V27M33 41L28 36M67 41L72 36M25 55L19 53M75 55L81 53", GOLD, 5)
    p.stroke("M22 61H78M32 70H68", WHITE, 5)


@badge("classic", "word-collector")
def word_collector(p):
    for x, y, color in ((27, 53, WHITE), (51, 53, GOLD), (39, 29, WHITE)):
        p.box(x, y + 2, 22, 22, "#054A41", 6, 0.5)
        p.box(x, y, 22, 22, color, 6)
    for x, y in ((38, 71), (50, 47)):
        p.stroke(f"M{x - 5} {y}L{x} {y - 13}L{x + 5} {y}M{x - 3} {y - 4}H{x + 3}", "#0C8474", 3)
    p.stroke("M58 57V70H62Q67 70 66 66Q65 63 61 63Q65 63 64 60Q63 57 58 57Z", "#9C5200", 3)


@badge("classic", "full-month")
def full_month(p):
    p.box(26, 30, 48, 44, WHITE, 9)
    p.path("M26 43V39Q26 30 35 30H65Q74 30 74 39V43Z", "#F2545B")
    p.stroke("M38 25V34M62 25V34", "#054A41", 5)
    p.path(star(50, 59, 14), "#F5B82E")


@badge("classic", "sharp-mind")
def sharp_mind(p):
    for r, color in ((27, WHITE), (20, "#F2545B"), (13, WHITE), (6, "#F2545B")):
        p.circle(47, 53, r, color)
    p.stroke("M47 53L70 30", "#4A3550", 4.5)
    p.path("M66 34L68 22L75 17L76 25L84 26L78 33Z", GOLD)


@badge("classic", "endless-climber")
def endless_climber(p):
    p.path("M18 72L42 32L54 52L62 42L82 72Z", WHITE)
    p.path("M42 32L50 45L44 50L40 45L33 47Z", "#6FD0F0")
    p.stroke("M42 32V18", "#054A41", 4)
    p.path("M43 17L60 22L43 28Z", GOLD)


@badge("classic", "on-a-run")
def on_a_run(p):
    p.path(
        "M51 18C70 38 74 48 72 58C70 72 60 78 50 78C39 78 28 72 27 59C26 46 38 44 39 31C46 34 48 39 49 43C54 35 53 28 51 18Z",
        "#FF8A3C",
    )
    p.path("M51 46C62 56 62 63 60 68C58 74 54 76 50 76C45 76 39 73 39 66C39 59 47 57 51 46Z", "#FFE38A")


@badge("classic", "world-traveller")
def world_traveller(p):
    p.circle(50, 51, 28, WHITE)
    p.circle(50, 51, 21, "#CDEFE7")
    with p.at(50, 51, 1, 35):
        p.path("M0-22L7 0H-7Z", "#F2545B")
        p.path("M0 22L7 0H-7Z", "#4A3550")
    p.circle(50, 51, 3.6, WHITE)


@badge("classic", "old-hand")
def old_hand(p):
    p.path(star(50, 50, 31), GOLD)
    p.path(star(50, 50, 18), WHITE)


# --- Resources ---


@badge("resources", "gem-lover")
def gem_lover(p):
    p.path("M35 27H65L80 45L50 79L20 45Z", "#EC3F78")
    p.path("M35 27L20 45H38L44 27ZM38 45H62L50 79Z", "#FF8FB0")
    p.path("M44 27H56L62 45H38Z", "#FFD3DF")


@badge("resources", "chest-opener")
def chest_opener(p):
    p.path("M25 48V40Q25 26 39 26H61Q75 26 75 40V48Z", "#9A70D2")
    p.box(25, 51, 50, 24, "#7A4FC0", 6)
    p.box(22, 46, 56, 8, "#FFE9A8", 3)
    p.box(43, 44, 14, 17, WHITE, 5)
    p.circle(50, 51, 3, "#854206")


@badge("resources", "bright-idea")
def bright_idea(p):
    p.path("M50 20C66 20 74 31 73 43C72 54 62 57 61 67H39C38 57 28 54 27 43C26 31 34 20 50 20Z", "#FFF6CF")
    p.stroke("M43 64L41 47L50 53L59 47L57 64", "#EE8F1E", 3.6)
    p.box(39, 70, 22, 5, WHITE, 2.5)
    p.box(42, 77, 16, 5, WHITE, 2.5)


@badge("resources", "clean-sweep")
def clean_sweep(p):
    p.stroke("M72 22L52 48", "#7A4A22", 6)
    p.path("M44 44L60 56L50 78Q34 76 22 62Q36 58 44 44Z", WHITE)
    p.stroke("M40 55L30 64M47 60L40 72M53 64L49 75", "#EE8F1E", 3)
    p.path(star(73, 62, 9), WHITE)
    p.path(star(34, 34, 7), WHITE)


@badge("resources", "gift-hunter")
def gift_hunter(p):
    p.box(27, 46, 46, 31, "#F2545B", 5)
    p.box(23, 37, 54, 13, "#FF8A8F", 5)
    p.box(45, 37, 10, 40, WHITE)
    p.path("M50 37Q30 34 33 23Q46 20 50 37Q54 20 67 23Q70 34 50 37Z", WHITE)


@badge("resources", "portrait-gallery")
def portrait_gallery(p):
    p.box(26, 22, 48, 56, WHITE, 8)
    p.box(32, 28, 36, 44, "#BFE3F7", 5)
    p.circle(50, 45, 9, "#F2A057")
    p.path("M33 72Q34 57 50 57Q66 57 67 72Z", "#F2A057")


# --- The two event games ---


@badge("trellune", "first-floor")
def first_floor(p):
    p.box(32, 40, 36, 38, WHITE, 4)
    for x in (29, 44, 59):
        p.box(x, 29, 12, 15, WHITE, 3)
    p.path("M43 78V63A7 7 0 0 1 57 63V78Z", "#1C83BD")


@badge("trellune", "tower-climber")
def tower_climber(p):
    for y, wide in ((62, 44), (47, 36), (32, 28)):
        p.box(50 - wide / 2, y, wide, 16, WHITE, 4)
        p.box(46.5, y + 4, 7, 8, "#1C83BD", 3.5)
    p.stroke("M50 32V16", "#0B4568", 4)
    p.path("M51 15L67 20L51 26Z", "#F2545B")


@badge("trellune", "crossing-words")
def crossing_words(p):
    for x, y, color in (
        (25, 18, WHITE),
        (25, 35, GOLD),
        (25, 52, WHITE),
        (25, 69, WHITE),
        (42, 35, WHITE),
        (59, 35, GOLD),
        (59, 52, WHITE),
    ):
        p.box(x, y, 16, 16, color, 4.5)


@badge("trellune", "swap-artist")
def swap_artist(p):
    p.box(22, 26, 24, 24, WHITE, 7)
    p.box(54, 50, 24, 24, GOLD, 7)
    p.stroke("M54 32Q68 32 68 42M62 38L68 44L74 38M46 68Q32 68 32 58M26 62L32 56L38 62", WHITE, 5)


def net(p, dots, lines, special=()):
    p.stroke("".join(f"M{dots[a][0]} {dots[a][1]}L{dots[b][0]} {dots[b][1]}" for a, b in lines), GOLD, 4.5)
    for i, (x, y) in enumerate(dots):
        p.circle(x, y, 8, GOLD if i in special else WHITE)


@badge("seltrane", "first-link")
def first_link(p):
    net(p, [(33, 38), (50, 64), (67, 38)], [(0, 1), (1, 2)])


@badge("seltrane", "web-weaver")
def web_weaver(p):
    net(p, [(50, 27), (73, 43), (65, 70), (35, 70), (27, 43)], [(0, 2), (2, 4), (4, 1), (1, 3), (3, 0)])


@badge("seltrane", "hidden-picture")
def hidden_picture(p):
    p.box(25, 25, 50, 50, "#BFE3F7", 7)
    p.path("M25 62L42 45L56 62L63 55L75 66V68Q75 75 68 75H32Q25 75 25 68Z", "#1BA08D")
    p.circle(62, 38, 6, GOLD)
    p.box(25, 25, 24, 24, WHITE, 6)
    p.stroke("M34 34Q35 31 38 31Q41 32 40 35Q39 37 37 38M37 43V43.1", "#6A40B5", 3.4)


@badge("seltrane", "key-bearer")
def key_bearer(p):
    with p.at(50, 50, 1, 45):
        p.stroke("M-8 0A11 11 0 1 0-30 0A11 11 0 1 0-8 0H28M16 0V11M26 0V9", "#34186A", 13)
        p.stroke("M-8 0A11 11 0 1 0-30 0A11 11 0 1 0-8 0H28M16 0V11M26 0V9", GOLD, 7.5)


# --- Multiplayer ---


@badge("multiplayer", "friendly-letter")
def friendly_letter(p):
    p.box(22, 30, 56, 38, WHITE, 8)
    p.stroke("M27 36L50 53L73 36", "#FFB0BE", 4.5)
    p.path("M50 72C36 62 38 50 45 50C48 50 50 52 50 54C50 52 52 50 55 50C62 50 64 62 50 72Z", "#F2545B")


@badge("multiplayer", "good-company")
def good_company(p):
    for x, color in ((33, "#FFD3DC"), (67, "#FFD3DC"), (50, WHITE)):
        y = 34 if x == 50 else 39
        p.circle(x, y, 9 if x == 50 else 8, color)
        p.path(f"M{x - 15} {y + 31}Q{x - 14} {y + 12} {x} {y + 12}Q{x + 14} {y + 12} {x + 15} {y + 31}Z", color)


@badge("multiplayer", "challenger")
def challenger(p):
    for turn in (-42, 42):
        with p.at(50, 48, 1, turn):
            p.path("M-4 10V-24L0-31L4-24V10Z", WHITE)
            p.box(-10, 10, 20, 5, GOLD, 2.5)
            p.box(-2.6, 14, 5.2, 13, "#75142E", 2.5)


@badge("multiplayer", "podium")
def podium(p):
    for x, y, color in ((24, 52, "#E3EAF4"), (56, 57, "#F1BE94"), (40, 40, GOLD)):
        p.box(x, y, 20, 74 - y, color, 4)
    p.stroke("M48 49L51 47V60", "#854206", 4)
    p.path(star(50, 28, 11), WHITE)


@badge("multiplayer", "champion")
def champion(p):
    p.stroke("M34 30H24Q23 46 38 48M66 30H76Q77 46 62 48", GOLD, 5)
    p.path("M32 23H68Q70 54 54 58V66H62V73H38V66H46V58Q30 54 32 23Z", GOLD)
    p.path(star(50, 38, 11), WHITE)
