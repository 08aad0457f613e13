"""What surrounds a fighter: fire, water, shadow. Each is a texture of its own, recognised in a tenth of a second."""

import numpy as np

from matter import RATE, air, click, clock, grains, held, path, ring, swell


def drop(random, low=500, high=1600):
    pitch = random.uniform(low, high)
    return ring(pitch, [(1, 1, 0.05)], 0.6, 0.02)


def shard(random, low, high, seconds=0.15):
    return ring(random.uniform(low, high), [(1, 1, seconds), (1.47, 0.5, seconds * 0.7), (2.32, 0.3, seconds * 0.4)])


def stone(random, low=140, high=500):
    return ring(random.uniform(low, high), [(1, 1, 0.06), (1.7, 0.8, 0.04), (2.9, 0.5, 0.03)], 1.2)


def flutter(length, hertz, depth=0.8):
    return 1 - depth * (0.5 + 0.5 * np.sin(2 * np.pi * hertz * np.arange(length) / RATE))


def fire(random, seconds):
    crackle = grains(random, seconds, lambda each: click(each, each.uniform(1500, 6000), 0.004), 90, 0.6)
    roar = air(random, seconds, (300, 700, 350), 0.7)
    return 0.8 * crackle + 0.8 * roar * swell(len(roar), 0.25, 0.8)


def water(random, seconds):
    splash = air(random, seconds, (2500, 900), 0.9)
    drops = grains(random, seconds, drop, 70, 0.5)
    return 0.8 * drops + 0.55 * splash * swell(len(splash), 0.12, 1.2)


def wind(random, seconds):
    gust = air(random, seconds, (500, 1500, 900, 1700, 600), 0.22)
    return gust * swell(len(gust), 0.4, 0.8)


def thunder(random, seconds):
    roll = air(random, seconds, (400, 140, 90), 0.8, 2048)
    roll *= swell(len(roll), 0.06, 1.1) * flutter(len(roll), 11, 0.6)
    crack = click(random, 2800, min(seconds, 0.07), 1.6)
    roll[: len(crack)] += 1.2 * crack[: len(roll)]
    return roll


def mountain(random, seconds):
    rumble = air(random, seconds, (160, 110), 0.6, 2048)
    return 0.9 * grains(random, seconds, stone, 45, 0.8) + 0.6 * rumble * swell(len(rumble), 0.15)


def wood(random, seconds):
    leaves = grains(random, seconds, lambda each: air(each, 0.012, each.uniform(3000, 7000), 0.5, 256), 120, 0.3)
    creak = grains(
        random, seconds, lambda each: ring(each.uniform(420, 640), [(1, 1, 0.03), (2.6, 0.6, 0.02)]), 40, 0.4
    )
    return 0.5 * leaves + 0.7 * creak


def star(random, seconds):
    sparks = np.zeros(int(seconds * RATE))
    for place in np.linspace(0, 0.85, max(4, int(seconds * 22))):
        one = shard(random, 4200 * (1 - 0.5 * place), 4600 * (1 - 0.5 * place), 0.12) * (1 - place)
        start = int(place * len(sparks))
        one = one[: len(sparks) - start]
        sparks[start : start + len(one)] += one
    return sparks / np.abs(sparks).max()


def dragon(random, seconds):
    length = int(seconds * RATE)
    pitch = path((70, 105, 62), length)
    growl = held(
        pitch, lambda frequency, _: (frequency / 100) ** -0.9 * (1 + 2 * np.exp(-3 * np.log2(frequency / 420) ** 2)), 40
    )
    return growl * flutter(length, 27, 0.7) * swell(length, 0.3, 0.8) + 0.25 * air(random, seconds, 600, 0.8)


def cloud(random, seconds):
    pad = np.zeros(int(seconds * RATE))
    for pitch in (587, 784, 880, 1175):
        pad += np.sin(2 * np.pi * pitch * clock(seconds)[: len(pad)] + random.uniform(0, 6))
    return pad / 4 * swell(len(pad), 0.35, 1) + 0.25 * air(random, seconds, 5000, 0.6) * swell(len(pad), 0.5)


def shadow(random, seconds):
    """Runs backwards: it swells, and is gone."""
    whisper = air(random, seconds, (900, 2600), 0.35)
    length = len(whisper)
    tone = held(path((196, 185), length), lambda frequency, _: (frequency / 196) ** -1.1, 12)
    return (0.7 * whisper * flutter(length, 17, 0.8) + 0.6 * tone) * np.linspace(0, 1, length) ** 2.5


def metal(random, seconds):
    scrape = air(random, seconds, (3200, 5200), 0.12)
    return 0.5 * scrape * swell(len(scrape), 0.1, 1.2) + 0.7 * grains(
        random, seconds, lambda each: shard(each, 1900, 3300, 0.1), 14, 1
    )


def jade(random, seconds):
    return grains(
        random,
        seconds,
        lambda each: ring(each.choice([1175, 1319, 1568, 1760, 2093]), [(1, 1, 0.2), (2.32, 0.4, 0.1)]),
        16,
        0.8,
    )


def ice(random, seconds):
    cracks = grains(random, seconds, lambda each: click(each, each.uniform(4000, 9000), 0.006), 35, 1)
    return 0.6 * cracks + 0.6 * grains(random, seconds, lambda each: shard(each, 2600, 5200, 0.08), 26, 0.8)


def poison(random, seconds):
    hiss = air(random, seconds, (5200, 6800), 0.25)
    return 0.8 * grains(random, seconds, lambda each: drop(each, 160, 420), 38, 0.2) + 0.3 * hiss * swell(
        len(hiss), 0.3
    )


def sand(random, seconds):
    return grains(random, seconds, lambda each: click(each, each.uniform(2500, 9000), 0.003), 420, 0.3) * swell(
        int(seconds * RATE), 0.3, 0.8
    )


def ghost(random, seconds):
    length = int(seconds * RATE)
    place = np.arange(length) / RATE
    wail = np.sin(
        2 * np.pi * np.cumsum(path((760, 1020, 520), length) * (1 + 0.03 * np.sin(2 * np.pi * 7 * place))) / RATE
    )
    return (0.6 * wail + 0.4 * air(random, seconds, (800, 1100, 500), 0.2)) * swell(length, 0.4)


def light(random, seconds):
    length = int(seconds * RATE)
    rising = sum(
        np.sin(2 * np.pi * np.cumsum(path((pitch, pitch * 1.5), length)) / RATE) for pitch in (1200, 1507, 1810)
    )
    return rising / 3 * flutter(length, 31, 0.6) * swell(length, 0.6, 0.9)


ELEMENTS = {
    "火": fire,
    "水": water,
    "风": wind,
    "雷": thunder,
    "山": mountain,
    "木": wood,
    "星": star,
    "龙": dragon,
    "云": cloud,
    "影": shadow,
    "金": metal,
    "玉": jade,
    "冰": ice,
    "毒": poison,
    "沙": sand,
    "鬼": ghost,
    "光": light,
}


def element(random, name, seconds):
    sound = ELEMENTS[name](random, seconds)
    return sound / (np.abs(sound).max() + 1e-9)
