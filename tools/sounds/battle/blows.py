"""How weapons strike. A blow is a list of (seconds before or after the moment of the hit, samples)."""

from battle.seals import struck
from matter import air, click, grains, ring, soft, swell, thump, whoosh

IRON = [(1, 0.8, 0.3), (1.72, 0.9, 0.25), (2.57, 0.8, 0.2), (3.62, 0.6, 0.15), (5.1, 0.4, 0.1)]
SHAFT = [(1, 1, 0.06), (2.57, 0.5, 0.035), (4.9, 0.25, 0.02)]


def blade(random, pitch, seconds):
    """Every blade rings in its own way."""
    return ring(
        pitch, [(random.uniform(1, 4.2), random.uniform(0.3, 1), seconds * random.uniform(0.4, 1)) for _ in range(7)]
    )


def cut(random, weight):
    """Sword, sabre: air parted, then steel."""
    return [
        (-0.11, whoosh(random, 0.13, (900, 5200 / weight), 0.45, 0.85)),
        (0, 0.8 * click(random, 5200, 0.02)),
        (0, 0.5 * blade(random, 1900 / weight, 0.28)),
        (0.005, 0.7 * thump(120 / weight, 0.14)),
    ]


def twin(random, weight):
    """Two short blades: two quick cuts."""
    first = [(at, 0.8 * sound) for at, sound in cut(random, weight * 0.85)]
    return first + [(at + 0.1, sound) for at, sound in cut(random, weight)]


def thrust(random, weight):
    """Spear: no swing, all point."""
    return [
        (-0.06, 0.8 * whoosh(random, 0.07, (1200, 3200), 0.3, 0.9)),
        (0, 1.1 * click(random, 3000, 0.016, 0.6)),
        (0, 0.8 * ring(520 / weight, SHAFT)),
        (0, 0.35 * ring(3100 / weight, IRON[:3])),
        (0.004, 0.6 * thump(150 / weight, 0.12)),
    ]


def hook(random, weight):
    """Halberd: a wide swing, and iron that catches."""
    return [
        (-0.2, whoosh(random, 0.22, (350, 1800), 0.5, 0.85)),
        (0, 0.8 * ring(900 / weight, IRON)),
        (0, 0.8 * click(random, 2500)),
        (0.01, thump(100 / weight, 0.2)),
        (0.085, 0.5 * ring(1350 / weight, IRON)),
    ]


def smash(random, weight):
    """Hammer, mace: slow, and then too heavy."""
    return [
        (-0.18, 0.7 * whoosh(random, 0.2, (180, 700), 0.5, 0.85)),
        (0, 1.3 * thump(74 / weight, 0.36, 3)),
        (0, 0.7 * click(random, 900, 0.03, 1.2)),
        (0, 0.6 * ring(430 / weight, IRON)),
    ]


def club(random, weight):
    """Staff: it whirls twice, and knocks."""
    return [
        (-0.24, 0.55 * whoosh(random, 0.11, (500, 1500, 500), 0.35, 0.5)),
        (-0.12, 0.8 * whoosh(random, 0.12, (600, 2000, 700), 0.35, 0.5)),
        (0, 1.2 * ring(310 / weight, SHAFT, 1.1)),
        (0, 0.6 * click(random, 1600)),
        (0, 0.9 * thump(110 / weight, 0.17)),
    ]


def lash(random, weight):
    """Whip: silence, then a crack."""
    return [
        (-0.16, 0.6 * whoosh(random, 0.16, (300, 6500), 0.3, 0.97)),
        (0, 1.4 * click(random, 4200, 0.03, 1.6)),
        (0.02, 0.4 * whoosh(random, 0.1, (3000, 900), 0.5, 0.1)),
    ]


def silk(random, weight):
    """Silk, hair, banners: a flutter that wraps itself around."""
    flaps = []
    for place in range(5):
        flaps.append(
            (
                -0.16 + 0.045 * place,
                (0.4 + 0.12 * place) * whoosh(random, 0.06, (1600 / weight, 3800 / weight), 0.6, 0.4),
            )
        )
    return flaps + [(0.06, 0.7 * click(random, 1500, 0.03)), (0.06, 0.5 * thump(140, 0.1))]


def gust(random, weight):
    """Fan: one push of air."""
    push = air(random, 0.3, (260 / weight, 1100 / weight, 400), 0.7)
    return [
        (-0.07, 0.35 * click(random, 3500, 0.04)),
        (-0.04, 1.3 * push * swell(len(push), 0.2)),
        (0, 0.8 * thump(90, 0.16)),
    ]


def strings(random, weight):
    """Zither, lute: a rake over the strings that strikes from afar."""
    rake = [
        (-0.14 + 0.028 * place, 0.5 * struck(random, "琵琶", 330 / weight * 1.122 ** (2 * place))) for place in range(5)
    ]
    return rake + [(0.02, 0.8 * thump(130, 0.16)), (0.02, 0.8 * whoosh(random, 0.12, (3000, 700), 0.6, 0.1))]


def fling(random, weight):
    """Stone, ring, needle: thrown, whistling, and there."""
    flight = whoosh(random, 0.2, (2600 / weight, 3400 / weight, 2000 / weight), 0.06, 0.8)
    return [
        (-0.24, 0.6 * whoosh(random, 0.05, 1200)),
        (-0.2, 1.0 * flight),
        (0, 1.1 * ring(700 / weight, [(1, 1, 0.05), (1.9, 0.8, 0.04), (3.3, 0.5, 0.03)])),
        (0, 0.8 * click(random, 2200)),
        (0, 0.6 * thump(150 / weight, 0.12)),
    ]


