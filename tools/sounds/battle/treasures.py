"""Magic weapons. Each is a thing that can be told by its sound: a dog barks, a bell tolls, a pair of scissors closes.

A function gives what happens as (seconds, samples, place): place 0 is where the weapon is let loose, 1 where it strikes.
"""

from battle.acts import glide, swallow
from battle.blows import IRON, blade
from battle.elements import element
from battle.seals import note, seal, struck
from battle.voices import Voice, cry
from matter import RATE, air, click, grains, ring, soft, swell, thump, whoosh


def across(count, seconds, sharp=1.0):
    """Moments and places of things that fly over one after the other, ever faster."""
    return [(seconds * (place / count) ** (1 / sharp), 0.1 + 0.7 * place / count) for place in range(count)]


def toll(random, pitch, times):
    """A great bell."""
    sound, gong = struck(random, "编钟", pitch), struck(random, "大锣", pitch * 0.75)
    sound[: len(gong)] += 0.5 * gong[: len(sound)]
    return [(0.42 * place, sound, 0.2 + 0.5 * place / times) for place in range(times)]


def pearls(random, low, count):
    """Pearls fly over and burst."""
    return [
        (at, ring(low * random.uniform(0.95, 1.9), [(1, 1, 0.22), (1.51, 0.5, 0.12), (3.1, 0.3, 0.06)], 1.15), place)
        for at, place in across(count, 0.9, 1.6)
    ]


def fan(random, name, _):
    return [(0.33 * place, whoosh(random, 0.36, (250, 1500, 300), 0.6, 0.35), 0.1) for place in range(2)] + [
        (0.5, element(random, name, 0.9), 0.6)
    ]


def umbrella(random, pitch, _):
    """Its ribs open faster and faster, then a dome stands over everybody."""
    ribs = [
        (0.5 * (1 - 0.82**place) / 0.95, ring(900 + 60 * place, [(1, 1, 0.04), (2.5, 0.5, 0.02)]), 0.1)
        for place in range(14)
    ]
    return ribs + [(0.52, 1.3 * thump(90, 0.3), 0.4), (0.52, glide((pitch, pitch * 0.98), 0.9, 1.0, 0.02, 11), 0.5)]


def banner(random, pitch, _):
    """A banner in the wind, and the drum under it."""
    flaps = [(0.13 * place, whoosh(random, 0.12, (900, 3200), 0.6, 0.3), 0.1 + 0.08 * place) for place in range(7)]
    return flaps + [(0.26 * place, struck(random, "鼓", pitch), 0.1) for place in range(4)]


