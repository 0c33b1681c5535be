"""Avatars from stories, and earlier avatars in costumes; see avatars.py."""

import math

from avatars import INK, avatar, both, cheeks, eyes, nose, round_ears, smile
from things import sparkle

# --- From stories ---


@avatar("unicorn", "#E4E0FF")
def unicorn(p):
    both(p, "M-24 36L-26 16L-10 28Z", "#FFFFFF", 4)
    both(p, "M-21 31L-22 22L-15 27Z", "#F9C3D6", 2)
    p.path(
        "M50 26C68 26 76 38 75 54C74 62 70 66 70 72C68 84 60 88 50 88C40 88 32 84 30 72C30 66 26 62 25 54C24 38 32 26 50 26Z",
        "#FFFFFF",
    )
    for x, y, r, color in (
        (30, 30, 9, "#F59AC4"),
        (24, 43, 9, "#C39BF0"),
        (22, 57, 8, "#8FC9F5"),
        (40, 25, 8, "#FFC76B"),
        (62, 27, 8, "#F59AC4"),
    ):
        p.circle(x, y, r, color)
    p.solid("M44 26L50 2L56 26Z", p.fade("#FFF0A8", "#F5B82E"), "#F5B82E", 2)
    p.stroke("M47 19L54 16M48 12L52 10", "#D98F22", 1.8)
    p.oval(50, 76, 17, 11, "#FBDCE8")
    eyes(p, 54, 14)
    p.circle(45, 74, 1.7, "#D987A8")
    p.circle(55, 74, 1.7, "#D987A8")
    p.stroke("M44 80Q50 84 56 80", "#D987A8", 2.4)


@avatar("dino", "#FFE3D3")
def dino(p):
    for x, y, turn in ((50, 18, 0), (34, 22, -26), (66, 22, 26), (22, 34, -52), (78, 34, 52)):
        with p.at(x, y, 1, turn):
            p.solid("M-5 6L0-8L5 6Z", "#F5A24A", "#F5A24A", 4)
    p.path("M50 20C72 20 84 38 82 56C80 76 66 86 50 86C34 86 20 76 18 56C16 38 28 20 50 20Z", "#7CC77F")
    p.path("M50 58C66 54 78 60 76 68C70 82 60 86 50 86C40 86 30 82 24 68C22 60 34 54 50 58Z", "#D5F0B8")
    eyes(p, 47, 15, 5)
    p.circle(44, 62, 1.8, "#4B8F55")
    p.circle(56, 62, 1.8, "#4B8F55")
    p.stroke("M32 70Q50 80 68 70", "#4B8F55", 2.6)
    p.path("M40 73.6L43.5 80L47 75ZM53 75L56.5 80L60 73.6Z", "#FFFFFF")


@avatar("ghost", "#D9D0F5")
def ghost(p):
    p.path(
        "M50 14C72 14 80 32 80 50V86Q72 92 65 84Q57 92 50 84Q43 92 35 84Q28 92 20 86V50C20 32 28 14 50 14Z",
        p.fade("#FFFFFF", "#ECE4FA"),
    )
    eyes(p, 46, 12, 5.6)
    p.oval(50, 61, 5, 6, "#5A4680")
    cheeks(p, 57, 21, "#F5A3BE")


@avatar("robot", "#FFE9B5")
def robot(p):
    p.stroke("M50 24V12", "#7C8CB8", 4)
    p.circle(50, 11, 5.4, "#F2545B")
    p.box(11, 46, 12, 20, "#7C8CB8", 5)
    p.box(77, 46, 12, 20, "#7C8CB8", 5)
    p.box(18, 24, 64, 60, p.fade("#DCE6F7", "#A9BADF"), 18)
    p.box(25, 34, 50, 28, "#3B4570", 13)
    for x in (39, 61):
        p.circle(x, 48, 6.4, "#7DF0E0")
        p.circle(x + 1.8, 46, 2, "#FFFFFF")
    p.box(36, 69, 28, 8, "#FFFFFF", 4)
    p.stroke("M43 69.5V76.5M50 69.5V76.5M57 69.5V76.5", "#8C9CC6", 2)


