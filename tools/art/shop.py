"""The banners of the shop: 960 x 360. The middle has no details, to keep the dark title readable."""


import game_icons  # noqa: F401, adds its icons to ICONS
from icons import ICONS
from picture import light
from things import balloon, bird, cloud, flower, grass, heart, house, palm, pine, round_tree, rows, sparkle, stars

BANNERS = {}


def banner(name):
    return lambda draw: BANNERS.setdefault(name, draw)


def stand(p, name, x, y, size):
    """An icon of the game, `size` wide, with its middle at (x, y)."""
    p.oval(x, y + size * 0.47, size * 0.46, size * 0.07, "#2E2140", 0.18)
    with p.at(x - size / 2, y - size / 2, size / 96):
        ICONS[name](p)


@banner("Treasure")
def treasure(p):
    p.sky("#FFE9B8", "#FBC97E")
    for turn in range(-80, 81, 20):
        with p.at(480, 420, 1, turn):
            p.path("M0 0L-46-620H46Z", p.fade(("#FFF8DC", 0), ("#FFF8DC", 0.6)))
    p.path("M0 310Q240 250 480 300T960 280V360H0Z", p.fade("#F3B45C", "#DF9440"))
    stand(p, "GameResources/CHEST_GOLD_OPEN", 140, 215, 210)
    stand(p, "GameResources/CHEST_SILVER", 836, 232, 170)
    for i in range(18):
        x = p.random.choice((p.random.uniform(20, 300), p.random.uniform(690, 940)))
        y = p.random.uniform(318, 346)
        p.oval(x, y + 5, 20, 11, "#C77F12")
        p.oval(x, y, 20, 11, "#FFD85E")
    for x, y, size in ((270, 80, 16), (60, 70, 12), (720, 90, 14), (900, 70, 18), (330, 200, 9), (660, 220, 9)):
        sparkle(p, x, y, size)


@banner("Winter")
def winter(p):
    p.sky("#A9BCEB", "#DCE3F8")
    stars(p, 40, 10, 240)
    p.path("M0 270Q200 210 480 262T960 230V360H0Z", "#EDF2FC")
    for x, tall in ((40, 170), (110, 120), (900, 190), (826, 130)):
        pine(p, x, 290, tall, "#7FA9C0")
    p.glow(210, 230, 130, "#FFEBB0", 0.7)
    house(p, 214, 300, 130, 84, "#F3B8A6", "#FFFFFF", "#FFE79A")
    with p.at(740, 314, 0.62):
        p.circle(0, -74, 88, p.fade("#FFFFFF", "#DFE7F7"))
        p.circle(0, -206, 62, "#FFFFFF")
        p.box(-66, -170, 132, 28, "#EE7D7D", 14)
        p.box(-58, -274, 116, 18, "#6F77B0", 9)
        p.box(-38, -336, 76, 70, "#7D86C0", 10)
        p.path("M0-212L56-196L0-190Z", "#F59A4C")
        for x, y in ((-20, -224), (22, -224), (0, -106), (0, -66)):
            p.circle(x, y, 8, "#4A4468")
    p.path("M0 310Q300 280 560 318T960 300V360H0Z", "#FFFFFF")
    for _ in range(50):
        p.circle(p.random.uniform(0, 960), p.random.uniform(0, 350), p.random.choice((4, 5, 7)), "#FFFFFF", 0.9)


@banner("Valentine")
def valentine(p):
    p.sky("#FBC3D3", "#FFE9E2")
    cloud(p, 150, 320, 1.3, "#FFFFFF", 0.8)
    cloud(p, 860, 330, 1.4, "#FFFFFF", 0.8)
    for x, y, size, turn, color in (
        (150, 150, 110, -12, "#EE6F8F"),
        (270, 90, 46, 14, "#F9A8BA"),
        (60, 70, 34, -20, "#F58EA9"),
        (822, 150, 100, 12, "#F58EA9"),
        (700, 80, 42, -10, "#F9A8BA"),
        (915, 60, 36, 18, "#EE6F8F"),
        (330, 250, 26, 10, "#FFFFFF"),
        (640, 240, 28, -12, "#FFFFFF"),
    ):
        heart(p, x, y, size, p.fade(light(color, 0.3), color), turn)
    for x, y, size in ((112, 118, 18), (790, 118, 16), (720, 260, 12), (240, 200, 12)):
        sparkle(p, x, y, size)


