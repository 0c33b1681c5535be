"""All avatars except the first thirteen: a round face on a pale disc, always with the same eyes."""

import math


AVATARS = {}  # only the faces
PORTRAITS = {}
INK = "#2E2140"


def avatar(name, ground):
    def register(draw):
        AVATARS[name] = draw
        PORTRAITS[name] = lambda p: portrait(p, ground, draw)
        return draw

    return register


def portrait(p, ground, draw):
    p.circle(50, 50, 50, ground)
    with p.at(3, 3, 0.94):
        draw(p)


# --- Parts of faces; the left and right ones are drawn together ---


def eyes(p, y=51, apart=13, size=4.6):
    for side in (-1, 1):
        p.circle(50 + side * apart, y, size, INK)
        p.circle(50 + side * apart + 1.5, y - 1.6, size * 0.36, "#FFFFFF")


def cheeks(p, y=62, apart=22, color="#F79AA0"):
    for side in (-1, 1):
        p.oval(50 + side * apart, y, 5, 3.6, color, 0.7)


def smile(p, y=68, wide=4, color=INK):
    """A small double curve under the snout."""
    p.stroke(f"M{50 - wide} {y}Q{50 - wide / 2} {y + 5} 50 {y}Q{50 + wide / 2} {y + 5} {50 + wide} {y}", color, 2.4)


def nose(p, y=61, color=INK, size=1.0):
    with p.at(50, y, size):
        p.path("M-4.5 0Q0-3 4.5 0Q3 5 0 5.6Q-3 5 -4.5 0Z", color)


def both(p, data, fill, edge=0):
    """Draws a shape in the left half and its mirror image in the right one."""
    for mirrored in (False, True):
        with p.at(50, 0, 1, 0, mirrored):
            if edge:
                p.solid(data, fill, fill, edge)
            else:
                p.path(data, fill)


def round_ears(p, x, y, outer, inner, size=11):
    for side in (-1, 1):
        p.circle(50 + side * x, y, size, outer)
        p.circle(50 + side * x, y, size * 0.55, inner)


# --- Woods and fields ---


@avatar("tiger", "#D9ECD4")
def tiger(p):
    round_ears(p, 24, 29, "#E98A2B", "#FFE3C4")
    p.oval(50, 54, 33, 30, "#F7A241")
    both(p, "M-33 50L-20 54L-33 58ZM-30 64L-19 65L-26 71ZM-4 24L0 38L4 24ZM-15 26L-9 36L-8 25Z", "#6B3A2A")
    p.oval(42, 66, 12, 10, "#FFF6E8")
    p.oval(58, 66, 12, 10, "#FFF6E8")
    eyes(p)
    nose(p, 60, "#E06A70")
    smile(p)


@avatar("monkey", "#FFE7B8")
def monkey(p):
    round_ears(p, 33, 52, "#7F5240", "#F3CBA4", 10)
    p.circle(50, 52, 31, "#93624C")
    p.path("M50 36C62 28 76 38 72 52C80 66 68 80 50 80C32 80 20 66 28 52C24 38 38 28 50 36Z", "#F8D6B3")
    p.stroke("M46 21Q50 12 56 15", "#93624C", 5)
    eyes(p, 51, 11)
    p.circle(47.5, 61, 1.4, "#93624C")
    p.circle(52.5, 61, 1.4, "#93624C")
    p.path("M38 66Q50 70 62 66Q60 76 50 76Q40 76 38 66Z", "#8F3A45")
    cheeks(p, 62, 20)