@avatar("alien", "#E0D3FA")
def alien(p):
    for x, turn in ((38, -14), (62, 14)):
        with p.at(x, 26, 1, turn):
            p.stroke("M0 0V-14", "#7FBF5E", 3.6)
            p.circle(0, -16, 4.6, "#FFD557")
    p.path("M50 20C76 20 86 40 80 58C74 74 60 86 50 86C40 86 26 74 20 58C14 40 24 20 50 20Z", "#A8DC7C")
    for side in (-1, 1):
        with p.at(50 + side * 14, 52, 1, side * -24):
            p.oval(0, 0, 8, 11, INK)
            p.circle(2, -4, 2.8, "#FFFFFF")
            p.circle(-2, 4, 1.4, "#FFFFFF", 0.7)
    p.stroke("M43 72Q50 77 57 72", "#4F8A38", 2.6)


@avatar("snowman", "#C6DDF6")
def snowman(p):
    p.circle(50, 56, 30, p.fade("#FFFFFF", "#E3ECF8"))
    p.path("M24 74Q50 86 76 74L78 84Q50 98 22 84Z", "#E4585E")
    p.box(58, 80, 11, 18, "#C93F4A", 4)
    p.box(22, 26, 56, 8, "#4A4468", 4)
    p.path("M32 28L34 6Q50 2 66 6L68 28Z", "#5E5783")
    p.path("M32.6 22H67.4L68 28H32Z", "#E4585E")
    eyes(p, 50, 11, 4)
    p.path("M49 56L74 62L49 64Q45 60 49 56Z", "#F5943E")
    for x, y in ((36, 65), (41, 69), (47, 71), (54, 71)):
        p.circle(x, y, 1.8, INK)


@avatar("phoenix", "#FFDFC2")
def phoenix(p):
    for turn, color in ((-44, "#F2793A"), (44, "#F2793A"), (-22, "#F7A233"), (22, "#F7A233"), (0, "#FFD45C")):
        with p.at(50, 44, 1, turn):
            p.path("M-10 0Q-12-26 0-42Q12-26 10 0Z", color)
    p.path("M50 26C72 26 82 42 80 58C78 76 64 86 50 86C36 86 22 76 20 58C18 42 28 26 50 26Z", "#E9543F")
    p.path("M50 40C62 34 74 44 72 58C70 74 60 82 50 82C40 82 30 74 28 58C26 44 38 34 50 40Z", "#FFD98A")
    eyes(p, 54, 12)
    p.path("M42 61Q50 55 58 61Q56 70 50 74Q44 70 42 61Z", "#E8842A")


# --- Earlier avatars in costumes ---


@avatar("astronaut", "#B9C3F2")
def astronaut(p):
    for x, y, r in ((14, 30, 2), (84, 24, 2.4), (88, 60, 1.8), (20, 78, 2)):
        p.circle(x, y, r, "#FFFFFF")
    p.box(9, 46, 10, 20, "#F08A4B", 5)
    p.box(81, 46, 10, 20, "#F08A4B", 5)
    p.circle(50, 54, 38, p.fade("#FFFFFF", "#D3D8EC"))
    p.oval(50, 55, 30, 28, "#4D5C9E")
    both(p, "M-20 50L-21 31L-5 40Z", "#F2A657", 4)
    both(p, "M-16 45L-17 37L-10 41Z", "#FBD3BE", 2)
    p.path("M50 37C68 37 76 48 74 60C70 74 60 80 50 80C40 80 30 74 26 60C24 48 32 37 50 37Z", "#F7B76C")
    p.stroke("M50 39V46M43 40L44 45M57 40L56 45", "#D9853A", 3)
    p.oval(50, 69, 11, 7.5, "#FFF6E8")
    eyes(p, 57, 11.5, 4.2)
    nose(p, 64, "#E06A70", 0.8)
    smile(p, 70, 3.4)
    p.stroke("M25 48Q28 36 38 31", "#FFFFFF", 3.4, 0.75)


@avatar("wizard", "#D5DDFA")
def wizard(p):
    p.path("M50 40C68 40 78 52 76 64C72 82 60 88 50 88C40 88 28 82 24 64C22 52 32 40 50 40Z", "#835EA8")
    p.oval(50, 80, 13, 9, "#C9B2E2")
    for x in (38, 62):
        p.circle(x, 59, 12, "#FFF6E0")
        p.circle(x + (1 if x < 50 else -1), 60, 5.6, INK)
        p.circle(x + (3 if x < 50 else 1), 58, 2, "#FFFFFF")
    p.path("M45 67H55L50 76Z", "#F5A623")
    p.path("M12 46Q50 30 88 46Q50 58 12 46Z", "#3A4FA8")
    p.path("M26 43Q38 18 62 4Q58 16 74 43Q50 52 26 43Z", p.fade("#6C82DE", "#4258B8"))
    p.path("M27 41Q50 50 73 41L74.5 45Q50 54 25 45Z", "#FFD45C")
    sparkle(p, 47, 30, 7, "#FFE38A")
    sparkle(p, 58, 18, 4.4, "#FFE38A")


