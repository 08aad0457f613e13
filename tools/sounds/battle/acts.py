"""What skills do to those whom they meet, as the rules of the skill table say it: whom, how often, and what follows.

Blows go over to the other side, help stays on one's own. Each effect has a sound of its own whoever causes it, so that a
player who has learned the sound of a heal knows every heal.
"""

import collections

import numpy as np

from battle.elements import element
from battle.seals import seal, struck
from loudness import evened
from matter import RATE, air, grains, held, path, ring, soft, swell, thump, whoosh

EFFECT = -20  # how loud

ENEMY, ALLY, SELF = range(3)
DAMAGE, DRAIN, HEAL, ATTRIBUTE, STATE, WOUND, RAGE, CLEANSE = range(1, 9)

# How often it strikes, by the way in which it chooses its targets, and how quickly one after the other.
STROKES = {
    0: (1, 0),
    1: (1, 0),
    2: (3, 0.11),
    3: (1, 0),
    4: (3, 0.11),
    5: (6, 0.075),
    6: (1, 0),
    7: (2, 0.17),
    8: (3, 0.17),
}


def glide(pitches, seconds, slope=1.5, shake=0.0, rate=7.0):
    length = int(seconds * RATE)
    wave = 1 + shake * np.sin(2 * np.pi * rate * np.arange(length) / RATE)
    return held(path(pitches, length) * wave, lambda frequency, _: (frequency / min(pitches)) ** -slope, 12) * swell(
        length, 0.3, 0.7
    )


def heal(random):
    return seal(random, "钵", "D5 F#5 A5", 0.1)


def strengthen(random):
    return seal(random, "鼓", "D3 A3 D4", 0.07)


def weaken(random):
    return seal(random, "鼓", "D4 A3 D3", 0.09)


def shield(random):
    plate, weight = struck(random, "甲片", 330), thump(95, 0.2)
    weight[: len(plate)] += plate[: len(weight)]
    return weight


def unshield(random):
    return grains(random, 0.28, lambda each: struck(each, "甲片", each.uniform(500, 900))[:3000], 40, 0.8)


def hasten(random):
    return seal(random, "木鱼", "A4 B4 D5 E5 F#5", 0.04)


def slow(random):
    return seal(random, "木鱼", "F#5 E5 D5 - B4 - - A4", 0.045)


def charm(random):
    return glide((700, 1250, 900, 1500), 0.4, 2.5, 0.03, 9)