@avatar("deer", "#D5EBDD")
def deer(p):
    for mirrored in (False, True):
        with p.at(50, 0, 1, 0, mirrored):
            p.stroke("M-12 30Q-16 20-22 8M-16 20L-28 18M-19 14L-12 6", "#8F6248", 5)
            p.path("M-20 40Q-44 26-46 38Q-40 52-22 48Z", "#C68A5E")
            p.path("M-24 41Q-38 34-40 39Q-36 47-25 45Z", "#FAD9C4")
    p.path("M50 26C70 26 78 42 74 56C70 76 62 86 50 86C38 86 30 76 26 56C22 42 30 26 50 26Z", "#D79A6B")
    p.path("M50 54C62 54 64 66 62 74C60 82 56 86 50 86C44 86 40 82 38 74C36 66 38 54 50 54Z", "#FFF0DF")
    for x, y in ((50, 33), (42, 37), (58, 37)):
        p.circle(x, y, 2.4, "#FFF0DF")
    eyes(p, 53, 15)
    nose(p, 68, INK, 1.2)
    smile(p, 76, 3.4)


@avatar("hedgehog", "#FDE3CF")
def hedgehog(p):
    corners = []
    for i in range(36):
        turn, far = math.pi * i / 18, 38 if i % 2 else 31
        corners.append((50 + far * math.cos(turn), 50 + far * math.sin(turn)))
    p.poly(corners, "#8A6454", 2)
    p.circle(50, 50, 27, "#9F7664")
    p.path("M50 44C62 30 80 42 76 58C73 76 62 82 50 82C38 82 27 76 24 58C20 42 38 30 50 44Z", "#FBE0C2")
    eyes(p, 56, 13)
    p.circle(50, 65, 4.6, INK)
    p.circle(51.4, 63.4, 1.5, "#FFFFFF")
    smile(p, 72, 3.6)
    cheeks(p, 66, 19)


@avatar("raccoon", "#D8E2F5")
def raccoon(p):
    both(p, "M-30 42L-30 18L-8 28Z", "#6D7487", 6)
    both(p, "M-25 34L-25 25L-16 29Z", "#F2CFC9", 3)
    p.path("M50 24C70 24 84 40 86 60Q70 84 50 84Q30 84 14 60C16 40 30 24 50 24Z", "#98A1B5")
    p.path("M14 60Q24 42 42 46L50 56L58 46Q76 42 86 60Q70 84 50 84Q30 84 14 60Z", "#FFFFFF")
    both(p, "M-33 60C-30 44-12 42-7 52C-8 64-24 68-33 60Z", "#4C5166")
    p.stroke("M50 27V44", "#4C5166", 6)
    for side in (-1, 1):
        p.circle(50 + side * 18, 55, 6, "#FFFFFF")
        p.circle(50 + side * 17.4, 55, 4.4, INK)
        p.circle(50 + side * 17.4 + 1.4, 53.4, 1.6, "#FFFFFF")
    nose(p, 66)
    smile(p, 74)


@avatar("mouse", "#F7E0EE")
def mouse(p):
    round_ears(p, 27, 32, "#A79DB8", "#F9C9D4", 18)
    p.path("M50 30C70 30 80 46 78 60C74 76 60 84 50 84C40 84 26 76 22 60C20 46 30 30 50 30Z", "#BDB3CC")
    p.oval(50, 70, 16, 11, "#F3EEF8")
    eyes(p, 56, 13, 5)
    p.circle(50, 65, 4.2, "#F0849A")
    p.stroke("M30 67L16 64M30 71L17 74M70 67L84 64M70 71L83 74", "#8D82A3", 1.6)
    p.box(46.5, 72, 3.3, 6, "#FFFFFF", 1)
    p.box(50.2, 72, 3.3, 6, "#FFFFFF", 1)


@avatar("dog", "#CFE8F7")
def dog(p):
    p.path("M50 22C70 22 80 38 80 54C80 72 66 84 50 84C34 84 20 72 20 54C20 38 30 22 50 22Z", "#F7DDB6")
    p.path("M58 24C76 24 82 42 78 56C68 66 56 58 56 44Z", "#C98B58")
    both(p, "M-24 28C-42 24-46 46-40 64C-30 68-24 52-18 34Z", "#A86C43")
    p.oval(50, 68, 17, 13, "#FFFBF2")
    eyes(p, 51, 13)
    nose(p, 60, INK, 1.35)
    p.path("M45 72H55V79Q55 84 50 84Q45 84 45 79Z", "#F2818E")
    p.stroke("M40 70Q45 75 50 70Q55 75 60 70", INK, 2.4)