@avatar("pirate", "#CDECE6")
def pirate(p):
    round_ears(p, 31, 52, "#8B5A3C", "#E8B48E", 8)
    p.circle(50, 56, 30, "#A87048")
    p.oval(50, 70, 15, 11, "#F1D3AE")
    p.stroke("M22 46L78 58", INK, 2.6)
    p.circle(37, 55, 4.6, INK)
    p.circle(38.5, 53.4, 1.7, "#FFFFFF")
    p.oval(63, 55, 8, 8.6, INK)
    nose(p, 64, INK, 1.1)
    smile(p, 72)
    p.path("M14 42C18 26 34 10 50 12C66 10 82 26 86 42Q68 34 50 38Q32 34 14 42Z", "#3D3558")
    p.stroke("M16 40Q32 32 50 36Q68 32 84 40", "#FFD45C", 3)
    p.circle(50, 23, 5.4, "#FFFFFF")
    p.box(46.8, 26, 6.4, 4, "#FFFFFF", 1.4)
    p.circle(48, 23, 1.3, "#3D3558")
    p.circle(52, 23, 1.3, "#3D3558")


@avatar("king", "#F9DCE6")
def king(p):
    for i in range(14):
        turn = 2 * math.pi * i / 14
        p.circle(50 + 27 * math.cos(turn), 56 + 27 * math.sin(turn), 10, "#C4671F")
    p.circle(50, 56, 27, "#F8BE5A")
    p.oval(44, 67, 8.5, 7, "#FFF1D2")
    p.oval(56, 67, 8.5, 7, "#FFF1D2")
    eyes(p, 54, 12)
    nose(p, 61, "#8A3F1E")
    smile(p, 68)
    p.solid("M29 34L24 10L38 20L50 5L62 20L76 10L71 34Q50 27 29 34Z", p.fade("#FFE88A", "#F3A922"), "#D98F22", 2)
    for x, y, color in ((50, 22, "#E4486A"), (37, 25, "#2AAE9F"), (63, 25, "#2AAE9F")):
        p.circle(x, y, 2.9, color)


@avatar("detective", "#F3E6C9")
def detective(p):
    both(p, "M-13 36L-31 20L-32 48Z", "#D5773A", 5)
    p.path("M17 52Q22 36 50 36Q78 36 83 52Q80 70 50 88Q20 70 17 52Z", "#F08A3C")
    p.path("M17 52Q36 54 42 66L50 64L58 66Q64 54 83 52Q80 70 50 88Q20 70 17 52Z", "#FFF6E8")
    eyes(p, 56, 14)
    nose(p, 70)
    p.path("M20 40Q22 14 50 12Q78 14 80 40Q50 28 20 40Z", p.fade("#B9946C", "#94704C"))
    p.path("M14 44Q50 22 86 44Q50 36 14 44Z", "#7A5A3C")
    p.stroke("M36 17Q38 26 36 33M50 13V30M64 17Q62 26 64 33", "#7A5A3C", 1.8, 0.7)
    p.circle(50, 12, 3.4, "#7A5A3C")
    p.stroke("M77 70L87 84", "#7A5A3C", 5)
    p.circle(70, 60, 12.5, "#D6EEF6", 0.45)
    p.stroke("M57.5 60A12.5 12.5 0 1 1 82.5 60A12.5 12.5 0 1 1 57.5 60", "#E5A83A", 3.6)


@avatar("locked", "#DAD3E6")
def locked(p):
    """Shown in place of avatars that the player hasn't won yet."""
    p.circle(50, 42, 18, "#B3A9C8")
    p.path("M16 88Q18 62 50 62Q82 62 84 88Q70 100 50 100Q30 100 16 88Z", "#B3A9C8")
    p.stroke("M41 58V50Q41 41 50 41Q59 41 59 50V58", "#FFFFFF", 12)
    p.stroke("M41 58V50Q41 41 50 41Q59 41 59 50V58", "#6A5B74", 6)
    p.box(31, 53, 38, 31, "#FFFFFF", 10)
    p.box(34, 56, 32, 25, "#6A5B74", 7)
    p.circle(50, 67, 4, "#FFFFFF")