def paralyse(random):
    length = int(0.3 * RATE)
    buzz = held(path((105, 120), length), lambda frequency, _: (frequency / 100) ** -0.2, 60)
    return buzz * (random.random(length // 900 + 1).repeat(900)[:length] > 0.35) * swell(length, 0.2, 0.5)


def confuse(random):
    return glide((520, 760, 430, 690), 0.42, 1.2, 0.09, 6)


def stun(random):
    return (
        sum(
            np.pad(struck(random, "小锣", pitch)[:18000], (at, 6000 - at))
            for pitch, at in ((1320, 0), (1245, 3000), (1320, 6000))
        )
        / 2
    )


def lock(random):
    chain = grains(random, 0.16, lambda each: ring(each.uniform(1700, 2900), [(1, 1, 0.04), (1.7, 0.7, 0.03)]), 110)
    return np.concatenate([chain, struck(random, "甲片", 520)[:5000]])


def freeze(random):
    return np.concatenate([whoosh(random, 0.12, (700, 5000), 0.2, 0.95), struck(random, "梆子", 1900)])


def blind(random):
    burst = air(random, 0.34, (7000, 350), 0.5)
    return burst * swell(len(burst), 0.06, 1.2)


def chatter(random):
    return grains(random, 0.36, lambda each: glide((each.uniform(500, 900), each.uniform(500, 900)), 0.035), 32)


def vanish(random):
    return whoosh(random, 0.36, (900, 3200, 9000), 0.18, 0.3)


def swallow(random):
    return np.concatenate([glide((240, 640), 0.14, 2), glide((620, 170), 0.2, 2)])


def aim(random):
    return seal(random, "磬", "A5 - E6", 0.06)


def revive(random):
    return element(random, "光", 0.5)


def bounce(random):
    return glide((300, 520, 390, 480, 430), 0.3, 0.8, 0.05, 24)


STATES = {
    1: charm,
    2: paralyse,
    3: confuse,
    4: stun,
    5: confuse,
    6: lock,
    7: bounce,
    8: freeze,
    11: lock,
    12: shield,
    15: chatter,
    16: chatter,
    17: charm,
    18: swallow,
    21: slow,
    23: blind,
    24: lock,
    25: unshield,
    26: aim,
    27: swallow,
    28: vanish,
    29: vanish,
    31: swallow,
    32: lock,
    34: shield,
    35: shield,
    42: revive,
}
WOUNDS = {9: "冰", 19: "毒", 22: "火"}


def calm(random):
    return seal(random, "磬", "A5 D6", 0.09) * 0.8


def scatter(random):
    return whoosh(random, 0.3, (2500, 600), 0.9, 0.1)


def inflame(random):
    return seal(random, "鼓", "E3 E3 - A3 A3", 0.06)


def deflate(random):
    return glide((420, 110), 0.34, 0.9)


Effect = collections.namedtuple("Effect", "kind subtype strength times rises")


def read(rules):
    """What can be heard of the rules of a skill: (whom, in which way, effects). Strength has three steps, so that a
    sound stays the same when the game is balanced anew."""
    heard = []
    for act in rules:
        effects = []
        for effect in act["effect"]:
            value = effect["value"] or [0]
            times = int(value[-1]) if effect["id"] == DAMAGE and len(value) > 1 and value[-1] < 10 else 1
            effects.append(
                Effect(effect["id"], effect["type"], min(2, int(value[0] * times // 110)), times, value[0] >= 0)
            )
        heard.append((act["target_type"], act["target_way"], tuple(effects)))
    return tuple(heard)


def consequence(random, whom, effect):
    """The sound of an effect that is no blow."""
    if effect.kind == HEAL:
        return heal(random)
    if effect.kind == ATTRIBUTE:
        better, worse = (
            (strengthen, weaken)
            if effect.subtype <= 3
            else (shield, unshield)
            if effect.subtype <= 6
            else (hasten, slow)
        )
        return (better if effect.rises else worse)(random)
    if effect.kind == STATE:
        return STATES[effect.subtype](random)
    if effect.kind == WOUND:
        return element(random, WOUNDS[effect.subtype], 0.32)
    if effect.kind == RAGE:
        return (inflame if effect.rises else deflate)(random)
    return (scatter if whom == ENEMY else calm)(random)


def play(scene, at, fighter, random, heard, spread=1.0):
    """Adds what the acts of a skill do, and gives the moment at which they are done."""
    for whom, way, effects in heard:
        there = 0.75 if whom == ENEMY else 0.0
        for effect in effects:
            if effect.kind not in (DAMAGE, DRAIN):
                scene.add(at, evened(soft(consequence(random, whom, effect)), EFFECT), 1, there)
                at += 0.2 * spread
                continue
            count, gap = (effect.times, 0.16) if effect.times > 1 else STROKES[way]
            power = 0.8 + 0.2 * effect.strength
            for stroke in range(count):
                last = stroke == count - 1
                fighter.hit(
                    scene,
                    at,
                    random,
                    power if last else 0.7 * power,
                    there + 0.12 * (stroke - (count - 1) / 2),
                    effect.subtype,
                    last,
                )
                at += 0.12 * spread if last else gap * spread
            if effect.kind == DRAIN:
                scene.add(at, evened(swallow(random), EFFECT), 1, 0.3)
        at += 0.04 * spread
    return at