def tower(random, pitch, storeys):
    """Storey upon storey comes down, and the whole weight with it."""
    falling = [
        (0.13 * place, struck(random, "编钟", pitch * 2 ** (-place / 4))[: RATE // 2], 0.3 + 0.07 * place)
        for place in range(storeys)
    ]
    end = 0.13 * storeys + 0.08
    return falling + [(end, 1.6 * thump(58, 0.5, 3), 0.75), (end, element(random, "山", 0.6), 0.75)]


def rope(random, pitch, _):
    """It whirls, flies, and tightens."""
    whirl = [
        (
            0.36 * (1 - 0.75**place) * 1.6,
            whoosh(random, 0.1, (pitch, pitch * 2.4, pitch), 0.3, 0.5),
            0.1 + 0.1 * place,
        )
        for place in range(6)
    ]
    creak = [
        (0.62 + 0.07 * place, ring(260 + 45 * place, [(1, 1, 0.05), (2.7, 0.7, 0.04)], 1.2), 0.8) for place in range(6)
    ]
    return whirl + creak + [(1.05, struck(random, "梆子", 900), 0.8)]


def net(random, name, _):
    return [(0, whoosh(random, 0.5, (800, 4500, 1500), 0.9, 0.5), 0.4), (0.35, element(random, name, 0.9), 0.6)]


def music(random, name, tune):
    return [(0, seal(random, name, tune, 0.1), 0.2), (0.35, 0.6 * whoosh(random, 0.6, (3000, 500), 0.7, 0.1), 0.6)]


def dog(random, *_):
    """The hound of heaven: three barks, each nearer to its prey, and a bite."""
    bark = Voice(300, 1.05, 0.75, 0.3)
    barks = [(0.27 * place, cry(random, bark, "hau", 0.17, (0.8, 1.5, 0.7)), 0.1 + 0.3 * place) for place in range(3)]
    return barks + [
        (0.85, 1.2 * ring(240, [(1, 1, 0.05), (2.3, 0.9, 0.04), (4.4, 0.7, 0.03)]), 0.8),
        (0.88, cry(random, Voice(130, 1.1, 1.0, 0.5), "er", 0.5, (1, 1.3, 0.9)), 0.8),
    ]


def eagle(random, *_):
    scream = Voice(1700, 0.45, 0.35, 0.25)
    return [
        (0, cry(random, scream, "ia", 0.55, (0.9, 1.25, 0.75)), 0.1),
        (0.5, whoosh(random, 0.35, (700, 4200), 0.3, 0.95), 0.5),
        (0.85, cry(random, scream, "ia", 0.2, (1.2, 0.9)), 0.8),
        (0.85, whoosh(random, 0.08, (4500, 1200), 0.5, 0.2), 0.8),
    ]


def marten(random, *_):
    """A small thing squeaks out of its bag, grows as big as an elephant, feeds, and comes back small."""
    squeak, trumpet = Voice(950, 0.5, 0.3, 0.2), Voice(330, 1.5, 0.8, 0.2)
    steps = [
        (0.7 + 0.42 * place, (0.5 + 0.12 * place) * thump(110 - 9 * place, 0.3), 0.1 + 0.1 * place)
        for place in range(6)
    ]
    meal = [
        (4.05 + 0.3 * place, ring(230, [(1, 1, 0.06), (2.3, 0.9, 0.05), (4.4, 0.7, 0.03)]), 0.8) for place in range(4)
    ]
    return [
        (0, cry(random, squeak, "i-i-i", 0.4, (1, 1.3)), 0),
        *steps,
        (3.1, cry(random, trumpet, "ia", 0.9, (0.8, 1.5, 1.1)), 0.6),
        *meal,
        (5.4, swallow(random), 0.8),
        (5.9, cry(random, squeak, "i-i", 0.3, (1.1, 0.9)), 0.3),
    ]


def mirror(random, pitch, _):
    """One side kills, the other wakes: two beams that cross."""
    return [
        (0, glide((pitch, pitch * 2.2), 0.7, 1.5), 0),
        (0.2, glide((pitch * 2.2, pitch), 0.7, 1.5), 0.8),
        (0.85, element(random, "光", 0.5), 0.7),
    ]


def needles(random, pitch, count):
    return [
        (at, ring(pitch * random.uniform(0.9, 1.3), [(1, 1, 0.05), (1.6, 0.5, 0.03)]), place)
        for at, place in across(count, 0.8, 2)
    ]


def scissors(random, pitch, _):
    """Two dragons cross their tails: it opens, and it closes."""
    slide = whoosh(random, 0.28, (2200, 5600), 0.12, 0.9)
    snap = 1.2 * blade(random, pitch, 0.4)
    return [
        (0, 0.8 * slide, 0.2),
        (0.3, snap, 0.4),
        (0.62, slide, 0.6),
        (0.93, 1.3 * snap, 0.75),
        (0.93, thump(95, 0.25), 0.75),
    ]


def hoop(random, pitch, _):
    """It spins up, flies, rings on a skull, and comes back."""
    spin = [
        (
            0.6 * (1 - 0.86**place) * 1.1,
            ring(pitch * (1 + 0.02 * place), [(1, 1, 0.09), (2.76, 0.5, 0.06)]),
            0.05 * place,
        )
        for place in range(13)
    ]
    return spin + [
        (0.78, 1.2 * ring(pitch * 0.8, IRON), 0.8),
        (0.78, thump(120, 0.2), 0.8),
        (1.0, 0.5 * whoosh(random, 0.3, (3000, 1200), 0.15), 0.3),
    ]


def stamp(random, pitch, times):
    """A seal as heavy as a mountain: it whistles down."""
    falls = []
    for place in range(times):
        start = 0.75 * place
        falls += [
            (start, glide((pitch * 3, pitch), 0.5, 2.2), 0.4 + 0.3 * place),
            (start + 0.5, 1.7 * thump(52 + 14 * place, 0.6, 3.2), 0.75),
            (start + 0.5, 0.7 * ring(pitch * 0.6, IRON), 0.75),
        ]
    return falls + [(0.75 * times - 0.2, element(random, "山", 0.5), 0.8)]


def sword(random, pitch, cuts):
    """A sword that flies by itself: it hums, circles, and cuts."""
    hum = glide((pitch, pitch * 1.5, pitch * 1.2), 0.6, 0.8, 0.01, 30)
    strokes = []
    for place in range(cuts):
        at = 0.55 + 0.22 * place
        strokes += [
            (at - 0.1, whoosh(random, 0.12, (900, 5600), 0.4, 0.9), 0.7),
            (at, 0.8 * blade(random, pitch * 5, 0.45), 0.7),
        ]
    return [(0, hum, 0.2), *strokes, (0.55 + 0.22 * (cuts - 1), thump(110, 0.2), 0.75)]


def bottle(random, name, _):
    """The cork, then everything goes in or comes out."""
    return [
        (0, ring(480, [(1, 1, 0.06), (2, 0.3, 0.03)], 0.5, 0.02), 0),
        (0.12, glide((380, 900), 0.5, 1.8, 0.05, 13), 0.3),
        (0.3, element(random, name, 1.0), 0.6),
    ]


def colours(random, *_):
    """Five rays sweep over the field, and what they touch is gone."""
    rays = [
        (0.16 * place, glide((pitch, pitch * 2), 0.34, 1.3, 0.02, 17), 0.15 * place + 0.1)
        for place, pitch in enumerate((294, 330, 370, 440, 494))
    ]
    return rays + [(0.9, whoosh(random, 0.5, (5000, 700), 0.5, 0.2), 0.7)]


def breath(random, text, pitch):
    """Two rays from the nose, or yellow air from the mouth."""
    return [
        (0, 1.4 * cry(random, Voice(pitch, 1.25, 0.45, 0.2), text, 0.75, (0.9, 1.2, 0.7)), 0.1),
        (0.3, whoosh(random, 0.8, (500, 2600, 700), 0.25, 0.4), 0.6),
        (0.55, glide((pitch * 4, pitch * 2.6), 0.5, 1.6, 0.05, 9), 0.8),
    ]


def scroll(random, pitch, names):
    """A scroll is unrolled, and names are called."""
    paper = grains(random, 0.5, lambda each: click(each, each.uniform(1500, 5000), 0.007), 170)
    calls = [
        (
            0.55 + 0.2 * place,
            note(random, "编钟", pitch * (1, 1.125, 1.5, 2)[place % 4], 0.4)[: RATE // 2],
            0.2 + 0.2 * place,
        )
        for place in range(names)
    ]
    return [(0, 0.7 * paper, 0), *calls]


def robe(random, name, _):
    return [
        (0, whoosh(random, 0.35, (1400, 4200, 2200), 0.5), 0),
        (0.25, element(random, name, 0.7), 0),
        (0.3, seal(random, "铃", "D6 A5 D6", 0.12), 0),
    ]


def shell(random, pitch, _):
    return [
        (0, ring(pitch, IRON), 0),
        (0.16, ring(pitch * 0.84, IRON), 0.1),
        (0.34, 1.2 * ring(pitch * 0.67, IRON), 0),
        (0.34, 1.2 * thump(75, 0.4), 0),
    ]


def heart(random, pitch, beats):
    """A heart with seven openings beats, and each beat shines."""
    return [
        (0.34 * place + extra, sound, 0)
        for place in range(beats)
        for extra, sound in (
            (0, thump(78, 0.16, 1.6)),
            (0.12, 0.7 * thump(66, 0.16, 1.6)),
            (0.12, struck(random, "磬", pitch * (1 + 0.25 * place))),
        )
    ]


def brush(random, pitch, strokes):
    """Characters written in the air; the last stroke is a sentence."""
    lines = [
        (0.15 * place, whoosh(random, 0.12, ((2200, 4400), (4200, 1900))[place % 2], 0.2), 0.1 + 0.1 * place)
        for place in range(strokes)
    ]
    return lines + [
        (0.15 * strokes + 0.05, struck(random, "磬", pitch), 0.6),
        (0.15 * strokes + 0.05, thump(100, 0.3), 0.6),
    ]


def chariot(random, *_):
    hooves = [
        (0.11 * place, 0.8 * ring((330, 290, 360)[place % 3], [(1, 1, 0.04), (2.4, 0.5, 0.02)]), 0.05 * place)
        for place in range(10)
    ]
    return (
        hooves
        + [(0.3 * place, struck(random, "铃", 2100 + 150 * place), 0.1 * place) for place in range(4)]
        + [(0.1, 0.6 * element(random, "云", 1.1), 0.1)]
    )


def willow(random, pitch, drops):
    """Dew from a willow twig: drops, and a bowl that answers."""
    falling = [
        (0.19 * place, ring(pitch * (1, 1.25, 1.5, 1.875, 2)[place % 5], [(1, 1, 0.16)], 0.7, 0.03), 0.05 * place)
        for place in range(drops)
    ]
    return falling + [(0.3, seal(random, "钵", "D5 - A5", 0.16), 0)]


def pillar(random, pitch, _):
    """Red-hot bronze, and what is tied to it."""
    sizzle = air(random, 1.1, (7000, 4200), 0.5)
    return [
        (0, 1.2 * ring(pitch, IRON), 0.6),
        (0, thump(70, 0.4), 0.6),
        (0.2, sizzle * swell(len(sizzle), 0.08), 0.75),
        (0.3, element(random, "火", 0.9), 0.75),
    ]


def stakes(random, pitch, rings):
    """Three golden rings close around a stake."""
    return (
        [(0, thump(80, 0.3), 0.7)]
        + [(0.18 + 0.2 * place, ring(pitch * 1.19**place, IRON), 0.75) for place in range(rings)]
        + [(0.18 + 0.2 * rings, struck(random, "梆子", 1200), 0.75)]
    )


def lashes(random, pitch, times):
    """A whip or a mace that knows whom it may hit."""
    return [
        (0.3 * place + extra, sound, 0.7)
        for place in range(times)
        for extra, sound in (
            (0, whoosh(random, 0.2, (300, 5200), 0.3, 0.96)),
            (0.2, 1.5 * click(random, 3600, 0.035, 1.7)),
            (0.2, ring(pitch, IRON)),
            (0.2, thump(85, 0.3)),
        )
    ]


def dragons(random, pitch, count):
    """One after the other they wake, and the fire is theirs."""
    wake = [
        (
            0.1 * place,
            glide((pitch * 1.06**place, pitch * 1.5 * 1.06**place), 0.3, 0.7, 0.04, 25),
            0.1 + 0.08 * place,
        )
        for place in range(count)
    ]
    return wake + [(0.1 * count, element(random, "火", 1.1), 0.7), (0.1 * count, thump(70, 0.5), 0.7)]


def head(random, pitch, _):
    """It leaves its shoulders, laughs, and flies."""
    laugh = Voice(pitch, 0.95, 0.3, 0.3)
    return [
        (0, whoosh(random, 0.25, (500, 3000), 0.2), 0),
        (0.2, cry(random, laugh, "he-he-he-he", 0.7, (1.2, 0.9)), 0.4),
        (0.7, element(random, "鬼", 0.7), 0.8),
    ]


def nails(random, pitch, count):
    return [
        (0.27 * place + extra, sound, where)
        for place in range(count)
        for extra, sound, where in (
            (0, whoosh(random, 0.16, (3600, 5200), 0.08, 0.95), 0.3),
            (0.16, ring(pitch * (1 + 0.1 * place), IRON[:3]), 0.8),
            (0.16, thump(150, 0.1), 0.8),
        )
    ]


def spindle(random, name, pitch):
    """A pearl of old power turns, and what surrounds its owner breaks loose."""
    return [
        (0, glide((pitch, pitch * 4), 0.6, 1.0, 0.08, 15), 0),
        (0.55, 1.4 * thump(60, 0.5, 3), 0.5),
        (0.55, element(random, name, 0.9), 0.6),
    ]


def vessel(random, pitch, _):
    """The golden dipper turns, and all that shines runs into it."""
    turning = [
        (0.11 * place, ring(pitch * 0.94**place, [(1, 1, 0.25), (2.71, 0.5, 0.12)]), 0.8 - 0.07 * place)
        for place in range(10)
    ]
    return turning + [(0.3, whoosh(random, 0.9, (5000, 300), 0.35, 0.8), 0.6)]


TREASURES = {
    "伏羲八卦盘": (vessel, 660, 0),
    "七香车": (chariot, 0, 0),
    "风雷黄金棍": (lashes, 420, 2),
    "金眼神莺": (eagle, 0, 0),
    "黄金玲珑塔": (tower, 880, 7),
    "九尾迷魂帕": (robe, "影", 0),
    "谗言金笔": (brush, 830, 5),
    "蔽日玉笏": (brush, 590, 3),
    "七窍玲珑心": (heart, 784, 4),
    "捆仙绳": (rope, 700, 0),
    "白旄黄钺": (banner, 130, 0),
    "炮烙铜柱": (pillar, 210, 0),
    "开天珠": (pearls, 900, 3),
    "三朝玉笏": (brush, 440, 3),
    "哮天犬": (dog, 0, 0),
    "雌雄双鞭": (lashes, 520, 2),
    "攒心钉": (nails, 1500, 3),
    "崩山神石": (stamp, 190, 1),
    "五火神焰扇": (fan, "火", 0),
    "五光石": (pearls, 620, 5),
    "遁龙桩": (stakes, 520, 3),
    "吴钩剑": (sword, 330, 2),
    "乾坤圈": (hoop, 1250, 0),
    "定海珠": (pearls, 1150, 24),
    "混元金斗": (vessel, 1046, 0),
    "金蛟剪": (scissors, 1500, 0),
    "碧霞凤簪": (nails, 2300, 2),
    "打神鞭": (lashes, 300, 1),
    "降魔杵": (stamp, 330, 1),
    "雾露乾坤网": (net, "水", 0),
    "青云剑": (sword, 260, 3),
    "混元伞": (umbrella, 196, 0),
    "碧玉琵琶": (music, "琵琶", "D4 A4 D5 F#5 - A5 D5"),
    "花狐貂": (marten, 0, 0),
    "番天印": (stamp, 260, 1),
    "阴阳镜": (mirror, 440, 0),
    "太阳神针": (needles, 3400, 49),
    "五彩雉翎": (needles, 2100, 5),
    "玉石琵琶": (music, "琵琶", "E5 B4 E5 A5 B5"),
    "五色神光": (colours, 0, 0),
    "聚风袋": (bottle, "风", 0),
    "日月珠": (pearls, 740, 2),
    "四象塔": (tower, 660, 4),
    "混元锤": (stamp, 390, 2),
    "形天印": (stamp, 230, 1),
    "哼字神光": (breath, "hen", 120),
    "哈字神光": (breath, "ha", 150),
    "清净琉璃瓶": (willow, 784, 7),
    "九龙神火罩": (dragons, 130, 9),
    "摘星玉玺": (stamp, 440, 1),
    "飞头咒印": (head, 330, 0),
    "缚妖索": (rope, 950, 0),
    "莫邪宝剑": (sword, 440, 1),
    "神光法眼": (mirror, 620, 0),
    "混天绫": (net, "火", 0),
    "九龙金砖": (stamp, 520, 2),
    "缚龙索": (rope, 480, 0),
    "九曲黄河图": (scroll, 220, 4),
    "杏黄旗": (banner, 196, 0),
    "四海瓶": (bottle, "水", 0),
    "落魂钟": (toll, 262, 3),
    "紫绶仙衣": (robe, "星", 0),
    "玄龟宝甲": (shell, 330, 0),
    "龙虎如意": (hoop, 620, 0),
    "乌云宝幡": (banner, 98, 0),
    "瘟癀伞": (umbrella, 147, 0),
    "瘟疫钟": (toll, 185, 2),
    "紫金铃": (toll, 1046, 4),
    "玉净瓶": (willow, 1046, 5),
    "太乙拂尘": (net, "云", 0),
    "封神榜": (scroll, 440, 5),
    "鸾飞剑": (sword, 590, 2),
    "水火锋": (scissors, 2100, 0),
    "轩辕神剑": (sword, 196, 2),
    "破阵战旗": (banner, 165, 0),
    "摄魂幡": (head, 240, 0),
    "上古妖丹": (spindle, "雷", 110),
}


def treasure(random, name):
    """What happens, and the moment at which it strikes."""
    thing, one, two = TREASURES[name]
    events = [(at, soft(sound, 0.001, 0.02), place) for at, sound, place in thing(random, one, two)]
    return events, max(at for at, _, _ in events)
