#!/usr/bin/python3
"""Creates the game's fonts in assets/Fonts from open fonts that Debian packages:

    apt-get install fontforge-nox python3-fontforge fonttools fonts-manrope fonts-nanum fonts-nanum-extra \
                    fonts-motoya-l-maruberi fonts-noto-core fonts-noto-extra
    tools/fonts/build.py ["Game Round Arabic" ...]

All families share the same rounded Latin and Cyrillic letters, so that numbers and names look alike in every language.
Their corners are round because a lighter weight is thickened with a round pen.
"""
import math
import multiprocessing
import os
import sys
import tempfile

import fontforge
from fontTools import merge, subset
from fontTools.ttLib import TTFont
from fontTools.ttLib.scaleUpem import scale_upem

SYSTEM = "/usr/share/fonts/truetype/"
UNITS = 1000
# The same for all families, so that changing the language doesn't move texts up or down.
ASCENT, DESCENT = 1040, 320

LATIN = [*range(0x20, 0x7F), *range(0xA0, 0x180), 0x218, 0x219, 0x21A, 0x21B, 0x1E9E, *range(0x400, 0x460), 0x490, 0x491,
         *range(0x2010, 0x2027), 0x2030, 0x2032, 0x2033, 0x2039, 0x203A, 0x20AC, 0x20B9, 0x20BD, 0x2116, 0x2122,
         0x2190, 0x2191, 0x2192, 0x2193, 0x2212, 0x221E, 0x2248, 0x2260, 0x2264, 0x2265]
HANGUL = [*range(0x3131, 0x3190), *range(0xAC00, 0xD7A4), *range(0x3000, 0x3020)]
ARABIC = [*range(0x600, 0x700), *range(0x200C, 0x2010), *range(0xFB50, 0xFDFF), *range(0xFE70, 0xFEFF)]


def japanese():
    """Kana, punctuation and every character of the standard Japanese set."""
    characters = {*range(0x3000, 0x3100), *range(0xFF01, 0xFFA0)}
    for row in range(0xA1, 0xF5):
        for cell in range(0xA1, 0xFF):
            try:
                characters.add(ord(bytes((row, cell)).decode("euc_jp")))
            except UnicodeDecodeError:
                pass
    return sorted(c for c in characters if c >= 0x3000)


# Script fonts: file, characters, thickening by a round pen, and the size and shift that match them to the Latin
# letters. Characters without an outline in the first font are taken from the next.
LATIN_PARTS = {"Regular": ("manrope/Manrope-Regular.ttf", 16), "Bold": ("manrope/Manrope-SemiBold.ttf", 26)}
FAMILIES = {
    "Game Round": None,
    "Game Round Korean": {
        "Regular": [("nanum/NanumSquareRoundB.ttf", HANGUL, 0, 1.0, 15),
                    ("nanum/NanumBarunGothicUltraLight.ttf", HANGUL, 17, 0.95, 25)],
        "Bold": [("nanum/NanumSquareRoundEB.ttf", HANGUL, 0, 1.0, 15),
                 ("nanum/NanumBarunGothicUltraLight.ttf", HANGUL, 24, 0.93, 25)],
    },
    "Game Round Japanese": {
        "Regular": [("motoya-l-maruberi/MTLmr3m.ttf", japanese(), 4, 0.97, -10)],
        "Bold": [("motoya-l-maruberi/MTLmr3m.ttf", japanese(), 17, 0.95, -10)],
    },
    "Game Round Arabic": {
        "Regular": [("noto/NotoKufiArabic-Regular.ttf", ARABIC, 10, 0.94, 20)],
        "Bold": [("noto/NotoKufiArabic-SemiBold.ttf", ARABIC, 18, 0.94, 20)],
    },
}


