"""The voices of fighters: a throat that shouts, and what beasts and ghosts have in its place."""

import collections

import numpy as np

from matter import RATE, air, held, path, soft, swell

# The first four resonances of a grown man's throat.
VOWELS = {
    "a": (850, 1250, 2600, 3500),
    "e": (560, 1750, 2500, 3500),
    "i": (320, 2250, 3000, 3700),
    "o": (560, 900, 2500, 3400),
    "u": (380, 780, 2300, 3300),
}
WIDTHS = (110, 130, 180, 260)

# pitch in hertz, size of the throat beside a grown man's, roughness and breath from 0 to 1
Voice = collections.namedtuple("Voice", "pitch size rough breath")

VOICES = {
    "壮": Voice(215, 1.0, 0.3, 0.15),  # a warrior
    "粗": Voice(165, 1.12, 0.65, 0.2),  # a brute
    "将": Voice(185, 1.05, 0.15, 0.1),  # a commander
    "老": Voice(155, 1.0, 0.45, 0.4),
    "文": Voice(240, 0.96, 0.05, 0.25),  # a scholar
    "奸": Voice(300, 0.9, 0.2, 0.2),  # sly and thin
    "少": Voice(290, 0.92, 0.1, 0.15),  # a young man
    "童": Voice(430, 0.76, 0.05, 0.15),
    "道": Voice(200, 1.02, 0.0, 0.35),  # calm, from the belly
    "女": Voice(400, 0.85, 0.05, 0.15),
    "媚": Voice(470, 0.82, 0.0, 0.45),
    "母": Voice(320, 0.9, 0.15, 0.2),  # a woman of rank
    "虎": Voice(78, 1.5, 1.0, 0.5),
    "龙": Voice(62, 1.75, 0.6, 0.35),
    "象": Voice(330, 1.5, 0.8, 0.2),
    "牛": Voice(120, 1.6, 0.4, 0.2),
    "狼": Voice(360, 1.1, 0.5, 0.25),
    "猿": Voice(420, 1.05, 0.7, 0.35),
    "猪": Voice(140, 1.15, 1.0, 0.6),
    "羊": Voice(380, 1.0, 0.75, 0.1),
    "鸟": Voice(1150, 0.55, 0.5, 0.2),
    "狐": Voice(620, 0.75, 0.35, 0.35),
    "蛇": Voice(260, 0.9, 0.5, 1.0),
    "虫": Voice(190, 0.6, 1.0, 0.5),
    "鬼": Voice(340, 1.15, 0.1, 0.8),
    "石": Voice(85, 1.3, 0.8, 0.3),
}


def throat(vowels, size):
    """How loud a partial leaves the mouth, which moves from vowel to vowel."""
    corners = np.array([VOWELS[vowel] for vowel in vowels]) / size

    def loudness(frequency, place):
        gain = (frequency / 200) ** -0.55
        for corner, width in zip(corners.T, WIDTHS):
            centre = np.interp(place, np.linspace(0, 1, len(corner)), corner)
            ratio = frequency / centre
            gain = gain / np.sqrt((1 - ratio**2) ** 2 + (ratio * width * 1.4 / centre) ** 2)
        return gain

    return loudness


def syllable(random, voice, text, seconds, tune):
    """One cry such as "hei" or "ya"; tune: how its pitch moves, as multiples."""
    vowels = [letter for letter in text if letter in VOWELS] or ["a"]
    length = int(seconds * RATE)
    wobble = np.interp(
        np.arange(length),
        np.arange(0, length + 400, 400),
        random.normal(size=length // 400 + 2)[: len(range(0, length + 400, 400))],
    )
    pitch = voice.pitch * path(tune, length) * (1 + (0.006 + 0.03 * voice.rough) * wobble)
    sound = held(pitch, throat(vowels, voice.size), 60)
    turns = 2 * np.pi * np.cumsum(pitch) / RATE
    sound *= 1 - 0.75 * voice.rough * (0.5 + 0.5 * np.sin(turns / 2)) * (0.6 + 0.4 * np.sin(turns / 5))
    first, second = (VOWELS[vowels[0]][part] / voice.size for part in (0, 1))
    hiss = air(random, seconds, (second, VOWELS[vowels[-1]][1] / voice.size), 0.5)
    sound = sound * (1 - 0.5 * voice.breath) + hiss * voice.breath * 0.9
    sound *= swell(length, 0.13, 0.7)
    if text[0] in "hzsx":  # the breath before the vowel
        puff = air(random, 0.05, {"h": first * 2}.get(text[0], 5200), 0.7)
        sound[: len(puff)] += 0.45 * puff[:length] * swell(len(puff), 0.4)[:length]
    return soft(sound, 0.004, 0.03)


def cry(random, voice, text, seconds, tune=(0.92, 1.12, 0.85)):
    """Syllables with a dash between them, the last one the longest."""
    parts = text.split("-")
    short = seconds / (len(parts) + 0.8)
    sounds = [syllable(random, voice, part, short, tune) for part in parts[:-1]]
    return np.concatenate([*sounds, syllable(random, voice, parts[-1], short * 1.8, tune)])
