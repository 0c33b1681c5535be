"""The pictures above the shop's bundles: 960 x 240, with round corners at the top like their cards. The game shows an
icon on the light at the left, and a dark title next to it."""

from picture import dark, light
from shop import stand
from things import cloud, flower, grass, heart, lantern, pine, rows, sparkle

BUNDLES = {}


def bundle(name, top, bottom, ground):
    """Draws the sky, light and ground of all bundles; the decorated function adds the things on the right."""

    def draw_with(things):
        def draw(p):
            p.path("M0 240V62A62 62 0 0 1 62 0H898A62 62 0 0 1 960 62V240Z", p.fade(top, bottom))
            p.glow(132, 120, 120, "#FFFFFF", 0.95)
            p.path("M0 214Q240 186 480 212T960 176V240H0Z", p.fade(light(ground, 0.35), ground))
            things(p)
            for x, y, size in ((44, 70, 11), (226, 44, 14), (236, 178, 8), (716, 56, 10), (908, 60, 13)):
                sparkle(p, x, y, size)

        BUNDLES[name] = draw

    return draw_with


def gem(p, x, y, size, color, turn=0):
    with p.at(x, y, size / 82, turn):
        p.solid("M-24-31H24L41-8L0 36L-41-8Z", color, dark(color, 0.4), 7)
        p.path("M-41-8H-18L0 36Z", light(color, 0.3))
        p.path("M18-8H41L0 36Z", dark(color, 0.18))
        p.path("M-24-31L-41-8H-18L-10-31Z", light(color, 0.65))
        p.path("M-10-31H10L18-8H-18Z", light(color, 0.5))


def gems(p, *more):
    for x, y, size, turn in ((742, 206, 44, -18), (912, 200, 54, 16), *more):
        gem(p, x, y, size, "#EC3F78", turn)


@bundle("Amethyst", "#C9B3F0", "#F3E4F8", "#A98BE0")
def amethyst(p):
    for x, tall, turn in ((790, 104, -20), (874, 116, 18), (830, 164, 0)):
        with p.at(x, 212, tall / 100, turn):
            p.solid("M-15 0L-19-74L0-100L19-74L15 0Z", p.fade("#DCC8FA", "#8259CC"), "#5D34A6", 3.5)
            p.path("M0-98L17-74L13-2H0Z", "#5D34A6", 0.25)
    gems(p, (828, 210, 50, 4))


@bundle("Gold", "#FBC97E", "#FFF1CC", "#E9A54A")
def gold(p):
    stand(p, "GameResources/CHEST_GOLD_OPEN", 830, 136, 160)
    for x, y in ((690, 224), (776, 226), (868, 226), (640, 228)):
        p.oval(x, y + 4, 18, 9, "#C77F12")
        p.oval(x, y, 18, 9, "#FFD85E")
    gems(p)


@bundle("Lagoon", "#9FE2E6", "#EAF9EE", "#5FC0B4")
def lagoon(p):
    stand(p, "GameResources/CHEST_SILVER_OPEN", 830, 140, 150)
    gems(p)


@bundle("Valentine", "#FBB4C9", "#FFE9E2", "#F58EA9")
def valentine(p):
    cloud(p, 836, 212, 0.7, "#FFFFFF", 0.9)
    for x, y, size, turn, color in ((826, 124, 62, 10, "#EE6F8F"), (756, 160, 28, -16, "#F58EA9"), (910, 150, 24, 18, "#F58EA9")):
        heart(p, x, y, size, p.fade(light(color, 0.3), color), turn)


@bundle("Clover", "#B5E6B0", "#F4F8DC", "#7FC57F")
def clover(p):
    for i, color in enumerate(("#F58E8E", "#FFD36E", "#8FD2A0", "#8FBFF0")):
        radius = 104 - 14 * i
        p.stroke(f"M{836 - radius} 200a{radius} {radius} 0 0 1 {2 * radius} 0", color, 14)
    cloud(p, 756, 210, 0.34, "#FFFFFF", 1)
    stand(p, "GameResources/CHEST_GOLD_OPEN", 900, 186, 84)
    for x in (600, 660, 830):
        grass(p, x, 230, 22, "#4FA05E")


@bundle("Easter", "#BDE5F5", "#FBF6DC", "#9BD48E")
def easter(p):
    for x, y, size, turn, color in ((772, 176, 0.8, -14, "#F7A3B8"), (900, 172, 0.85, 14, "#FFD36E"), (834, 160, 1.15, 0, "#B79BEA")):
        with p.at(x, y, size, turn):
            p.solid("M0-50C24-50 38-10 38 12A38 38 0 0 1-38 12C-38-10-24-50 0-50Z", p.fade(light(color, 0.4), color), dark(color, 0.35), 4)
            p.stroke("M-30 4L-15-8L0 4L15-8L30 4", "#FFFFFF", 6)
            for dot in (-16, 0, 16):
                p.circle(dot, 26, 4.5, "#FFFFFF")
    for i, x in enumerate(range(580, 950, 50)):
        flower(p, x, 224 + 4 * (i % 2), 9, ("#FFFFFF", "#FFD36E", "#F7A3B8")[i % 3])


@bundle("DragonBoat", "#FFCDB0", "#FFF3D2", "#5FC0D4")
def dragon_boat(p):
    p.stroke("M730 0Q820 50 936 16", "#B5583F", 4)
    for x, y, size, color in ((776, 20, 56, "#EE6F5E"), (850, 30, 76, "#F5A63A")):
        lantern(p, x, y, size, color)
    rows(p, 800, 212, 220, 2, "#FFFFFF", 14, 0.7)


@bundle("Winter", "#A9BCEB", "#E8EDFB", "#D5DFF6")
def winter(p):
    for x, tall in ((762, 104), (906, 120), (834, 168)):
        pine(p, x, 214, tall, "#5F9BB0")
    for _ in range(36):
        p.circle(p.random.uniform(40, 920), p.random.uniform(24, 200), p.random.choice((3, 4, 5)), "#FFFFFF", 0.8)
