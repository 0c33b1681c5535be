"""Draws landscapes for the hidden pictures: layers from the sky to the foreground, lit from one side, and hazier with
distance. Soft edges are gradients, because the game's SVG renderer doesn't support blur, masks or clips."""

import math
import random

from picture import curve, mix, number

WIDTH, HEIGHT = 900, 1200


def polygon(points):
    return "M" + "L".join(number(x) + " " + number(y) for x, y in points) + "Z"


def blob(x, y, width, height, chance, bumps=9, roughness=0.12):
    """A closed rounded shape, like the crown of a tree."""
    points = []
    for i in range(bumps):
        angle = 2 * math.pi * i / bumps
        reach = 1 + chance.uniform(-roughness, roughness)
        points.append((x + math.cos(angle) * width / 2 * reach, y + math.sin(angle) * height / 2 * reach))
    return curve(points, closed=True)


class Landscape:
    def __init__(self, seed):
        self.chance = random.Random(seed)
        self.gradients = {}
        self.parts = []

    # --- Paint ---
    def down(self, *stops, across=False, box=None):
        """A gradient from top to bottom (or left to right) of a shape; stops are colours or (colour, opacity)."""
        return self._gradient(
            "linear",
            stops,
            'x2="%d" y2="%d"' % (across, not across)
            if box is None
            else 'gradientUnits="userSpaceOnUse" x1="%g" y1="%g" x2="%g" y2="%g"' % box,
        )

    def out(self, *stops):
        return self._gradient("radial", stops, 'cx="0.5" cy="0.5" r="0.5"')

    def _gradient(self, kind, stops, shape):
        text = ""
        for i, stop in enumerate(stops):
            stop = (stop,) if isinstance(stop, str) else stop
            place = stop[2] if len(stop) > 2 else i / (len(stops) - 1)
            text += '<stop offset="%g" stop-color="%s"' % (round(place, 3), stop[0])
            text += ' stop-opacity="%g"/>' % stop[1] if len(stop) > 1 and stop[1] != 1 else "/>"
        name = self.gradients.setdefault((kind, shape, text), "g%d" % len(self.gradients))
        return "url(#%s)" % name

    # --- Shapes ---
    def path(self, d, fill="none", opacity=1, stroke=None, width=1, transform=None):
        self.parts.append(
            '<path d="%s" fill="%s"%s%s%s/>'
            % (
                d,
                fill,
                "" if opacity == 1 else ' opacity="%g"' % round(opacity, 2),
                ""
                if stroke is None
                else ' stroke="%s" stroke-width="%s" stroke-linecap="round" stroke-linejoin="round"'
                % (stroke, number(width)),
                "" if transform is None else ' transform="%s"' % transform,
            )
        )

    def ellipse(self, x, y, width, height, fill, opacity=1):
        self.parts.append(
            '<ellipse cx="%s" cy="%s" rx="%s" ry="%s" fill="%s"%s/>'
            % (
                *map(number, (x, y, width / 2, height / 2)),
                fill,
                "" if opacity == 1 else ' opacity="%g"' % round(opacity, 2),
            )
        )

    def box(self, x, y, width, height, fill, opacity=1):
        self.parts.append(
            '<rect x="%s" y="%s" width="%s" height="%s" fill="%s"%s/>'
            % (*map(number, (x, y, width, height)), fill, "" if opacity == 1 else ' opacity="%g"' % round(opacity, 2))
        )

    def group(self, transform, opacity=1):
        self.parts.append('<g transform="%s"%s>' % (transform, "" if opacity == 1 else ' opacity="%g"' % opacity))

    def end(self):
        self.parts.append("</g>")

    # --- Sky and air ---
    def sky(self, *colours, height=HEIGHT):
        self.box(0, 0, WIDTH, height, self.down(*colours))

    def glow(self, x, y, size, colour, strength=0.8):
        self.ellipse(
            x,
            y,
            size,
            size,
            self.out((colour, strength), (colour, strength * 0.45, 0.35), (colour, strength * 0.12, 0.7), (colour, 0)),
        )

    def mist(self, y, height, colour, strength=0.7):
        self.box(0, y, WIDTH, height, self.down((colour, 0), (colour, strength, 0.55), (colour, 0)))

    def cloud(self, x, y, width, height, light, shade, strength=0.9):
        bumps = max(4, int(width / 55))
        reach = width / bumps
        d = "M%s %s" % (number(x - width / 2), number(y))
        for i in range(bumps):
            place = (i + 0.5) / bumps * 2 - 1
            rise = height * (1 - place * place) * self.chance.uniform(0.75, 1.15)
            following = (i + 1) / bumps * 2 - 1
            level = height * 0.62 * max(0, 1 - following * following)
            d += "Q%s %s %s %s" % tuple(
                map(number, (x + place * width / 2, y - rise * 1.35, x - width / 2 + reach * (i + 1), y - level))
            )
        self.path(
            d + "Q%s %s %s %sZ" % tuple(map(number, (x, y + height * 0.18, x - width / 2, y))),
            self.down((light, strength), (shade, strength * 0.75, 0.6), (shade, 0)),
        )

    def clouds(self, banks, light, shade):
        """Draws banks of (x, y, width, height), each with a smaller one in front."""
        for x, y, width, height in banks:
            self.cloud(x, y, width, height, light, shade, 0.8)
            side = self.chance.choice((-1, 1))
            self.cloud(x + side * width * 0.24, y + height * 0.22, width * 0.62, height * 0.62, light, shade, 0.95)

    def stars(self, count, lowest):
        for _ in range(count):
            y = lowest * self.chance.random() ** 1.3
            size = self.chance.choice((2, 2, 3, 3, 4.5))
            self.ellipse(
                self.chance.uniform(0, WIDTH),
                y,
                size,
                size,
                "#ffffff",
                self.chance.uniform(0.35, 0.95) * (1 - 0.6 * y / lowest),
            )

    def birds(self, x, y, count, colour, size=16):
        for _ in range(count):
            s = size * self.chance.uniform(0.6, 1.1)
            a, b = x + self.chance.uniform(-90, 90), y + self.chance.uniform(-40, 40)
            self.path(
                "M%s %sQ%s %s %s %sQ%s %s %s %s"
                % tuple(
                    map(
                        number,
                        (
                            a - s,
                            b - s * 0.3,
                            a - s * 0.4,
                            b - s * 0.6,
                            a,
                            b,
                            a + s * 0.4,
                            b - s * 0.6,
                            a + s,
                            b - s * 0.3,
                        ),
                    )
                ),
                stroke=colour,
                width=2.4,
            )

    # --- Land ---
    def ridge(self, y, rise, step=75, tilt=0):
        """Returns the upper edge of a hill across the whole picture."""
        phases = [self.chance.uniform(0, 2 * math.pi) for _ in range(3)]
        points = []
        for i in range(-1, int(WIDTH / step) + 3):
            x = i * step
            wave = (
                math.sin(x / 260 + phases[0]) * 0.6
                + math.sin(x / 120 + phases[1]) * 0.3
                + math.sin(x / 55 + phases[2]) * 0.1
            )
            points.append((x, y - rise * wave + tilt * (x / WIDTH - 0.5)))
        return points

    def hill(self, points, top, bottom, rim=None, down_to=HEIGHT):
        line = curve(points)
        self.path(
            line + "L%s %sL%s %sZ" % tuple(map(number, (points[-1][0], down_to, points[0][0], down_to))),
            self.down(top, bottom),
        )
        if rim:
            self.path(line, stroke=rim, width=3, opacity=0.55)

    def mountains(self, base, peaks, light, shade, foot, snow=None, sun_left=True):
        """Draws peaks of (x, height, width), with one side in the light and the other in the shade."""
        side = -1 if sun_left else 1
        for x, height, width in peaks:
            top = base - height

            def edge(way, bends):
                return [
                    (
                        x + way * width / 2 * (t + self.chance.uniform(-0.035, 0.035)),
                        top + height * (t**0.92 + self.chance.uniform(-0.02, 0.02)),
                    )
                    for t in bends
                ]

            bends = (0.12, 0.25, 0.38, 0.52, 0.68, 0.84)
            left, right = edge(-1, bends), edge(1, bends)
            outline = [(x - width / 2, base)] + left[::-1] + [(x, top)] + right + [(x + width / 2, base)]
            self.path(polygon(outline), self.down(light, mix(light, foot, 0.55), foot))
            crest = [(x, top)] + [
                (x - side * width * 0.05 * math.sin(i * 2.1) + side * width * 0.02 * i, top + height * i / 7)
                for i in range(1, 7)
            ]
            far = right if sun_left else left
            self.path(
                polygon(crest + [(x + side * width * 0.1, base), (x - side * width / 2, base)] + far[::-1]),
                self.down(shade, mix(shade, foot, 0.5), foot),
            )
            if snow:
                lit, dark = snow
                cap = 0.36
                near = left if sun_left else right

                def jag(start, end, teeth):
                    line = []
                    for i in range(1, teeth):
                        t = i / teeth
                        line.append(
                            (
                                start[0] + (end[0] - start[0]) * t,
                                start[1] + (end[1] - start[1]) * t + height * (0.07 if i % 2 else -0.045),
                            )
                        )
                    return line

                middle = (x - side * width * 0.03, top + height * cap)
                self.path(polygon([(x, top)] + near[:3] + jag(near[2], middle, 5) + [middle, crest[2], crest[1]]), lit)
                self.path(polygon([(x, top)] + far[:3] + jag(far[2], middle, 5) + [middle, crest[2], crest[1]]), dark)

    # --- Trees ---
    def pine(self, x, base, height, light, dark, snow=None):
        width = height * self.chance.uniform(0.4, 0.48)
        tiers = 5
        left, right = [], []
        for i in range(tiers):
            upper, lower = height * (1 - i / tiers * 0.92), height * (1 - (i + 1.25) / (tiers + 0.25) * 0.92)
            spread = width / 2 * (i + 1.2) / (tiers + 0.2)
            left += [(x - spread * 0.36, base - upper + height * 0.02), (x - spread, base - lower)]
            right += [(x + spread * 0.36, base - upper + height * 0.02), (x + spread, base - lower)]
        top = (x, base - height)
        left[0] = right[0] = top
        trunk = width * 0.07
        self.box(x - trunk, base - height * 0.1, trunk * 2, height * 0.11, mix(dark, "#2a1a12", 0.5))
        self.path(polygon(left + [(x, base - height * 0.05)] + right[::-1]), self.down(mix(light, dark, 0.35), dark))
        self.path(polygon(left + [(x, base - height * 0.05)]), self.down(light, mix(light, dark, 0.7)), 0.8)
        if snow:
            for i in range(tiers):
                a, b = left[2 * i + 1], right[2 * i + 1]
                lift = height * 0.09
                self.path(
                    "M%s %sQ%s %s %s %sQ%s %s %s %sQ%s %s %s %sZ"
                    % tuple(
                        map(
                            number,
                            (
                                *a,
                                x - (x - a[0]) * 0.5,
                                a[1] - lift * 1.4,
                                x,
                                a[1] - lift * 1.9,
                                x + (b[0] - x) * 0.5,
                                b[1] - lift * 1.4,
                                *b,
                                x,
                                a[1] - lift * 0.5,
                                *a,
                            ),
                        )
                    ),
                    snow,
                )

    def tree(self, x, base, height, crown, shade, light, trunk="#4a3226"):
        """A tree with a round crown: dark below, lit from one side."""
        w = height * 0.05
        self.path(
            "M%s %sQ%s %s %s %sL%s %sQ%s %s %s %sZ"
            % tuple(
                map(
                    number,
                    (
                        x - w,
                        base,
                        x - w * 0.4,
                        base - height * 0.3,
                        x - w * 0.4,
                        base - height * 0.55,
                        x + w * 0.4,
                        base - height * 0.55,
                        x + w * 0.5,
                        base - height * 0.3,
                        x + w,
                        base,
                    ),
                )
            ),
            trunk,
        )
        size = height * 0.78
        top = base - height * 0.62
        # Lobes from the shade at the back to the light at the front
        lobes = (
            (0.22, 0.14, 0.6, mix(crown, shade, 0.6), shade),
            (-0.24, 0.16, 0.58, mix(crown, shade, 0.4), shade),
            (0.02, 0.2, 0.62, mix(crown, shade, 0.5), shade),
            (0.17, -0.14, 0.6, crown, shade),
            (-0.18, -0.1, 0.62, mix(crown, light, 0.25), mix(crown, shade, 0.5)),
            (0, -0.3, 0.5, mix(crown, light, 0.4), crown),
            (-0.27, -0.14, 0.32, mix(crown, light, 0.7), mix(crown, light, 0.2)),
            (-0.05, -0.36, 0.28, light, mix(crown, light, 0.35)),
        )
        for dx, dy, s, colour, foot in lobes if height > 130 else lobes[2:7]:
            self.path(
                blob(x + dx * size, top + dy * size, s * size, s * size * 0.9, self.chance, 7, 0.05),
                self.down(colour, foot),
            )

    def foliage(self, x, y, size, crown, light, leaves):
        """A part of a near tree's crown, with single leaves or blossoms."""
        self.path(blob(x, y, size, size * 0.78, self.chance, 11, 0.1), self.down(*crown), 0.97)
        self.path(
            blob(x + size * 0.05, y - size * 0.13, size * 0.64, size * 0.48, self.chance, 9, 0.08),
            self.down((light[0], 0.9), (light[1], 0.15)),
        )
        for _ in range(int(size / 6)):
            angle, reach = self.chance.uniform(0, 2 * math.pi), size * 0.52 * self.chance.random() ** 0.5
            across = self.chance.uniform(7, 15)
            self.ellipse(
                x + math.cos(angle) * reach,
                y + math.sin(angle) * reach * 0.8,
                across,
                across * 0.85,
                self.chance.choice(leaves),
                0.9,
            )

    def grass(self, y, height, colours, count=90, sway=0.5):
        """Blades of grass along the lower edge."""
        for colour in colours:
            d = ""
            for _ in range(count):
                x = self.chance.uniform(-20, WIDTH + 20)
                h = height * self.chance.uniform(0.45, 1)
                lean = h * self.chance.uniform(-sway, sway)
                d += "M%d %dQ%d %d %d %dQ%d %d %d %dZ" % (
                    x - 4,
                    y,
                    x + lean * 0.2,
                    y - h * 0.6,
                    x + lean,
                    y - h,
                    x + lean * 0.3 + 3,
                    y - h * 0.5,
                    x + 4,
                    y,
                )
            self.path(d, colour)

    # --- Water ---
    def glitter(self, x, top, bottom, width, colour, count=70):
        for i in range(count):
            t = (i + self.chance.random()) / count
            y = top + (bottom - top) * t**1.4
            reach = width * (0.25 + 0.75 * t)
            length = (12 + 80 * t) * self.chance.uniform(0.5, 1.2)
            middle = x + self.chance.gauss(0, 0.33) * reach
            self.ellipse(middle, y, length, 2 + 5 * t, colour, self.chance.uniform(0.35, 0.85) * (1 - t * 0.6))

    def ripples(self, top, bottom, colour, count=40, strength=0.3):
        for i in range(count):
            t = (i + self.chance.random()) / count
            y = top + (bottom - top) * t**1.3
            self.ellipse(
                self.chance.uniform(0, WIDTH),
                y,
                (40 + 190 * t) * self.chance.uniform(0.5, 1.1),
                1.5 + 4 * t,
                colour,
                strength * self.chance.uniform(0.4, 1),
            )

    def draw_on(self, picture):
        for (kind, shape, stops), name in self.gradients.items():
            picture._defs.append(f'<{kind}Gradient id="{name}" {shape}>{stops}</{kind}Gradient>')
        picture._body += self.parts