@avatar("sheep", "#DDF0D2")
def sheep(p):
    both(p, "M-24 50Q-46 42-46 52Q-40 62-24 58Z", "#EBC7AE")
    for x, y, r in (
        (50, 26, 15),
        (34, 30, 13),
        (66, 30, 13),
        (24, 43, 11),
        (76, 43, 11),
        (26, 74, 10),
        (74, 74, 10),
        (38, 82, 11),
        (62, 82, 11),
    ):
        p.circle(x, y, r, "#FFFFFF")
    p.path("M50 32C66 32 74 42 73 56C72 74 62 84 50 84C38 84 28 74 27 56C26 42 34 32 50 32Z", "#F9DFCB")
    for x, y, r in ((42, 33, 9), (56, 32, 10), (50, 36, 8)):
        p.circle(x, y, r, "#FFFFFF")
    eyes(p, 55, 12)
    nose(p, 65, "#C9858A")
    smile(p, 73)
    cheeks(p, 65, 17)


@avatar("cow", "#FCE6D3")
def cow(p):
    both(p, "M-20 26Q-30 20-26 8Q-12 12-10 24Z", "#F0D9AE")
    both(p, "M-24 36Q-46 24-48 36Q-42 52-22 48Z", "#7A5A55")
    p.path("M50 22C68 22 78 34 76 52C76 74 66 86 50 86C34 86 24 74 24 52C22 34 32 22 50 22Z", "#FFFDF8")
    p.path("M54 22C72 20 80 36 75 54C66 62 54 54 54 42Z", "#7A5A55")
    p.oval(50, 72, 23, 14, "#F9C0BF")
    eyes(p, 48, 14)
    p.oval(42, 70, 2.6, 3.6, "#C77C7E")
    p.oval(58, 70, 2.6, 3.6, "#C77C7E")
    p.stroke("M43 79Q50 83 57 79", "#C77C7E", 2.4)


@avatar("elephant", "#FFE6E0")
def elephant(p):
    both(p, "M-14 32C-40 16-52 34-48 54C-44 70-28 70-20 58Z", "#8FA6C6")
    both(p, "M-20 38C-36 28-43 40-41 52C-38 61-28 61-22 54Z", "#F6C6CC")
    p.path("M50 22C68 22 76 36 74 50C72 62 66 66 62 68H38C34 66 28 62 26 50C24 36 32 22 50 22Z", "#A9BDD8")
    p.path("M40 54H60Q61 74 58 82Q62 88 70 84L73 90Q60 98 51 90Q44 84 41 74Z", "#A9BDD8")
    p.stroke("M44 64Q51 67 58 64M45 72Q51 75 57 72M47 80Q52 82 57 79", "#8FA6C6", 2.4)
    eyes(p, 48, 14)
    cheeks(p, 57, 19)


@avatar("giraffe", "#D3EDF5")
def giraffe(p):
    for x in (41, 59):
        p.stroke(f"M{x} 28V14", "#C98F4A", 5)
        p.circle(x, 12, 5, "#8F5A36")
    both(p, "M-20 36Q-42 26-44 36Q-38 48-20 46Z", "#EDB95E")
    p.path(
        "M50 24C66 24 74 36 72 50C70 60 68 64 68 70C68 82 60 88 50 88C40 88 32 82 32 70C32 64 30 60 28 50C26 36 34 24 50 24Z",
        "#FAD07A",
    )
    for x, y, r in ((50, 31, 5), (36, 36, 4), (64, 36, 4), (31, 58, 3.4), (69, 58, 3.4)):
        p.circle(x, y, r, "#C98F4A")
    p.oval(50, 74, 19, 13, "#FFEFD0")
    eyes(p, 49, 14)
    p.oval(44, 71, 1.8, 2.8, "#A9703E")
    p.oval(56, 71, 1.8, 2.8, "#A9703E")
    p.stroke("M43 79Q50 84 57 79", "#A9703E", 2.4)


