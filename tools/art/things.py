"""Things that appear in several pictures: trees, clouds, houses, animals. (x, y) is the middle of the lower edge,
unless the description says otherwise."""

import math

from picture import dark, light


def cloud(p, x, y, size=1.0, color="#FFFFFF", opacity=0.8):
    with p.at(x, y, size):
        p.path(
            "M-130 40A40 40 0 0 1-128-40A52 52 0 0 1-50-74A72 72 0 0 1 74-62A50 50 0 0 1 132-36A38 38 0 0 1 130 40Z",
            color,
            opacity,
        )


def stars(p, count, top, bottom, color="#FFFFFF"):
    for _ in range(count):
        x, y = p.random.uniform(20, p.width - 20), p.random.uniform(top, bottom)
        p.circle(x, y, p.random.choice((3, 4, 4, 6)), color, p.random.choice((0.5, 0.7, 0.9)))


def sparkle(p, x, y, size, color="#FFFFFF", opacity=1):
    with p.at(x, y, size / 10):
        p.path("M0-10Q1.8-1.8 10 0Q1.8 1.8 0 10Q-1.8 1.8-10 0Q-1.8-1.8 0-10Z", color, opacity)


def pine(p, x, y, height, color):
    """Three soft tiers, lit from the left."""
    with p.at(x, y, height / 100):
        p.box(-4, -14, 8, 16, dark(color, 0.45), 3)
        for top, low, wide in ((-58, -10, 30), (-80, -36, 24), (-100, -60, 17)):
            p.path(
                f"M0 {top}Q{wide * 0.45} {low - 14} {wide} {low - 3}Q{wide} {low} {wide - 6} {low}H{6 - wide}"
                f"Q{-wide} {low} {-wide} {low - 3}Q{-wide * 0.45} {low - 14} 0 {top}Z",
                p.fade(light(color, 0.18), color),
            )


def round_tree(p, x, y, height, color, trunk="#9A6B4F"):
    with p.at(x, y, height / 100):
        p.path("M-5 2L-3-50H3L5 2Z", trunk)
        p.path(
            "M-24-32A19 19 0 0 1-28-64A21 21 0 0 1-10-92A20 20 0 0 1 22-84A21 21 0 0 1 30-50A18 18 0 0 1 18-30Z", color
        )
        p.path(
            "M-22-66A16 16 0 0 1-8-86A16 16 0 0 1 8-84A22 22 0 0 0-10-62A14 14 0 0 0-20-50A16 16 0 0 1-22-66Z",
            light(color, 0.35),
            0.7,
        )


def palm(p, x, y, height, color="#4FA07A", trunk="#B98A5E", lean=10):
    with p.at(x, y, height / 100):
        p.path(f"M-4 2Q-2-50 {lean - 2}-80H{lean + 3}Q5-45 5 2Z", trunk)
        for turn, long in ((-70, 34), (-25, 38), (10, 36), (55, 38), (95, 34), (-108, 30), (132, 28)):
            with p.at(lean, -80, long / 36, turn - 15):
                p.path(
                    "M0 0Q8-20 0-38Q-12-22 0 0Z" if turn < 0 else "M0 0Q12-20 2-38Q-8-20 0 0Z",
                    light(color, 0.2) if abs(turn) < 60 else color,
                )


def grass(p, x, y, size, color):
    with p.at(x, y, size / 20):
        p.path("M-9 2Q-12-8-15-13Q-6-9-4 0Q-3-13 0-20Q4-12 4 0Q7-9 15-14Q11-6 9 2Z", color)


def flower(p, x, y, size, petals, heart="#FFD45C", stem=None):
    if stem:
        p.stroke(f"M{x} {y}q{size * 0.2} {size} 0 {size * 2.4}", stem, size * 0.22)
    with p.at(x, y, size / 10):
        for i in range(5):
            turn = math.radians(72 * i - 90)
            p.circle(6 * math.cos(turn), 6 * math.sin(turn), 5, petals)
        p.circle(0, 0, 3.8, heart)


def bird(p, x, y, size, color):
    """A distant bird in flight."""
    with p.at(x, y, size / 20):
        p.path("M-20-6Q-10-13 0 0Q10-13 20-6Q9-7 0 6Q-9-7-20-6Z", color)