def cut(source, characters, layout):
    """Returns a font with only the given characters, scaled to the common units."""
    options = subset.Options(layout_features=["*"] if layout else [], hinting=False, notdef_outline=True, name_IDs=["*"],
                             drop_tables=["kern", "DSIG", "vhea", "vmtx", "gasp", "MATH", "meta"])
    if not layout:
        options.drop_tables += ["GSUB", "GPOS", "GDEF"]
    font = subset.load_font(SYSTEM + source, options)
    subsetter = subset.Subsetter(options)
    subsetter.populate(unicodes=characters)
    subsetter.subset(font)
    if font["head"].unitsPerEm != UNITS:
        scale_upem(font, UNITS)
    return font


def outlined(source, characters):
    """Returns the characters with an outline: some fonts map thousands of characters to empty glyphs."""
    font = TTFont(SYSTEM + source, lazy=True)
    names = font.getBestCmap()
    return [c for c in characters if c in names and font["glyf"][names[c]].numberOfContours]


def thicken(font, pen, folder):
    """Draws every outline with a round pen. Keeps the widths, kerning and ligatures of the font."""
    path = os.path.join(folder, "outlines.ttf")
    font.save(path)
    # Use plain names, because fontforge changes some others.
    plain = TTFont(path)
    names = [f"drawn{index}" if index else ".notdef" for index in range(len(font.getGlyphOrder()))]
    plain["post"].formatType, plain["post"].extraNames, plain["post"].mapping = 2.0, [], {}
    plain.setGlyphOrder(names)
    plain.save(path)

    drawing = fontforge.open(path)
    drawing.is_quadratic = False
    for glyph in drawing.glyphs():
        glyph.unlinkRef()
    for glyph in drawing.glyphs():
        if not len(glyph.foreground):
            continue
        glyph.removeOverlap()
        glyph.correctDirection()
        body = glyph.foreground.dup()
        glyph.stroke("circular", 2 * pen)
        layer = glyph.foreground
        layer += body
        glyph.foreground = layer
        glyph.removeOverlap()
        glyph.simplify(0.5)
        glyph.round()
        glyph.correctDirection()
    drawing.generate(path, flags=("no-hints", "no-flex", "omit-instructions"))
    drawing.close()

    drawn = TTFont(path)
    for name, drawn_name in zip(font.getGlyphOrder(), names):
        if font["glyf"][name].numberOfContours:
            glyph = drawn["glyf"][drawn_name]
            font["glyf"][name] = glyph
            font["hmtx"][name] = (font["hmtx"][name][0], glyph.xMin)


def embolden(font, strength):
    """Moves every outline outwards, point by point. This is fast enough for thousands of characters, and good enough if
    their corners are already round."""
    table = font["glyf"]
    for name in font.getGlyphOrder():
        glyph = table[name]
        if glyph.numberOfContours <= 0:
            continue
        start = 0
        for end in glyph.endPtsOfContours:
            contour = [glyph.coordinates[i] for i in range(start, end + 1)]
            for i, point in enumerate(contour):
                before = direction(next((p for p in reversed(contour[i:] + contour[:i]) if p != point), point), point)
                after = direction(point, next((p for p in contour[i:] + contour[:i] if p != point), point))
                # Outlines run clockwise, so outwards is to the left. Limit the shift at sharp turns to avoid spikes.
                turn = max(1 + before[0] * after[0] + before[1] * after[1], 0.7)
                glyph.coordinates[start + i] = (point[0] - strength * (before[1] + after[1]) / turn,
                                                point[1] + strength * (before[0] + after[0]) / turn)
            start = end + 1
        glyph.coordinates.toInt()
        glyph.recalcBounds(table)
        font["hmtx"][name] = (font["hmtx"][name][0], glyph.xMin)


def direction(start, end):
    x, y = end[0] - start[0], end[1] - start[1]
    length = math.hypot(x, y) or 1
    return x / length, y / length


def resize(font, factor, rise):
    """Scales the letters and moves them up."""
    if factor != 1:
        scale_upem(font, round(UNITS * factor))
        font["head"].unitsPerEm = UNITS
    table = font["glyf"]
    for name in font.getGlyphOrder():
        glyph = table[name]
        if glyph.numberOfContours > 0 and rise:
            glyph.coordinates.translate((0, rise))
            glyph.recalcBounds(table)