@banner("Spring")
def spring(p):
    p.sky("#BDE5F5", "#F7F6DC")
    cloud(p, 480, 60, 0.7, "#FFFFFF", 0.8)
    p.path("M0 250Q240 190 480 240T960 210V360H0Z", p.fade("#C6E8A8", "#8FCB85"))
    round_tree(p, 80, 280, 230, "#F9C3D3")
    round_tree(p, 190, 270, 160, "#FFDCE6")
    round_tree(p, 880, 280, 220, "#F9C3D3")
    stand(p, "Offers/easter", 770, 250, 120)
    stand(p, "Offers/clover", 290, 260, 96)
    for i in range(30):
        x, y = p.random.uniform(0, 960), p.random.uniform(305, 345)
        grass(p, x, y + 6, 24, "#7FBF7B")
        flower(p, x + 16, y, 10, ("#FFFFFF", "#FFD36E", "#F7A3B8", "#C9B3F0")[i % 4])


@banner("Clover")
def clover(p):
    p.sky("#BFE8E2", "#F7F8DC")
    for i, color in enumerate(("#F59C9C", "#FBC98A", "#FFE08A", "#9FD9A6", "#9CC8F0")):
        radius = 250 - i * 22
        p.stroke(f"M{190 - radius} 330A{radius} {radius} 0 0 1 {190 + radius} 330", color, 22)
    cloud(p, 430, 90, 0.7, "#FFFFFF", 0.8)
    p.path("M0 270Q240 210 480 256T960 230V360H0Z", p.fade("#BFE5A4", "#7FC57F"))
    stand(p, "GameResources/CHEST_GOLD_OPEN", 190, 236, 150)
    stand(p, "Offers/clover", 810, 220, 170)
    for i in range(26):
        x = p.random.choice((p.random.uniform(10, 330), p.random.uniform(640, 950)))
        with p.at(x, p.random.uniform(312, 346), p.random.uniform(0.5, 0.9)):
            for turn in (0, 120, 240):
                with p.at(0, 0, 1, turn):
                    p.path(
                        "M0 0C-34-14-30-44-12-44C-4-44 0-38 0-34C0-38 4-44 12-44C30-44 34-14 0 0Z",
                        ("#5FB56A", "#8BD08C", "#4FA05E")[i % 3],
                    )


@banner("Summer")
def summer(p):
    p.sky("#9EDCF4", "#FFF3D2")
    p.glow(480, 200, 260, "#FFF8D4", 0.9)
    p.box(0, 210, 960, 150, p.fade("#9FE2E6", "#5FC0D4"))
    rows(p, 480, 222, 220, 4, "#FFFFFF", 20, 0.6)
    p.path("M0 300Q240 250 480 310T960 280V360H0Z", p.fade("#FCE8BE", "#F0CC90"))
    palm(p, 90, 320, 280, "#5FAE84")
    palm(p, 890, 320, 260, "#5FAE84", lean=-12)
    with p.at(250, 318):
        p.stroke("M0 0L20-130", "#FFFFFF", 9)
        p.path(
            "M-76-96Q-50-176 24-172Q94-164 112-70Q80-94 50-78Q20-104-14-88Q-46-106-76-96Z", p.fade("#FF9C86", "#EE6F5E")
        )
        p.path("M24-172Q0-140-14-88Q20-104 50-78Q50-130 24-172Z", "#FFF3DC")
    with p.at(740, 318):
        p.circle(0, -42, 42, "#FFFFFF")
        p.path("M0-84A42 42 0 0 1 40-56L0-42ZM36-20A42 42 0 0 1-4 0L0-42ZM-40-30A42 42 0 0 1-30-72L0-42Z", "#F2675E")
        p.path("M40-56A42 42 0 0 1 36-20L0-42ZM-4 0A42 42 0 0 1-40-30L0-42Z", "#5FA9DB")
    for x, y in ((330, 70), (640, 60), (690, 84)):
        bird(p, x, y, 16, "#FFFFFF")


@banner("Party")
def party(p):
    """For sales at any time of the year."""
    p.sky("#C9B3F0", "#F9DDEB")
    balloon(p, 130, 150, 92, ("#EE7B6D", "#FFE3BE", "#F7A08A"))
    balloon(p, 270, 110, 48, ("#6DB9C4", "#FFF3D8", "#8FD2CF"))
    balloon(p, 830, 140, 84, ("#F5B95A", "#FFF3D0", "#F9CF80"))
    balloon(p, 690, 100, 42, ("#8259CC", "#FBE5F2", "#CDB3EA"))
    cloud(p, 60, 340, 1.2, "#FFFFFF", 0.8)
    cloud(p, 300, 350, 1.0, "#FFFFFF", 0.7)
    cloud(p, 690, 350, 1.0, "#FFFFFF", 0.7)
    cloud(p, 910, 340, 1.2, "#FFFFFF", 0.8)
    for i in range(60):
        x = p.random.uniform(0, 960)
        with p.at(x, p.random.uniform(0, 340), 1, p.random.randrange(180)):
            p.box(
                -8,
                -4,
                16,
                8,
                ("#F2545B", "#FFD45C", "#1BA08D", "#3F8BE0", "#FFFFFF")[i % 5],
                3,
                0.9 if abs(x - 480) > 200 else 0.4,
            )
