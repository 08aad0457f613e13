"""The homeland. Work is heard as it is done: in the fields a hoe and a zither, with the beasts a hammer and a bell, in
the mine a pickaxe and a stone that rings. What one does to a neighbour is what one does at home, but the other way."""

import functools

import numpy as np

from battle.acts import glide
from battle.elements import drop, element, stone
from battle.voices import Voice, syllable
from instruments import BELL, ZITHER, Evened, speech
from loudness import evened
from matter import RATE, air, click, grains, held, path, ring, soft, swell, thump
from recipes import SOUND, notes, recipe

HOMELAND = SOUND + "homeland/"
LOUD, LOUDEST = -22, 0.5  # what has come of it is told meanwhile
SPOKEN = -17
IRON = ((1, 1, 0.09), (1.83, 0.8, 0.07), (2.92, 0.6, 0.05))
PLANK = ((1, 1, 0.07), (2.57, 0.5, 0.04), (4.3, 0.2, 0.02))
COLLAR = ((1, 1, 0.7), (2, 0.5, 0.4), (2.74, 0.3, 0.25))  # a small bell
CHIME = ((1, 1, 0.6), (2.32, 0.7, 0.35), (3.9, 0.4, 0.2))  # a stone that rings


def layers(*parts):
    """(seconds, samples, loudness), put over one another."""
    sound = np.zeros(max(int(at * RATE) + len(samples) for at, samples, _ in parts))
    for at, samples, gain in parts:
        start = int(at * RATE)
        sound[start : start + len(samples)] += gain * samples
    return sound


# One stroke of each kind of work


def hoe(random):
    crumbs = grains(random, 0.09, lambda each: click(each, each.uniform(700, 2600), 0.006), 200, 1)
    return layers((0, thump(120, 0.1), 0.9), (0, ring(1150, IRON), 0.25), (0.01, crumbs, 0.6))


def hammer(random):
    return layers((0, ring(random.uniform(460, 520), PLANK), 1), (0, click(random, 2400, 0.01), 0.5))


def pickaxe(random):
    chips = grains(random, 0.1, lambda each: stone(each, 600, 1600), 60, 1)
    return layers((0, ring(random.uniform(1950, 2150), IRON), 0.6), (0, click(random, 3500), 0.6), (0.02, chips, 0.5))


def pull(random):
    """Grass gives way, and its root."""
    tear = air(random, 0.1, (1700, 4600), 0.5, 256)
    tear *= np.linspace(0.4, 1, len(tear))
    return layers((0, tear, 0.7), (0.09, ring(240, [(1, 1, 0.05), (2.2, 0.5, 0.03)], 0.7), 1))


def rake(random):
    scrape = air(random, 0.2, (1500, 2600), 0.35)
    teeth = 0.5 + 0.5 * np.sin(2 * np.pi * 46 * np.arange(len(scrape)) / RATE)
    return scrape * teeth * swell(len(scrape), 0.3, 0.8)


def chirp(random):
    """A cricket."""
    pulse = ring(random.uniform(3700, 3900), [(1, 1, 0.03)])
    return layers(*((0.022 * place, pulse, 0.6 + 0.13 * place) for place in range(4)))


def fly(random, *pitches):
    length = int(0.24 * RATE)
    buzz = held(path(pitches or (310, 360, 300, 340), length), lambda frequency, _: (frequency / 200) ** -1, 20)
    return buzz * swell(length, 0.3, 0.5)


def escape(random):
    """It is gone over the fence."""
    buzz = fly(random, 330, 400, 640)
    return buzz * np.linspace(1, 0.4, len(buzz))


def snap(random):
    """A hand that closes."""
    return layers((0, click(random, 1500, 0.025, 1.2), 1.2), (0, thump(170, 0.08), 0.8))


def uncork(random):
    return ring(420, [(1, 1, 0.07), (2, 0.4, 0.04)], 0.5, 0.012)


