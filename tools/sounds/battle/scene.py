"""Where the sounds of a battle are: the player's side stands on the left, the enemy on the right."""

import numpy as np

from instruments import write_wave
from loudness import loudness
from matter import RATE

OWN, FOE = 2, 1  # as the files are numbered
LOUDNESS = -18  # the voice reaches -13, the music of a battle -27
PEAK = 0.6
STAND, REACH = 0.85, 0.7  # how far from the middle a fighter stands, and how far towards it he strikes
DARKER = 0.89  # an enemy is heard two semitones lower


class Scene:
    def __init__(self, side, stand=STAND):
        self.side = side
        self.stand = stand
        self.layers = []

    def add(self, at, samples, loudness=1.0, place=0.0):
        """place: from 0, where the fighter stands, to 1, which is before his opponents. at may be below 0."""
        self.layers.append((at, samples, loudness, place))

    def mix(self):
        start = min(at for at, *_ in self.layers)
        length = max(int((at - start) * RATE) + len(samples) for at, samples, *_ in self.layers) + RATE // 1000
        channels = np.zeros((2, length))
        for at, samples, gain, place in self.layers:
            position = (self.stand - REACH * min(place, 1) * (self.stand > 0)) * (-1 if self.side == OWN else 1)
            begin = int((at - start) * RATE)
            for ear, towards in enumerate((-position, position)):
                # The far ear hears it softer and a little later.
                late = int(0.0006 * RATE * max(0, -towards))
                channels[ear, begin + late : begin + late + len(samples)] += (
                    gain * np.sqrt((1 + towards) / 2 + 0.02) * samples
                )
        return channels


def lower(channels, ratio):
    length = channels.shape[1]
    places = np.arange(int(length / ratio)) * ratio
    return np.stack([np.interp(places, np.arange(length), channel) for channel in channels])


def hall(channels, seconds, share, bright):
    """The field around the fighters."""
    random = np.random.default_rng(7)
    time = np.arange(int(seconds * RATE)) / RATE
    echo = random.normal(size=(2, len(time))) * np.exp(-6.9 * time / seconds) * (time > 0.008)
    size = 1 << int(np.ceil(np.log2(channels.shape[1] + len(time))))
    frequencies = np.fft.rfftfreq(size, 1 / RATE)
    colour = 1 / np.sqrt(1 + (frequencies / bright) ** 2) * np.minimum(1, frequencies / 250)
    spectrum = np.fft.rfft(echo, size) * colour
    spectrum /= np.sqrt((np.abs(spectrum) ** 2).mean()) + 1e-9
    wet = np.fft.irfft(np.fft.rfft(channels, size) * spectrum)[:, : channels.shape[1] + len(time)]
    dry = np.pad(channels, ((0, 0), (0, len(time))))
    return dry + share * wet


def level(channels):
    """One loudness for all; what would be too high for a moment is pressed together."""
    for _ in range(3):
        channels = channels * 10 ** ((LOUDNESS - loudness(channels, RATE)) / 20)
        knee = 0.6 * PEAK
        over = np.abs(channels) > knee
        pressed = knee + (PEAK - knee) * np.tanh((np.abs(channels) - knee) / (PEAK - knee))
        channels = np.where(over, np.sign(channels) * pressed, channels)
    return channels


def trim(channels, longest, exact=None):
    """Nobody waits for what can't be heard any more."""
    loud = np.abs(channels).max(axis=0)
    heard = np.flatnonzero(loud > loud.max() * 0.035)
    channels = channels[:, heard[0] : heard[-1] + 1]
    length = int(np.ceil((exact or longest) * RATE))
    if exact:
        channels = np.pad(channels, ((0, 0), (0, max(0, length - channels.shape[1]))))
    channels = channels[:, :length].copy()
    fade = min(channels.shape[1] // 3, int(0.06 * RATE))
    channels[:, -fade:] *= np.linspace(1, 0, fade) ** 1.5
    return channels


class Finished:
    """A sound that is ready to be written, as loud as it is to be."""

    def __init__(self, scene, longest, exact=None, wide=False):
        channels = scene.mix()
        if scene.side == FOE:
            channels = hall(lower(channels, DARKER), 0.9 if wide else 0.45, 0.3 if wide else 0.2, 1800)
        else:
            channels = hall(channels, 0.9 if wide else 0.3, 0.2 if wide else 0.1, 6000)
        self.channels = level(trim(channels, longest, exact))

    def write(self, name, *_):
        write_wave(name, self.channels, RATE)