@avatar("sloth", "#DCEBC8")
def sloth(p):
    p.circle(50, 52, 33, "#A98F7C")
    p.path("M50 26Q44 14 36 18Q42 22 42 28ZM50 26Q54 14 62 16Q57 22 58 28Z", "#A98F7C")
    p.oval(50, 56, 27, 23, "#F6E4CE")
    both(p, "M-26 62C-24 48-10 44-6 50C-8 58-16 64-26 62Z", "#7D6455")
    for side in (-1, 1):
        p.stroke(f"M{50 + side * 15 - 4} 54Q{50 + side * 15} 57 {50 + side * 15 + 4} 54", "#FFFFFF", 2.6)
    p.oval(50, 61, 5.4, 4, "#4B3A36")
    p.stroke("M39 69Q50 77 61 69", "#4B3A36", 2.4)


@avatar("otter", "#CDEBEE")
def otter(p):
    round_ears(p, 27, 33, "#7D5643", "#D9A98A", 7)
    p.path("M50 24C70 24 82 38 82 55C82 74 66 84 50 84C34 84 18 74 18 55C18 38 30 24 50 24Z", "#966A52")
    p.path("M50 56C60 50 74 56 74 66C74 78 62 84 50 84C38 84 26 78 26 66C26 56 40 50 50 56Z", "#F4DCC2")
    eyes(p, 50, 15)
    nose(p, 59, INK, 1.5)
    smile(p, 70, 5)
    for x, y in ((34, 68), (38, 73), (66, 68), (62, 73)):
        p.circle(x, y, 1.1, "#966A52")


@avatar("hippo", "#FBE3F0")
def hippo(p):
    round_ears(p, 22, 25, "#8C82B8", "#F4BFD0", 8)
    p.path("M50 22C66 22 74 34 74 48H26C26 34 34 22 50 22Z", "#A9A0D0")
    p.path("M50 42C74 40 86 54 84 68C82 84 66 88 50 88C34 88 18 84 16 68C14 54 26 40 50 42Z", "#B9B0DE")
    eyes(p, 41, 13)
    p.oval(38, 58, 3.4, 4.6, "#7A6FA6")
    p.oval(62, 58, 3.4, 4.6, "#7A6FA6")
    p.stroke("M28 70Q50 82 72 70", "#7A6FA6", 2.8)
    p.box(38, 74, 6, 7, "#FFFFFF", 2)
    p.box(56, 74, 6, 7, "#FFFFFF", 2)


# --- Feathers, water and small things ---


@avatar("parrot", "#FFF0BF")
def parrot(p):
    p.path("M50 24Q40 8 28 10Q38 16 40 28ZM50 24Q50 6 62 4Q58 14 62 28Z", "#3F8BE0")
    p.circle(50, 54, 32, "#E9535A")
    p.path("M50 30C66 30 80 40 80 56C74 74 60 70 50 58C40 70 26 74 20 56C20 40 34 30 50 30Z", "#FFFDF8")
    p.stroke("M24 56H34M26 61H35M76 56H66M74 61H65", "#E9535A", 2)
    eyes(p, 48, 15)
    p.path("M36 56Q50 42 64 56Q64 74 50 82Q46 72 46 66Q38 64 36 56Z", "#F7B532")
    p.path("M46 66Q52 68 62 63Q60 76 50 82Q46 72 46 66Z", "#D98B1B")


