"""A canvas that is saved as a small SVG file. Coordinates are whole units, y grows downwards."""

import math
import random
import re
from contextlib import contextmanager
from pathlib import Path

ASSETS = Path(__file__).resolve().parents[2] / "assets"


def mix(first, second, share):
    """Returns the colour at `share` (0 to 1) between the first and the second."""
    parts = [(int(first[i : i + 2], 16), int(second[i : i + 2], 16)) for i in (1, 3, 5)]
    return "#" + "".join(f"{round(a + (b - a) * share):02X}" for a, b in parts)


def light(color, share=0.25):
    return mix(color, "#FFFFFF", share)


def dark(color, share=0.2):
    return mix(color, "#2E2140", share)


def pale(color):
    """Returns the colour for the picture of something the player hasn't won yet."""
    red, green, blue = (int(color[i : i + 2], 16) / 255 for i in (1, 3, 5))
    return mix("#8A82A6", "#F6F2F8", 0.3 * red + 0.59 * green + 0.11 * blue)


def number(value):
    text = f"{value:.1f}"
    return text[:-2] if text.endswith(".0") else text


def points_text(*values):
    return " ".join(number(value) for value in values)


def curve(points, closed=False):
    """Returns a smooth line through all points."""
    count = len(points)

    def at(index):
        return points[index % count] if closed else points[max(0, min(count - 1, index))]

    text = "M" + points_text(*points[0])
    for i in range(count if closed else count - 1):
        before, start, end, after = at(i - 1), at(i), at(i + 1), at(i + 2)
        text += "C" + points_text(
            start[0] + (end[0] - before[0]) / 6,
            start[1] + (end[1] - before[1]) / 6,
            end[0] - (after[0] - start[0]) / 6,
            end[1] - (after[1] - start[1]) / 6,
            *end,
        )
    return text + ("Z" if closed else "")


def rounded(points, radius):
    """Returns a closed shape with straight sides and round corners."""
    text = ""
    for i, corner in enumerate(points):
        ends = []
        for other in (points[i - 1], points[(i + 1) % len(points)]):
            length = math.dist(corner, other) or 1
            share = min(radius, length / 2) / length
            ends += [corner[0] + (other[0] - corner[0]) * share, corner[1] + (other[1] - corner[1]) * share]
        text += ("L" if text else "M") + points_text(*ends[:2]) + "Q" + points_text(*corner, *ends[2:])
    return text + "Z"


class Picture:
    def __init__(self, width, height, seed=1):
        self.width, self.height = width, height
        self.random = random.Random(seed)
        self._defs, self._ids, self._body = [], {}, []

    # --- Fills ---

    def _define(self, text):
        if text not in self._ids:
            self._ids[text] = f"g{len(self._ids)}"
            tag = text.split(" ", 1)
            self._defs.append(f'{tag[0]} id="{self._ids[text]}" {tag[1]}')
        return f"url(#{self._ids[text]})"

    def fade(self, *colors, across=False):
        """Returns a gradient, starting at the top (or at the left). A colour may be (colour, opacity)."""
        stops = ""
        for i, color in enumerate(colors):
            color, opacity = color if isinstance(color, tuple) else (color, 1)
            more = "" if opacity == 1 else f' stop-opacity="{opacity}"'
            stops += f'<stop offset="{number(100 * i / (len(colors) - 1))}%" stop-color="{color}"{more}/>'
        end = 'x2="1" y2="0"' if across else 'x2="0" y2="1"'
        return self._define(f'<linearGradient x1="0" y1="0" {end}>{stops}</linearGradient>')

    def glow(self, x, y, radius, color, strength=0.8):
        fill = self._define(
            f'<radialGradient cx=".5" cy=".5" r=".5"><stop offset="0" stop-color="{color}" '
            f'stop-opacity="{strength}"/><stop offset="1" stop-color="{color}" stop-opacity="0"/>'
            "</radialGradient>"
        )
        self.circle(x, y, radius, fill)

    # --- Shapes ---

    def add(self, shape, fill, opacity=1):
        more = "" if opacity == 1 else f' opacity="{opacity}"'
        self._body.append(f'<{shape} fill="{fill}"{more}/>')

    def sky(self, *colors):
        self.box(0, 0, self.width, self.height, self.fade(*colors))

    def path(self, data, fill, opacity=1):
        self.add(f'path d="{data}"', fill, opacity)

    def shape(self, points, fill, opacity=1):
        self.path(curve(points, closed=True), fill, opacity)

    def poly(self, points, fill, radius=0, opacity=1):
        self.path(rounded(points, radius), fill, opacity)

    def land(self, points, fill, opacity=1):
        """Ground below a soft line from the left edge to the right one."""
        self.path(curve(points) + f"V{self.height}H{number(points[0][0])}Z", fill, opacity)

    def box(self, x, y, width, height, fill, radius=0, opacity=1):
        more = f' rx="{number(radius)}"' if radius else ""
        self.add(
            f'rect x="{number(x)}" y="{number(y)}" width="{number(width)}" height="{number(height)}"{more}',
            fill,
            opacity,
        )

    def circle(self, x, y, radius, fill, opacity=1):
        self.add(f'circle cx="{number(x)}" cy="{number(y)}" r="{number(radius)}"', fill, opacity)

    def oval(self, x, y, across, down, fill, opacity=1):
        self.add(f'ellipse cx="{number(x)}" cy="{number(y)}" rx="{number(across)}" ry="{number(down)}"', fill, opacity)

    def solid(self, data, fill, edge, width=6):
        """A filled shape with an outline, for icons."""
        self.add(
            f'path d="{data}" stroke="{edge}" stroke-width="{number(width)}" stroke-linejoin="round" '
            'stroke-linecap="round"',
            fill,
        )

    def line(self, points, color, width, opacity=1, soft=True):
        data = curve(points) if soft else "M" + "L".join(points_text(*point) for point in points)
        self.stroke(data, color, width, opacity)

    def stroke(self, data, color, width, opacity=1):
        self.add(
            f'path d="{data}" stroke="{color}" stroke-width="{number(width)}" stroke-linecap="round" '
            'stroke-linejoin="round"',
            "none",
            opacity,
        )

    @contextmanager
    def at(self, x, y, scale=1.0, turn=0, mirrored=False):
        """Moves the origin of the following shapes to (x, y)."""
        steps = f"translate({points_text(x, y)})"
        if turn:
            steps += f" rotate({number(turn)})"
        if scale != 1 or mirrored:
            steps += f" scale({-scale if mirrored else scale:.3g} {scale:.3g})"
        self._body.append(f'<g transform="{steps}">')
        yield self
        self._body.append("</g>")

    def save(self, name, recolor=None):
        file = ASSETS / f"{name}.svg"
        file.parent.mkdir(parents=True, exist_ok=True)
        defs = f"<defs>{''.join(self._defs)}</defs>" if self._defs else ""
        text = defs + "".join(self._body)
        if recolor:
            text = re.sub("#[0-9A-F]{6}", lambda match: recolor(match[0]), text)
        file.write_text(
            f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {self.width} {self.height}">{text}</svg>\n'
        )
