"""A fighter's seal: a few notes of his own, on an instrument of his own, that stand in all his sounds."""

import numpy as np

from instruments import hertz
from matter import RATE, air, click, held, path, ring, soft

# Bodies that are struck or plucked: modes, as in matter.ring, how much higher they start, and the sound of the stroke
# (its frequency and loudness).
STRUCK = {
    "筝": (
        [(1, 1, 0.9), (2, 0.6, 0.6), (3, 0.4, 0.45), (4, 0.25, 0.3), (5, 0.2, 0.25), (7, 0.1, 0.15)],
        1.012,
        3000,
        0.1,
    ),
    "琵琶": (
        [(1, 0.7, 0.35), (2, 1, 0.3), (3, 0.8, 0.25), (4, 0.6, 0.2), (5, 0.5, 0.16), (6, 0.35, 0.12), (8, 0.25, 0.1)],
        1.02,
        4500,
        0.35,
    ),
    "三弦": ([(1, 1, 0.22), (2, 0.9, 0.2), (3, 0.3, 0.14), (4, 0.6, 0.14), (5.1, 0.3, 0.1)], 1.05, 1800, 0.5),
    "古琴": ([(1, 1, 1.4), (2, 0.5, 0.8), (3, 0.15, 0.5), (4, 0.1, 0.3)], 1.03, 700, 0.25),
    "扬琴": ([(1, 1, 0.8), (1.006, 0.8, 0.8), (2.01, 0.5, 0.5), (3.03, 0.45, 0.35), (4.06, 0.25, 0.25)], 1.0, 5200, 0.2),
    "编钟": (
        [(0.5, 0.3, 1.0), (1, 1, 0.9), (1.2, 0.5, 0.7), (2, 0.6, 0.5), (2.6, 0.35, 0.35), (4.2, 0.2, 0.2)],
        1.0,
        2600,
        0.2,
    ),
    "磬": ([(1, 1, 0.55), (2.32, 0.7, 0.35), (3.9, 0.5, 0.2), (5.6, 0.3, 0.12)], 1.0, 6000, 0.2),
    "木鱼": ([(1, 1, 0.09), (1.52, 0.6, 0.06), (2.9, 0.25, 0.03)], 1.1, 900, 0.3),
    "梆子": ([(1, 1, 0.05), (2.57, 0.8, 0.035), (4.1, 0.4, 0.02)], 1.0, 5000, 0.5),
    "鼓": ([(1, 1, 0.3), (1.59, 0.6, 0.2), (2.14, 0.4, 0.14), (2.65, 0.3, 0.1), (3.6, 0.2, 0.06)], 1.35, 400, 0.5),
    "小锣": ([(1, 1, 0.5), (1.53, 0.7, 0.4), (2.3, 0.6, 0.3), (3.1, 0.5, 0.25), (4.3, 0.3, 0.2)], 0.86, 3500, 0.25),
    "大锣": (
        [(1, 1, 0.9), (1.41, 0.8, 0.8), (1.87, 0.7, 0.7), (2.4, 0.6, 0.5), (3.2, 0.5, 0.4), (4.7, 0.35, 0.3)],
        1.22,
        1200,
        0.4,
    ),
    "铃": ([(1, 1, 0.3), (1.34, 0.8, 0.25), (1.87, 0.7, 0.2), (2.41, 0.4, 0.12)], 1.0, 9000, 0.15),
    "钵": ([(1, 1, 1.3), (1.004, 0.8, 1.3), (2.71, 0.4, 0.8), (5.1, 0.15, 0.4)], 1.0, 600, 0.1),
    "甲片": ([(1, 0.7, 0.12), (1.83, 0.8, 0.1), (2.92, 0.7, 0.08), (4.45, 0.5, 0.06)], 1.0, 4000, 0.6),
    "骨": ([(1, 1, 0.07), (1.9, 0.7, 0.05), (3.4, 0.6, 0.04), (5.2, 0.4, 0.03)], 1.05, 3000, 0.4),
}

# Instruments that are blown or bowed: how partials lose strength, a resonance and its strength, breath, vibrato,
# seconds until a note speaks.
HELD = {
    "笛": (1.6, 3800, 1.5, 0.25, 0.004, 0.015),
    "箫": (2.6, 900, 0.5, 0.45, 0.006, 0.04),
    "埙": (3.4, 600, 0.5, 0.3, 0.003, 0.04),
    "唢呐": (0.3, 2300, 3.0, 0.02, 0.006, 0.012),
    "二胡": (0.9, 1300, 2.0, 0.08, 0.012, 0.03),
    "笙": (0.7, 1700, 0.6, 0.05, 0.0, 0.02),
    "号角": (0.9, 700, 2.5, 0.1, 0.0, 0.045),
    "螺": (1.8, 480, 2.5, 0.35, 0.002, 0.05),
}


def struck(random, name, pitch):
    modes, bend, stroke, loudness = STRUCK[name]
    sound = ring(pitch, modes, bend, 0.05)
    tap = click(random, stroke)[: len(sound)]
    sound /= np.abs(sound).max()
    sound[: len(tap)] += loudness * tap
    return sound


def blown(random, name, pitch, seconds):
    slope, centre, strength, breath, vibrato, begin = HELD[name]
    length = int(seconds * RATE)
    place = np.arange(length) / RATE
    pitches = pitch * (1 + vibrato * np.sin(2 * np.pi * 6 * place)) * path((0.97, 1, 1, 1), length)

    def loudness(frequency, _):
        return (frequency / pitch) ** -slope * (1 + strength * np.exp(-2 * np.log2(frequency / centre) ** 2))

    sound = held(pitches, loudness, 24)
    if name == "笙":  # always two pipes
        sound = 0.6 * sound + 0.5 * held(pitches * 1.5, loudness, 16)
    sound = sound + breath * air(random, seconds, pitch * 2, 0.8)
    return soft(sound, begin, min(0.09, seconds / 2))


def note(random, name, pitch, seconds):
    pitch = hertz(pitch)
    return struck(random, name, pitch) if name in STRUCK else blown(random, name, pitch, seconds)


def seal(random, name, tune, beat=0.09, stretch=1.0):
    """The notes of a tune such as "D5 - A4", one every beat; a note sounds until the next one."""
    steps = tune.split()
    sound = np.zeros(1)
    for place, pitch in enumerate(steps):
        if pitch == "-":
            continue
        rest = next((later for later in range(place + 1, len(steps)) if steps[later] != "-"), len(steps) + 1)
        one = note(random, name, hertz(pitch) * stretch, (rest - place) * beat * 1.25)
        start = int(place * beat * RATE)
        sound = np.pad(sound, (0, max(0, start + len(one) - len(sound))))
        sound[start : start + len(one)] += one
    return sound / np.abs(sound).max()