@avatar("flamingo", "#CFF0E4")
def flamingo(p):
    p.path("M38 98C38 84 30 76 32 62H56C56 78 62 88 64 98Z", "#F58EA6")
    p.path("M48 18Q42 6 50 6Q58 8 56 20Z", "#F37391")
    p.circle(48, 44, 27, "#F9A3B6")
    p.circle(40, 42, 5, INK)
    p.circle(41.6, 40.4, 1.8, "#FFFFFF")
    p.circle(60, 42, 5, INK)
    p.circle(61.6, 40.4, 1.8, "#FFFFFF")
    p.path("M38 54Q50 44 64 53Q70 66 60 78Q52 76 50 66Q42 64 38 54Z", "#FFF0E0")
    p.path("M62 62Q67 70 60 78Q53 76 51 68Q58 68 62 62Z", "#4C405C")
    p.oval(30, 53, 4.6, 3.2, "#F0607F", 0.7)


@avatar("duck", "#CDE5FB")
def duck(p):
    p.stroke("M50 24Q46 12 54 10M50 24Q58 16 62 18", "#2D7F66", 4.5)
    p.circle(50, 52, 31, "#2F9E7E")
    p.path("M26 66Q50 76 74 66Q72 84 50 85Q28 84 26 66Z", "#FFFFFF")
    eyes(p, 48, 14)
    p.path("M28 60Q50 48 72 60Q76 68 66 70Q50 74 34 70Q24 68 28 60Z", "#F9B233")
    p.stroke("M32 65Q50 70 68 65", "#D98B1B", 2.2)


@avatar("turtle", "#FFE9C7")
def turtle(p):
    p.path("M14 60C12 30 30 18 50 18C70 18 88 30 86 60Z", "#A97347")
    p.poly([(40, 24), (60, 24), (66, 38), (50, 46), (34, 38)], "#D9A066", 4)
    p.path("M18 50Q22 34 32 28L30 40L22 52ZM82 50Q78 34 68 28L70 40L78 52Z", "#D9A066")
    p.path("M50 36C68 36 78 48 77 61C75 76 62 84 50 84C38 84 25 76 23 61C22 48 32 36 50 36Z", "#93CF7F")
    eyes(p, 56, 14)
    cheeks(p, 67, 19)
    p.stroke("M38 70Q50 79 62 70", "#4B7F46", 2.8)


@avatar("octopus", "#D2F0F2")
def octopus(p):
    for x, turn in ((24, 24), (37, 10), (50, 0), (63, -10), (76, -24)):
        with p.at(x, 68, 1, turn):
            p.box(-6.5, 0, 13, 24, "#E8799A", 6.5)
            p.circle(0, 18, 2.6, "#FBCBD8")
    p.path("M50 14C74 14 82 34 80 52C80 68 70 78 50 78C30 78 20 68 20 52C18 34 26 14 50 14Z", "#F492AE")
    p.path("M30 28Q36 20 46 20Q36 26 34 36Q28 36 30 28Z", "#FFFFFF", 0.5)
    eyes(p, 50, 14, 5.2)
    p.oval(50, 63, 5, 5.4, "#8F2F56")
    cheeks(p, 61, 22, "#E0507C")


@avatar("axolotl", "#DCE6FF")
def axolotl(p):
    for mirrored in (False, True):
        with p.at(50, 0, 1, 0, mirrored):
            p.stroke("M-30 44Q-40 36-42 26M-32 54Q-42 52-47 46M-30 63Q-40 66-46 64", "#EE6E96", 6.5)
    p.path("M50 26C72 26 84 42 84 56C84 72 70 80 50 80C30 80 16 72 16 56C16 42 28 26 50 26Z", "#FBC3D4")
    eyes(p, 54, 21, 4.2)
    p.stroke("M36 63Q50 72 64 63", "#B94E72", 2.6)
    cheeks(p, 64, 27, "#F2809F")
    for x, y in ((44, 34), (54, 31), (61, 38)):
        p.circle(x, y, 1.8, "#F2A3BA")