def tap(random, weight):
    """Brush, tablet, sceptre: drawn in the air, then sealed."""
    return [
        (-0.15, 0.5 * whoosh(random, 0.07, (2400, 4200), 0.25)),
        (-0.075, 0.6 * whoosh(random, 0.06, (4200, 2200), 0.25)),
        (0, 1.0 * struck(random, "磬", 980 / weight)),
        (0, 0.7 * thump(170, 0.1)),
    ]


def shoot(random, weight):
    """Bow: a string lets go, an arrow arrives."""
    return [
        (-0.2, 0.9 * ring(150 / weight, [(1, 1, 0.12), (2, 0.7, 0.09), (3, 0.5, 0.06), (5, 0.3, 0.04)], 1.3)),
        (-0.17, 0.5 * whoosh(random, 0.17, (3800, 2600), 0.15, 0.7)),
        (0, 1.1 * ring(600, SHAFT)),
        (0, 0.8 * click(random, 2400)),
    ]


def claw(random, weight):
    """Three tears in flesh."""
    tears = [
        (0.04 * place, (1 - 0.2 * place) * whoosh(random, 0.06, (4500 / weight, 1400 / weight), 0.5, 0.2))
        for place in range(3)
    ]
    return tears + [(0, 0.9 * thump(105 / weight, 0.16))]


def bite(random, weight):
    """Jaws that close."""
    return [
        (-0.05, 0.4 * whoosh(random, 0.06, 700)),
        (0, 1.1 * ring(260 / weight, [(1, 1, 0.05), (2.3, 0.9, 0.04), (4.4, 0.7, 0.025)])),
        (0, 0.9 * click(random, 1800, 0.02)),
        (0.045, 0.5 * grains(random, 0.09, lambda each: click(each, each.uniform(900, 3000), 0.006), 160)),
        (0, 0.8 * thump(90 / weight, 0.16)),
    ]


def bell(random, weight):
    """Bell, bowl, gourd: a charm is rung."""
    return [
        (-0.12, 0.6 * struck(random, "铃", 2200 / weight)),
        (-0.05, 0.5 * struck(random, "铃", 2600 / weight)),
        (0, 0.8 * struck(random, "钵", 520 / weight)[:22000]),
        (0, 0.8 * thump(120, 0.15)),
    ]


def charm(random, weight):
    """Bare hands and a spell: power gathers, then leaves the palm."""
    return [
        (-0.2, 0.6 * whoosh(random, 0.2, (300, 900), 0.25, 0.95)),
        (0, 1.1 * whoosh(random, 0.16, (1800 / weight, 500), 0.7, 0.08)),
        (0, 1.0 * thump(115 / weight, 0.2, 3.5)),
    ]


# weapon: how it strikes, and how heavy it is
WEAPONS = {
    "剑": (cut, 0.9),
    "刀": (cut, 1.15),
    "大刀": (hook, 1.15),
    "长刀": (cut, 1.35),
    "三尖刀": (hook, 0.85),
    "双刀": (twin, 0.85),
    "日月刀": (twin, 1.1),
    "双剑": (twin, 0.75),
    "钩": (twin, 1.3),
    "枪": (thrust, 1.0),
    "尖枪": (thrust, 0.8),
    "长枪": (thrust, 1.25),
    "戟": (hook, 1.0),
    "方天戟": (hook, 1.3),
    "斧": (hook, 1.5),
    "锤": (smash, 1.0),
    "杵": (smash, 0.8),
    "双锏": (smash, 0.65),
    "金鞭": (smash, 0.75),
    "铲": (smash, 0.9),
    "棍": (club, 0.9),
    "棒": (club, 1.2),
    "杖": (club, 1.4),
    "排扒木": (club, 2.0),
    "鞭": (lash, 1.0),
    "钓竿": (lash, 0.8),
    "尾": (lash, 1.3),
    "绫": (silk, 0.8),
    "拂尘": (silk, 1.1),
    "幡": (silk, 1.6),
    "旗": (silk, 1.4),
    "扇": (gust, 1.0),
    "羽扇": (gust, 0.75),
    "翅": (gust, 1.3),
    "琴": (strings, 1.3),
    "琵琶": (strings, 0.9),
    "飞石": (fling, 1.3),
    "环": (fling, 0.8),
    "簪": (fling, 0.65),
    "镖": (fling, 0.9),
    "珠": (fling, 1.05),
    "针": (fling, 0.5),
    "笔": (tap, 0.8),
    "笏": (tap, 1.1),
    "简": (tap, 1.4),
    "如意": (tap, 0.95),
    "镜": (tap, 0.65),
    "弓": (shoot, 1.0),
    "弩": (shoot, 0.7),
    "爪": (claw, 1.0),
    "利爪": (claw, 1.3),
    "牙": (bite, 1.0),
    "巨口": (bite, 1.5),
    "钳": (bite, 0.7),
    "铃": (bell, 1.0),
    "钟": (bell, 1.6),
    "葫芦": (bell, 1.25),
    "符": (charm, 1.0),
    "掌": (charm, 1.3),
    "气": (charm, 0.75),
    "法杖": (charm, 0.9),
}


def blow(random, weapon, heavier):
    strike, weight = WEAPONS[weapon]
    return [(at, soft(sound, 0.0005, 0.01)) for at, sound in strike(random, weight * heavier)]
