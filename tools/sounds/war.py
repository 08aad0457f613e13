"""The field of the sect war, and the island. Who walks there sees neither the ground nor the others: a step tells
what he stands on, a cue what has come near. Stone answers, open ground rustles, an eye hums; people blow, points ring,
things are plucked, and the banner of souls wails."""

import functools

import numpy as np

from battle.seals import seal
from instruments import BOWL, DRUM, WOOD, ZITHER, Evened, rustle, struck
from matter import RATE, air, path, ring, soft, swell, thump
from places import MUSIC, music
from recipes import SOUND, notes, recipe

WAR = SOUND + "WanXian/"
STEP = -29  # as loud as a gesture
LOUDEST = 0.6

# The first step is heard at each slide, the others in turn when he walks on. (how high, seconds from heel to toe)
GAIT = ((1, 0.07), (0.93, 0.075), (1.05, 0.065), (0.96, 0.07), (1.03, 0.08))


def stone(random, height):
    """A sole on a terrace, whose walls answer."""
    answer = air(random, 0.18, (2600 * height, 1300 * height), 0.5, 256)
    answer *= np.exp(-5 * np.linspace(0, 1, len(answer)))
    tock = ring(490 * height, [(1, 1, 0.06), (2.3, 0.9, 0.045), (4.1, 0.5, 0.03)], 1.05)
    answer[: len(tock)] += 1.5 * tock
    return answer


def earth(random, height):
    """Grass and sand that give way."""
    sand = air(random, 0.085, (900 * height, 2300 * height), 0.8, 256)
    sand *= np.linspace(1, 0, len(sand)) ** 1.4
    weight = thump(105 * height, 0.07, 1.6)[: len(sand)]
    sand[: len(weight)] += 0.5 * weight
    return sand


def step(ground, number):
    random, (height, gap) = np.random.default_rng(number), GAIT[number - 1]
    sound = Evened(STEP).add(0, soft(ground(random, height), 0.0005))
    return sound.add(gap, soft(ground(random, 1.12 * height), 0.001), 0.45)


for number in range(1, len(GAIT) + 1):
    recipe(f"{WAR}FaTai/step_{number}.ogg", LOUDEST)(functools.partial(step, stone, number))
    recipe(f"{WAR}XianZhen/step_{number}.ogg", LOUDEST)(functools.partial(step, earth, number))


@recipe(WAR + "ZhenYan/step_1.ogg", LOUDEST)
def _():
    sound = step(stone, 1)
    sound.wanted = -25
    return notes("D4+A4 - D5", BOWL, 0.05, sound, 0.02, 0.8)


def found(instrument, tune, beat, loud):
    return Evened(loud).add(0, seal(np.random.default_rng(1), instrument, tune, beat))


# What has come near. Of several things only the weightiest is told: it has more notes, and stands out more.
recipe(WAR + "FindPlayer.ogg", LOUDEST)(functools.partial(found, "箫", "E4 A4", 0.1, -24))
recipe(WAR + "FindScore.ogg", LOUDEST)(functools.partial(found, "铃", "E5 A5 E5 A5", 0.07, -22))
recipe(WAR + "FindItem.ogg", LOUDEST)(functools.partial(found, "琵琶", "A4 C5 D5 E5 A5", 0.06, -20))

recipe(WAR + "WanXian.ogg", 0.6, stereo=True)(functools.partial(music, *MUSIC["WanXian.ogg"]))


@recipe(WAR + "Longpress.mp3", LOUDEST)
def _():  # bamboo slips are unrolled
    return notes("E5 D5 C5 A4 - E5", WOOD, 0.04, Evened(-26).add(0, rustle(0.3, 900, 4200)[600:], 0.5))


# The banner of souls. Whoever it has marked dies unless he passes the mark on.


def wail(pitches, seconds):
    """A flute that can't hold its note."""
    length = int(seconds * RATE)
    shake = 1 + 0.02 * np.sin(2 * np.pi * 5 * np.arange(length) / RATE)
    turns = 2 * np.pi * np.cumsum(path(pitches, length) * shake) / RATE
    return (np.sin(turns) + 0.2 * np.sin(2 * turns)) * swell(length, 0.35, 1.2)


@recipe(WAR + "LiuHunFan/SendMark.ogg", LOUDEST, stereo=True, quality=0)
def _():
    """Replaces the music as long as a banner is out: a heart that beats, and what circles around it."""
    beat = 0.8
    sound = Evened(-25, 16 * beat, loop=True)
    for bar in range(16):
        notes("A2 - A2", DRUM, 0.12, sound, bar * beat, 0.3)
    for place, chord in enumerate(("A3+E4", "F3+C4", "G3+D4", "E3+B3")):
        at, side = place * 4 * beat, (-0.5, 0.5)[place % 2]
        notes(f"{chord} - {chord[3:]}", BOWL, 2 * beat, sound, at, 0.4)
        wind = air(np.random.default_rng(place), 8 * beat, (400, 900, 500), 0.25, 2048)
        sound.add(at, wind * swell(len(wind), 0.5, 1), 0.15, side)
        sound.add(at + beat, wail(((660, 620, 590), (523, 554, 440))[place % 2], 2.4), 0.2, -side)
    return sound.room(0.3)


@recipe(WAR + "LiuHunFan/MarkXiaBo.ogg", LOUDEST)
def _():  # the next banner may come
    alarm = seal(np.random.default_rng(1), "大锣", "A3 - A3 - A3 - -", 0.11)
    return Evened(-19).add(0, alarm).add(0.4, wail((932, 988, 622), 1.2), 0.4)


@recipe(WAR + "LiuHunFan/OnMark.ogg", LOUDEST)
def _():  # something is his now, be it a treasure or a curse
    sound = Evened(-18).add(0, thump(130, 0.25), 1.2).add(0, rustle(0.4, 3500, 600)[3000:], 0.8)
    return notes("A4 E5+A5", ZITHER, 0.13, sound, 0.02, 0.6)


@recipe(WAR + "LiuHunFan/MarkOver.ogg", LOUDEST)
def _():  # a soul is taken, and it is quiet again
    sound = Evened(-19).add(0, struck("A2", DRUM), 0.8).add(0, wail((620, 1240), 0.9)[1500:], 0.5)
    return notes("E5 - D5 - A4", BOWL, 0.14, sound, 0.75, 0.4)
