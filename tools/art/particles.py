"""The particles that float over the backgrounds, 64 units wide. Their margins are empty, so that they rotate without
jagged edges."""

from picture import dark, light
from things import flower, heart, sparkle

PARTICLES = {}
WHITE = "#FFFFFF"


def particle(**variants):
    """Registers the decorated function under each name, with that name's colour."""

    def register(draw):
        for name, color in variants.items():
            PARTICLES[name.replace("_", "-")] = lambda p, color=color: draw(p, color)
        return draw

    return register


@particle(tile_violet="#8259CC", tile_green="#1BA08D", tile_orange="#E88A0C")
def tile(p, color):
    p.box(3, 3, 58, 58, color, 14)
    p.box(3, 3, 58, 53, light(color, 0.3), 14)


@particle(mote="#F5B82E", firefly="#FFE566")
def glimmer(p, color):
    p.glow(32, 32, 30, color, 0.85)
    p.circle(32, 32, 7, light(color, 0.75))


@particle(snow=WHITE)
def snow(p, color):
    p.glow(32, 32, 30, "#A9C4EA", 0.6)
    p.circle(32, 32, 14, color)


@particle(flake=WHITE)
def flake(p, color):
    for ink, width, opacity in (("#A9C4EA", 8, 0.4), (color, 4, 1)):
        for turn in range(0, 360, 60):
            with p.at(32, 32, turn=turn):
                p.stroke("M0 0V-25M-7-21L0-14L7-21", ink, width, opacity)


@particle(petal_pink="#F58FB4", petal_pale="#FFD3E1")
def petal(p, color):
    p.path("M32 60C8 44 10 16 24 5L32 13L40 5C54 16 56 44 32 60Z", p.fade(light(color, 0.45), color))


@particle(blossom=WHITE)
def blossom(p, color):
    flower(p, 32, 32, 24, color)


@particle(leaf_orange="#F08A3C", leaf_yellow="#F5BE3E", leaf_red="#EC7C62", leaf_green="#5DB277", leaf_lime="#A3CF62")
def leaf(p, color):
    p.path("M32 4C54 18 52 42 32 53C12 42 10 18 32 4Z", p.fade(light(color, 0.25), color))
    p.stroke("M32 18V59M32 32L24 25M32 41L41 33", dark(color, 0.2), 2.2)


@particle(seed=WHITE)
def seed(p, color):
    p.glow(32, 22, 22, "#8FB4C9", 0.55)  # against a pale sky
    for turn in range(-80, 81, 20):
        with p.at(32, 28, turn=turn):
            p.stroke("M0 0V-20", color, 1.8)
            p.circle(0, -20, 2.2, color)
    p.stroke("M32 28V50", color, 2)
    p.oval(32, 54, 2.4, 6, "#C9A273")


@particle(star_white=WHITE, star_gold="#FFD557")
def star(p, color):
    p.glow(32, 32, 24, color, 0.55)
    sparkle(p, 32, 32, 29, color)


@particle(bubble=WHITE)
def bubble(p, color):
    p.circle(32, 32, 27, color, 0.2)
    p.stroke("M5 32a27 27 0 1 0 54 0a27 27 0 1 0-54 0", color, 3, 0.85)
    p.stroke("M15 28Q17 18 27 15", color, 4.5)


@particle(heart_red="#F2678F", heart_pale="#FFF0F4")
def little_heart(p, color):
    heart(p, 32, 32, 27, color)


@particle(sprinkle_pink="#F58FB4", sprinkle_mint="#6FD0B8", sprinkle_yellow="#F8C94E")
def sprinkle(p, color):
    p.box(23, 7, 18, 50, color, 9)
    p.stroke("M29 16V30", WHITE, 3.5, 0.6)
