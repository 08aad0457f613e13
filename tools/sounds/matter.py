"""What every sound of a battle is made of: air that is moved, bodies that are struck, tones that are held."""

import numpy as np

RATE = 44100


def clock(seconds):
    return np.arange(max(1, int(seconds * RATE))) / RATE


def path(points, length):
    """A frequency that glides evenly from point to point."""
    points = np.atleast_1d(np.asarray(points, float))
    return np.exp(np.interp(np.linspace(0, 1, length), np.linspace(0, 1, len(points)), np.log(points)))


def swell(length, peak=0.5, sharp=1.5):
    """Rises from nothing, is loudest at a place between 0 and 1, and falls to nothing."""
    place = np.linspace(0, 1, length)
    return np.where(place < peak, place / max(peak, 1e-3), (1 - place) / max(1 - peak, 1e-3)) ** sharp


def soft(samples, attack=0.003, release=0.02):
    """Without a click at either end."""
    samples = samples.copy()
    start, end = min(len(samples), int(attack * RATE)), min(len(samples), int(release * RATE))
    samples[:start] *= np.linspace(0, 1, start)
    samples[len(samples) - end :] *= np.linspace(1, 0, end)
    return samples


def air(random, seconds, centre, width=0.6, grain=1024):
    """Noise around a frequency that moves; width is in octaves."""
    length, hop = max(1, int(seconds * RATE)), grain // 2
    frames = length // hop + 3
    frequencies = np.fft.rfftfreq(grain, 1 / RATE)[1:]
    gain = np.exp(-0.5 * (np.log2(frequencies / path(centre, frames)[:, None]) / width) ** 2)
    spectrum = np.zeros((frames, grain // 2 + 1), complex)
    spectrum[:, 1:] = gain * (random.normal(size=gain.shape) + 1j * random.normal(size=gain.shape))
    pieces = np.fft.irfft(spectrum) * np.sin(np.pi * (np.arange(grain) + 0.5) / grain)
    samples = np.zeros((frames + 1) * hop)
    for place, piece in enumerate(pieces):
        samples[place * hop : place * hop + grain] += piece
    samples = samples[hop : hop + length]
    return samples / (3 * np.sqrt(np.mean(samples**2)) + 1e-9)


def ring(pitch, modes, bend=1.0, settle=0.03):
    """A struck body: (multiple of the pitch, loudness, seconds until it has died away) for each of its modes. It starts
    `bend` times as high, and settles."""
    time = clock(max(seconds for _, _, seconds in modes))
    turns = 2 * np.pi * pitch * (time + (bend - 1) * settle * (1 - np.exp(-time / settle)))
    samples = np.zeros(len(time))
    for multiple, loudness, seconds in modes:
        if pitch * multiple < 15000:
            part = slice(0, int(seconds * RATE))
            samples[part] += loudness * np.exp(-6.9 * time[part] / seconds) * np.sin(multiple * turns[part])
    return soft(samples, 0.0007, 0.005)


def held(pitch, loudness, partials=40):
    """A tone of many partials. pitch: for each sample; loudness: of partials by their frequency, which may change in
    time, as lips and bodies shape it."""
    step = 64
    turns = 2 * np.pi * np.cumsum(pitch) / RATE
    coarse = np.arange(0, len(pitch) + step, step)
    pitches = np.interp(coarse, np.arange(len(pitch)), pitch)
    partials = min(partials, int(14000 / pitch.min()))
    samples = np.zeros(len(pitch))
    for number in range(1, partials + 1):
        gains = loudness(number * pitches, np.linspace(0, 1, len(coarse))) * (number * pitches < 15000)
        samples += np.interp(np.arange(len(pitch)), coarse, gains) * np.sin(number * turns + number * number)
    return samples / (np.abs(samples).max() + 1e-9)


def grains(random, seconds, each, a_second, sharp=0.0):
    """Many small things: each(random) gives one. sharp above 0 makes them fewer and softer towards the end."""
    samples = np.zeros(int(seconds * RATE))
    for _ in range(max(1, int(seconds * a_second))):
        place = random.random() ** (1 + sharp)
        one = each(random) * random.uniform(0.3, 1) * (1 - place) ** sharp
        start = int(place * len(samples))
        one = one[: len(samples) - start]
        samples[start : start + len(one)] += one
    return samples / (np.abs(samples).max() + 1e-9)


def thump(pitch, seconds=0.25, drop=2.5):
    """The weight behind a blow."""
    return ring(pitch, [(1, 1, seconds), (2.1, 0.35, seconds * 0.5)], drop, 0.018)


def click(random, frequency, seconds=0.012, width=0.8):
    burst = air(random, seconds, frequency, width, 256)
    return burst * np.exp(-5 * np.linspace(0, 1, len(burst)))


def whoosh(random, seconds, centre, width=0.5, peak=0.75):
    burst = air(random, seconds, centre, width)
    return burst * swell(len(burst), peak)