def leaves(random, seconds):
    return grains(random, seconds, lambda each: air(each, 0.014, each.uniform(1500, 4000), 0.5, 256), 130, 0.8)


def bundle(random):
    """Something leafy is thrown over the fence."""
    flight = air(random, 0.16, (1500, 500), 0.5, 512)
    flight *= swell(len(flight), 0.1, 0.7)
    return layers((0, flight, 0.7), (0.15, leaves(random, 0.2), 0.9), (0.15, thump(140, 0.12), 0.8))


def lap(random):
    return drop(random, 520, 800)


def munch(random):
    return grains(random, 0.1, lambda each: click(each, each.uniform(800, 2800), 0.008), 180, 0.3)


def strew(random):
    """A handful on the ground."""
    dust = grains(random, 0.16, lambda each: click(each, each.uniform(1200, 3600), 0.005), 170, 0.6)
    return layers((0, dust, 0.8), (0, ring(330, [(1, 1, 0.04)]), 0.4))


def seeds(random):
    return layers((0, strew(random), 0.6), (0.05, thump(150, 0.07), 0.6))


def gather(random):
    """An armful of leaves."""
    return leaves(random, 0.24) * np.linspace(0.5, 1, int(0.24 * RATE))


def hoof(random):
    return ring(random.uniform(280, 380), [(1, 1, 0.045), (2.4, 0.6, 0.025)])


def pour(random):
    return element(random, "水", 0.75)


def coo(random):
    """A young beast that is content."""
    return glide((480, 610, 540), 0.26, 2.4, 0.02, 6)


def bark(random):
    return syllable(random, Voice(330, 1.05, 0.5, 0.25), "wa", 0.15, (0.9, 1.25, 0.7))


def growl(random):
    return syllable(random, Voice(150, 1.25, 0.9, 0.3), "wo", 0.42, (0.9, 1.3, 1.1, 0.7))


def creak(random):
    length = int(0.22 * RATE)
    pitch = path((62, 95, 70), length)
    return held(pitch, lambda frequency, _: 1 / (1 + ((frequency - 900) / 500) ** 2), 50) * swell(length, 0.25, 0.5)


def gate(random):
    return layers((0, creak(random), 1), (0.2, hammer(random), 0.9), (0.27, hammer(random), 0.5))


def tumble(random):
    return grains(random, 0.8, lambda each: stone(each, 260, 1100), 40, 0.5)


def laugh(random):
    return layers(*((0.09 * place, glide((620 + 90 * place, 480), 0.07, 2), 1 - 0.15 * place) for place in range(3)))


def seal(random):
    """On a contract."""
    return layers((0, hammer(random), 0.8), (0, thump(110, 0.1), 0.9))


STROKES = {
    each.__name__: each
    for each in (hoe, hammer, pickaxe, pull, rake, chirp, fly, escape, snap, uncork, bundle, lap, munch, strew, seeds)
    + (gather, hoof, pour, coo, bark, growl, creak, gate, tumble)
}

