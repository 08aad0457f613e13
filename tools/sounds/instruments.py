"""The instruments of the game's own sounds. Each gives one note as samples."""

import functools
import pathlib
import subprocess
import wave

import numpy as np
from loudness import loudness
from matter import RATE, air, clock, path, ring, soft

VOICE_RATE = 22050

# Partials of a struck or plucked thing: (multiple of the pitch, loudness, seconds until it has died away).
ZITHER = ((1, 1, 1.6), (2, 0.55, 1.1), (3, 0.35, 0.8), (4, 0.2, 0.55), (5, 0.14, 0.4), (6, 0.1, 0.3))
NYLON = ((1, 1, 0.25), (2, 0.3, 0.15), (3, 0.12, 0.08))
BELL = ((0.5, 0.25, 2.4), (1, 1, 2.0), (1.19, 0.35, 1.4), (2, 0.5, 1.2), (2.74, 0.25, 0.8), (4.1, 0.12, 0.5))
BOWL = ((1, 1, 2.6), (2.71, 0.4, 1.6), (5.1, 0.15, 0.7))
WOOD = ((1, 1, 0.07), (2.57, 0.45, 0.04), (4.3, 0.2, 0.02))
METAL = ((1, 0.7, 0.5), (1.83, 0.8, 0.4), (2.92, 0.6, 0.3), (4.45, 0.4, 0.2))
GONG = ((1, 1, 4), (1.48, 0.7, 3.4), (1.97, 0.6, 3), (2.63, 0.45, 2.2), (3.36, 0.3, 1.6), (4.2, 0.2, 1))
DRUM = ((1, 1, 0.45), (1.59, 0.5, 0.25), (2.14, 0.3, 0.15))

NOTES = {name: place for place, name in enumerate(["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"])}


def hertz(note):
    """The frequency of a note such as D5; numbers are frequencies already."""
    if not isinstance(note, str):
        return note
    return 440 * 2 ** ((NOTES[note[:-1]] - 9) / 12 + int(note[-1]) - 4)


@functools.cache
def struck(note, partials, attack=0.002):
    return soft(ring(hertz(note), partials), attack, 0)


@functools.cache
def flute(note, seconds, to=None):
    """A bamboo flute, which may glide to another note."""
    time = clock(seconds)
    vibrato = 1 + 0.006 * np.minimum(1, 3 * time / seconds) * np.sin(2 * np.pi * 5.2 * time)
    phase = 2 * np.pi * np.cumsum(path((hertz(note), hertz(to or note)), len(time)) * vibrato) / RATE
    tone = np.sin(phase) + 0.28 * np.sin(2 * phase) + 0.12 * np.sin(3 * phase)
    return soft(tone + 0.2 * air(np.random.default_rng(1), seconds, 900, 1.0), 0.06, 0.12)


@functools.cache
def rustle(seconds, start, end):
    """Paper, cloth, wind: noise around a frequency that moves from start to end."""
    noise = air(np.random.default_rng(2), seconds, (start, end), 0.6)
    return noise * np.sin(np.pi * np.linspace(0, 1, len(noise))) ** 1.5


@functools.cache
def voice(text, speed=210, speaker="cmn-latn-pinyin"):
    """A spoken text at VOICE_RATE, in the voice of the desktop client. Its characters are read as there."""
    program = pathlib.Path(__file__).parents[2] / "build/spoken-text"  # build.py makes it
    prepared = subprocess.run([program], input=text.encode(), capture_output=True, check=True).stdout
    command = ["espeak-ng", "-v", speaker, "-s", str(speed), "-b", "1", "-z", "--stdin", "-w", "/dev/stdout"]
    data = subprocess.run(command, input=prepared, capture_output=True, check=True).stdout
    return np.frombuffer(data[44 : len(data) // 2 * 2], "<i2") / 32768


def speech(text, speed=210, speaker="cmn-latn-pinyin"):
    """The same, to be mixed with other sounds."""
    samples = voice(text, speed, speaker)
    return np.interp(np.arange(2 * len(samples)) / 2, np.arange(len(samples)), samples)


def write_wave(path, channels, rate):
    with wave.open(str(path), "wb") as file:
        file.setnchannels(len(channels))
        file.setsampwidth(2)
        file.setframerate(rate)
        file.writeframes((channels.T * 32767).astype("<i2").tobytes())


class Sound:
    """Notes put together. What rings on after the end of a loop sounds over its beginning."""

    def __init__(self, seconds=0, loop=False, rate=RATE):
        self.channels = np.zeros((2, int(seconds * rate)))  # left, right
        self.loop = loop
        self.rate = rate

    def add(self, at, samples, loudness=1.0, side=0.0):
        """side is -1 for the left ear, 1 for the right."""
        start, length = int(at * self.rate), self.channels.shape[1]
        ears = np.array([[1 - max(0, side)], [1 + min(0, side)]])
        if self.loop:
            places = np.arange(start, start + len(samples)) % length
            np.add.at(self.channels, (slice(None), places), loudness * ears * np.asarray(samples))
            return self
        missing = start + len(samples) - length
        if missing > 0:
            self.channels = np.pad(self.channels, ((0, 0), (0, missing)))
        self.channels[:, start : start + len(samples)] += loudness * ears * np.asarray(samples)
        return self

    def room(self, loudness=0.25):
        """Puts the sound into a hall."""
        length = self.channels.shape[1]
        for channel, delays in zip(self.channels, ((1687, 2203, 3121, 4421), (1801, 2357, 3307, 4217))):
            dry = np.tile(channel, 2) if self.loop else channel.copy()
            for delay in delays:
                echo = np.zeros(len(dry))
                for start in range(delay, len(dry), delay):
                    past = slice(start - delay, min(start, len(dry) - delay))
                    echo[start : start + delay] = 0.62 * (echo[past] + dry[past])
                channel += loudness * 0.5 * echo[-length:]
        return self

    def write(self, path, peak, stereo):
        channels = self.channels if stereo else self.channels.mean(axis=0, keepdims=True)
        level = np.abs(channels).max(axis=0)
        loudest = level.max() or 1
        if not self.loop:  # nobody waits for what can't be heard any more
            heard = int(np.flatnonzero(level > loudest * 0.02)[-1]) + 1
            fade = min(heard, self.rate // 50)
            channels = channels[:, :heard].copy()
            channels[:, heard - fade :] *= np.linspace(1, 0, fade)
        write_wave(path, channels * peak / loudest, self.rate)


class Evened(Sound):
    """As loud to the ear as others of its kind, whatever they are made of; its recipe's peak is never exceeded."""

    def __init__(self, wanted, *size, **more):
        super().__init__(*size, **more)
        self.wanted = wanted

    def write(self, path, peak, stereo):
        heard = self.channels if stereo else self.channels.mean(axis=0, keepdims=True)
        gain = 10 ** ((self.wanted - loudness(heard, self.rate)) / 20)
        super().write(path, min(peak, gain * np.abs(heard).max()), stereo)