def widen(font, space):
    """Adds space between letters, because thicker ones need it."""
    table = font["glyf"]
    for name in font.getGlyphOrder():
        width, bearing = font["hmtx"][name]
        if width == 0:
            continue
        glyph = table[name]
        if glyph.numberOfContours > 0:
            glyph.coordinates.translate((space // 2, 0))
            glyph.recalcBounds(table)
        font["hmtx"][name] = (width + space, bearing + space // 2)


def notices(fonts):
    """Returns the copyright and licence notices of all fonts that were merged into one."""
    found = {0: [], 13: [], 14: []}
    for font in fonts:
        for name_id, texts in found.items():
            text = font["name"].getDebugName(name_id)
            if text and text not in texts:
                texts.append(text)
    return {name_id: "\n".join(texts) for name_id, texts in found.items() if texts}


def name_font(font, family, style, notes):
    """Gives the font its own name: the licences reserve the old names for unchanged fonts."""
    font["name"].names = []
    texts = {1: family, 2: style, 3: f"{family} {style}", 4: f"{family} {style}", 5: "Version 1.0",
             6: family.replace(" ", "") + "-" + style, **notes}
    for name_id, text in texts.items():
        font["name"].setName(text, name_id, 3, 1, 0x409)

    bold = style == "Bold"
    font["head"].macStyle = int(bold)
    os2, hhea = font["OS/2"], font["hhea"]
    os2.usWeightClass = 700 if bold else 400
    os2.fsSelection = 0x20 if bold else 0x40
    hhea.ascent = os2.sTypoAscender = os2.usWinAscent = ASCENT
    hhea.descent = os2.sTypoDescender = -DESCENT
    os2.usWinDescent = DESCENT
    hhea.lineGap = os2.sTypoLineGap = 0


def add_word_joiner(font):
    """Adds the invisible character that keeps phrases on one line (src/Engine/LineBreaks.h). Without it, Qt would
    switch to another font in the middle of each word."""
    for table in font["cmap"].tables:
        if table.isUnicode():
            table.cmap[0x2060] = font.getBestCmap()[0x20]


def latin(style, folder):
    source, pen = LATIN_PARTS[style]
    font = cut(source, LATIN, layout=True)
    thicken(font, pen, folder)
    widen(font, round(pen * 1.3))
    return font


def build(family, style, folder):
    letters = latin(style, folder)
    parts = FAMILIES[family]
    if not parts:
        return letters, notices([letters])
    fonts = [letters]
    taken = set()
    for source, characters, pen, factor, rise in parts[style]:
        characters = [c for c in characters if c not in taken]
        if source != parts[style][-1][0]:
            characters = outlined(source, characters)
        taken.update(characters)
        script = cut(source, characters, layout=family.endswith("Arabic"))
        if family.endswith("Japanese"):
            embolden(script, pen)
        elif pen:
            thicken(script, pen, folder)
        if family.endswith("Korean"):
            widen(script, 2 * pen)
        resize(script, factor, rise)
        fonts.append(script)

    paths = []
    for index, font in enumerate(fonts):
        paths.append(os.path.join(folder, f"part{index}.ttf"))
        font.save(paths[-1])
    return merge.Merger().merge(paths), notices(fonts)


def make(job):
    family, style, target = job
    with tempfile.TemporaryDirectory() as folder:
        font, notes = build(family, style, folder)
        name_font(font, family, style, notes)
        add_word_joiner(font)
        path = os.path.join(target, f"{family.replace(' ', '')}-{style}.ttf")
        font.save(path)
        print(f"{os.path.getsize(path) // 1024:5} KB  {path}", flush=True)


def main():
    root = os.path.dirname(os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
    target = os.path.join(root, "assets", "Fonts")
    families = [family for family in FAMILIES if not sys.argv[1:] or family in sys.argv[1:]]
    with multiprocessing.Pool(4) as pool:
        pool.map(make, [(family, style, target) for family in families for style in ("Regular", "Bold")], chunksize=1)


if __name__ == "__main__":
    main()