def rows(p, x, y, width, count, color, gap=40, opacity=0.5):
    """Light on water: horizontal strokes that get longer towards the viewer."""
    for i in range(count):
        wide = width * (0.35 + 0.65 * i / max(1, count - 1)) * p.random.uniform(0.7, 1.1)
        middle = x + p.random.uniform(-0.18, 0.18) * width
        p.box(middle - wide / 2, y + i * gap, wide, 9 + i * 0.8, color, 6, opacity)


def house(p, x, y, width, height, wall, roof, windows="#FFF1C4", columns=2, floors=1, door=True):
    """A gabled house; (x, y) is the middle of its foot."""
    left, top = x - width / 2, y - height
    p.box(left, top, width, height, p.fade(light(wall, 0.15), wall), 6)
    rise = width * 0.42
    p.poly(
        [(left - width * 0.1, top + 8), (x, top - rise), (left + width * 1.1, top + 8)],
        p.fade(light(roof, 0.12), roof),
        width * 0.07,
    )
    size = width / (columns * 2.2)
    for floor in range(floors):
        for column in range(columns):
            middle = left + width * (column + 0.5) / columns
            low = top + height * (floor + 0.22) / (floors + (0.6 if door else 0.2))
            p.box(middle - size / 2, low, size, size * 1.25, windows, size * 0.3)
    if door:
        p.box(x - size * 0.55, y - size * 1.6, size * 1.1, size * 1.6, dark(roof, 0.25), size * 0.5)


def balloon(p, x, y, size, colors):
    """A hot-air balloon; (x, y) is the middle of its envelope."""
    with p.at(x, y, size / 100):
        p.stroke("M-26 74L-14 108M26 74L14 108", "#8A6A5C", 3)
        p.box(-17, 106, 34, 26, "#C58B5A", 7)
        p.box(-19, 104, 38, 8, "#A56F45", 4)
        p.path("M0-100A88 88 0 0 1 88-10C88 32 46 62 30 82H-30C-46 62-88 32-88-10A88 88 0 0 1 0-100Z", colors[0])
        p.path("M0-100C40-100 58-50 58-10C58 32 32 62 22 82H-22C-32 62-58 32-58-10C-58-50-40-100 0-100Z", colors[1])
        p.path("M0-100C16-100 24-50 24-10C24 32 14 62 9 82H-9C-14 62-24 32-24-10C-24-50-16-100 0-100Z", colors[2])
        p.stroke("M-68-26Q-62-62-36-80", "#FFFFFF", 8, 0.5)


def lantern(p, x, y, size, color):
    """Hangs from (x, y)."""
    with p.at(x, y, size / 60):
        p.glow(0, 44, 74, light(color, 0.4), 0.5)
        p.stroke("M0 0V14", dark(color, 0.4), 3)
        p.path("M-14 14H14C38 24 38 64 14 74H-14C-38 64-38 24-14 14Z", p.fade(light(color, 0.45), color))
        p.stroke("M-9 15C-20 30-20 58-9 73M9 15C20 30 20 58 9 73", dark(color, 0.15), 2.5, 0.5)
        p.box(-15, 9, 30, 8, dark(color, 0.35), 4)
        p.box(-15, 71, 30, 8, dark(color, 0.35), 4)
        p.stroke("M0 80V96", "#F5B82E", 4)


def hull(p, x, y, size, color):
    """A rowing boat on the water."""
    with p.at(x, y, size / 100):
        p.oval(0, 20, 108, 9, "#FFFFFF", 0.45)
        p.path("M-100-14Q0 10 100-14Q88 22 54 22H-54Q-88 22-100-14Z", p.fade(light(color, 0.2), color))
        p.path("M-100-14Q0 10 100-14Q0 22-100-14Z", dark(color, 0.3))


def mushroom(p, x, y, size, cap="#E0655A"):
    with p.at(x, y, size / 40):
        p.path("M-8 0Q-5-12-7-22H7Q5-12 8 0Z", "#FFF3E3")
        p.path("M-24-18Q-24-42 0-42Q24-42 24-18Q0-12-24-18Z", cap)
        for spot in ((-12, -25, 4), (2, -33, 5), (13, -24, 3.5)):
            p.circle(*spot, "#FFF3E3")


def heart(p, x, y, size, color, turn=0, opacity=1):
    with p.at(x, y, size / 50, turn):
        p.path("M0 44C-70 4-56-46-24-46C-8-46 0-34 0-26C0-34 8-46 24-46C56-46 70 4 0 44Z", color, opacity)
