"""How loud a sound is to the ear."""

import numpy as np

MOMENT = 0.4  # seconds over which the ear sums up


def weight(frequency):
    """How much the ear makes of a frequency: the K curve of broadcasting."""
    back = np.exp(-2j * np.pi * np.minimum(frequency, 20000) / 48000)
    shelf = (1.53512485958697 - 2.69169618940638 * back + 1.19839281085285 * back**2) / (
        1 - 1.69065929318241 * back + 0.73248077421585 * back**2
    )
    low_cut = (1 - back) ** 2 / (1 - 1.99004745483398 * back + 0.99007225036621 * back**2)
    return np.abs(shelf * low_cut)


def loudness(channels, rate):
    """The loudest moment of a sound, in decibels below full scale as an ear would have it."""
    moment = int(MOMENT * rate)
    length = channels.shape[1] + moment
    size = 1 << int(np.ceil(np.log2(length + moment)))
    heard = np.fft.irfft(np.fft.rfft(channels, size) * weight(np.fft.rfftfreq(size, 1 / rate)), size)[:, :length]
    energy = np.concatenate([np.zeros(moment), np.cumsum((heard**2).sum(axis=0))])
    return -0.691 + 10 * np.log10((energy[moment:] - energy[:-moment]).max() / moment + 1e-12)


def evened(samples, wanted, rate=44100, highest=1.5):
    """One part of a sound, as loud to the ear as the same part of others; a mere click doesn't get too sharp for it."""
    gain = 10 ** ((wanted - loudness(samples[None], rate)) / 20)
    return samples * min(gain, highest / np.abs(samples).max())


def together(parts, wanted, rate=44100):
    """The same for parts that belong together: (seconds, samples, and what else a part has)."""
    first = min(at for at, *_ in parts)
    whole = np.zeros(max(int((at - first) * rate) + len(samples) for at, samples, *_ in parts))
    for at, samples, *_ in parts:
        start = int((at - first) * rate)
        whole[start : start + len(samples)] += samples
    gain = np.abs(evened(whole, wanted)).max() / np.abs(whole).max()
    return [(at, gain * samples, *rest) for at, samples, *rest in parts]