@avatar("whale", "#FFF1CC")
def whale(p):
    p.stroke("M50 28V20M50 20Q44 8 36 14M50 20Q56 8 64 14", "#6CB9E8", 4.5)
    p.path("M50 28C74 28 88 42 86 58C84 76 68 86 50 86C32 86 16 76 14 58C12 42 26 28 50 28Z", "#4F97D6")
    p.path("M15 62Q50 74 85 62C82 78 68 86 50 86C32 86 18 78 15 62Z", "#EAF6FF")
    p.stroke("M34 70V82M42 72V84M50 73V85M58 72V84M66 70V82", "#BBDDF2", 2.4)
    eyes(p, 53, 22)
    cheeks(p, 60, 30)
    p.stroke("M42 59Q50 64 58 59", INK, 2.4)


@avatar("crab", "#CDEFF7")
def crab(p):
    for mirrored in (False, True):
        with p.at(50, 0, 1, 0, mirrored):
            p.stroke("M-28 56Q-40 48-36 36", "#D9523F", 6)
            p.path("M-38 40C-50 34-48 16-36 14L-36 26L-26 18C-20 30-28 42-38 40Z", "#F0705A")
            p.stroke("M-26 74L-38 82M-18 80L-27 90", "#D9523F", 5)
            p.stroke("M-11 44V32", "#D9523F", 5)
    p.path("M50 40C72 40 84 52 82 64C78 80 64 84 50 84C36 84 22 80 18 64C16 52 28 40 50 40Z", "#F0705A")
    for side in (-1, 1):
        p.circle(50 + side * 11, 31, 8, "#FFFFFF")
        p.circle(50 + side * 10.5, 31, 4.6, INK)
        p.circle(50 + side * 10.5 + 1.5, 29.4, 1.7, "#FFFFFF")
    p.stroke("M39 65Q50 74 61 65", "#8A2A22", 3)
    cheeks(p, 62, 21, "#FFB59E")


@avatar("bee", "#D9EEFF")
def bee(p):
    both(p, "M-20 50C-50 48-52 24-38 20C-26 18-18 34-16 44Z", "#FFFFFF")
    p.stroke("M42 28Q38 14 30 14M58 28Q62 14 70 14", "#4B3A36", 3.4)
    p.circle(30, 14, 4, "#4B3A36")
    p.circle(70, 14, 4, "#4B3A36")
    p.circle(50, 56, 30, "#FFD04A")
    p.path("M24 70Q50 80 76 70Q72 78 67 81Q50 86 33 81Q28 78 24 70Z", "#4B3A36")
    p.path("M28 36Q50 28 72 36Q66 29 58 27Q50 25 42 27Q34 29 28 36Z", "#4B3A36")
    eyes(p, 52, 13, 5)
    cheeks(p, 61, 20)
    p.stroke("M44 61Q50 67 56 61", INK, 2.6)


@avatar("ladybird", "#DDF3CF")
def ladybird(p):
    p.stroke("M42 24Q38 12 30 12M58 24Q62 12 70 12", INK, 3.2)
    p.circle(30, 12, 3.6, INK)
    p.circle(70, 12, 3.6, INK)
    p.circle(50, 54, 33, "#E84E52")
    for x, y, r in ((26, 62, 6), (34, 77, 5), (74, 62, 6), (66, 77, 5)):
        p.circle(x, y, r, "#4A3550")
    p.path("M50 20C64 20 76 28 78 44C76 60 64 66 50 66C36 66 24 60 22 44C24 28 36 20 50 20Z", "#4A3550")
    for side in (-1, 1):
        p.circle(50 + side * 12, 44, 8, "#FFFFFF")
        p.circle(50 + side * 11, 45, 5, INK)
        p.circle(50 + side * 11 + 1.6, 43, 1.8, "#FFFFFF")
    p.stroke("M45 56Q50 60 55 56", "#F7A9A6", 2.6)
    p.stroke("M50 67V86", "#4A3550", 3)