# number: strokes, seconds for each, and the notes that follow them. 12 and 23 also sound together with whatever was done
# well there, and 9 whether one gets something out of a mine or not.
WORK = {
    # the fields
    1: ("hoe hoe hoe", 0.19, ZITHER, "D5 G5"),  # a new one
    2: ("hoe hoe", 0.19, ZITHER, "D5 G5 A5 B5 D6"),  # a better one
    3: ("pull pull pull", 0.17, None, ""),
    4: ("chirp chirp snap", 0.13, None, ""),
    5: ("pour", 0, None, ""),
    6: ("strew strew strew", 0.2, None, ""),
    7: ("bundle", 0, None, ""),
    8: ("uncork chirp chirp chirp", 0.13, None, ""),
    10: ("bark bark", 0.2, None, ""),  # a thief is caught
    11: ("seeds seeds seeds", 0.17, ZITHER, "G4"),
    12: ("gather", 0.16, ZITHER, "G4+D5 G5"),
    # the beasts
    13: ("hammer hammer hammer", 0.16, COLLAR, "E5 B5"),
    14: ("hammer hammer", 0.16, COLLAR, "E5 G5 B5 D6 E6"),
    15: ("rake rake rake", 0.21, None, ""),
    16: ("fly fly snap", 0.19, None, ""),
    17: ("lap lap lap lap lap lap", 0.1, None, ""),
    18: ("munch munch munch munch", 0.16, None, ""),
    19: ("bundle munch", 0.38, None, ""),
    20: ("uncork escape escape", 0.17, None, ""),
    21: ("growl", 0, None, ""),
    22: ("creak hoof hoof hoof hoof hoof hoof", 0.08, COLLAR, "G6"),
    23: ("coo", 0.2, COLLAR, "D6 G6"),
    # the mine
    9: ("tumble", 0, None, ""),
    24: ("pickaxe pickaxe pickaxe", 0.2, CHIME, "B4 D5"),
    25: ("pickaxe pickaxe", 0.2, CHIME, "B4 D5 E5 A5 B5"),
    # a worker is hired; somebody, or what grew there, has gone
    44: ("gate", 0, None, ""),
}


def work(number, strokes, gap, instrument, tune):
    random, sound = np.random.default_rng(number), Evened(LOUD)
    kinds = [STROKES[name] for name in strokes.split()]
    for place, kind in enumerate(kinds):
        sound.add(place * gap, evened(soft(kind(random), 0.0005), LOUD, highest=0.7))
    return notes(tune, instrument, 0.08, sound, len(kinds) * gap, 0.22)


for number, row in WORK.items():
    recipe(f"{HOMELAND}farm_{number}.ogg", LOUDEST)(functools.partial(work, number, *row))


@recipe(HOMELAND + "farm_37.ogg", LOUDEST)
def _():  # the whole homeland is improved
    sound = notes("G4 B4 D5 G5 B5 D6", ZITHER, 0.08, Evened(-19), loudness=0.5)
    return notes("D5+G5 B5+D6", BELL[:4], 0.2, sound, 0.5, 0.5)


def speakers(number, loudest, make, *how):
    """The player speaks himself, as a man or a woman."""
    for who, speaker in (("m", "cmn-latn-pinyin"), ("f", "cmn-latn-pinyin+f2")):
        recipe(f"{HOMELAND}farm_{number}{who}.ogg", loudest)(functools.partial(make, *how, speaker))


# What he says to those who work in his mine, and what he does before
ADDRESSES = {
    26: (pour, 0.35, "喝口热茶吧！"),
    27: (pickaxe, 0.25, "手脚快一点！"),
    28: (laugh, 0.35, "给你讲个笑话！"),
    29: (seal, 0.25, "再多忙一会儿吧！"),
}


def address(gesture, at, words, speaker):
    stroke = soft(gesture(np.random.default_rng(1))[: RATE // 2], 0.0005, 0.1)
    sound = Evened(SPOKEN).add(0, evened(stroke, SPOKEN - 8, highest=0.3))
    return sound.add(at, evened(speech(words, 210, speaker), SPOKEN))


for number, row in ADDRESSES.items():
    speakers(number, 0.7, address, *row)

# A friend's mine: taken from him or from his master, or not.
CATCHES = {
    40: ("抓到了！", "D4 A4 D5"),
    41: ("抢过来了！", "D4 F#4 A4 D5"),
    42: ("没抓到。", "A4 F4 D4"),
    43: ("没抢到。", "A4 E4 C4"),
}


def catch(words, tune, speaker):
    return notes(tune, ZITHER, 0.1, loudness=0.5).add(0.35, speech(words, 210, speaker))


for number, row in CATCHES.items():
    speakers(number, 0.5, catch, *row)
