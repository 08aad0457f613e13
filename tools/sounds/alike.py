#!/usr/bin/python3
"""Who could be taken for whom? alike.py [FOLDER] names the pairs of a line-up whose blows sound most alike, and
alike.py FILE FILE... the pairs among these: give it all that is heard in one place.

It compares fifths of a second, as an ear does that knows a voice or an instrument again wherever it stands. Fighters of
different voice and instrument score about 0.5, and above 0.9 a player would have to guess.
"""

import collections
import concurrent.futures
import itertools
import json
import pathlib
import sys

import numpy as np
from measure import SHIPPED, samples

TABLES = SHIPPED.parents[1] / "prop_data"
ALIKE = 0.9


def moments(path):
    """The loud fifths of a second of a sound, each as what is heard in 32 bands."""
    channels, rate = samples(path)
    size, step, length = 1024, rate // 100, 20
    mono = np.pad(channels.mean(axis=0), (size // 2, size + length * step))
    frames = np.stack([mono[at : at + size] for at in range(0, len(mono) - size, step)]) * np.hanning(size)
    frequencies = np.fft.rfftfreq(size, 1 / rate)[:, None]
    bands = np.exp(-0.5 * (np.log2(np.maximum(frequencies, 1) / np.geomspace(250, 9000, 32)) / 0.14) ** 2)
    heard = 10 * np.log10(np.abs(np.fft.rfft(frames)) ** 2 @ (bands / bands.sum(axis=0)) + 1e-9)
    heard = np.maximum(heard - heard.max() + 30, 0)
    pieces = np.stack([heard[at : at + length].ravel() for at in range(0, len(heard) - length, 3)])
    pieces = pieces[pieces.mean(axis=1) > pieces.mean(axis=1).max() / 2]
    pieces = pieces - pieces.mean(axis=1, keepdims=True)
    return pieces / np.linalg.norm(pieces, axis=1, keepdims=True)


def likeness(one, other):
    both = one @ other.T
    return min(both.max(axis=1).mean(), both.max(axis=0).mean())


def line_ups():
    """Those who may stand side by side: any of the players' heroes, and the enemies of a wave."""
    heroes, stages = (json.loads((TABLES / f"{name}.json").read_text()) for name in ("prop_hero", "prop_stage"))
    yield 2, [int(hero) for hero in heroes if int(hero) < 2000]
    for stage in (stage for chapter in stages.values() for stage in chapter.values()):
        for wave in (1, 2, 3):
            yield 1, sorted({fighter["hero_id"] for fighter in stage[f"wave_group_{wave}"].values()})


def tell(scores):
    """scores: how alike two are, by their names."""
    print(f"{len(scores)} pairs, {np.median(list(scores.values())):.2f} in the middle")
    for (one, other), score in collections.Counter(scores).most_common(12):
        print(f"{score:.2f} {one} {other}{' !' if score > ALIKE else ''}")


def main(folder=SHIPPED, *more):
    if more:
        heard = {path: moments(path) for path in (folder, *more)}
        return tell({pair: likeness(*map(heard.get, pair)) for pair in itertools.combinations(heard, 2)})
    pairs = {(side, *pair) for side, fighters in line_ups() for pair in itertools.combinations(fighters, 2)}
    files = sorted({(side, fighter) for side, *pair in pairs for fighter in pair})
    with concurrent.futures.ProcessPoolExecutor() as workers:
        paths = [pathlib.Path(folder) / f"{fighter}/Attack_{side}.ogg" for side, fighter in files]
        heard = dict(zip(files, workers.map(moments, paths, chunksize=16)))
    names = {int(hero): row["name"] for hero, row in json.loads((TABLES / "prop_hero.json").read_text()).items()}
    tell({(names[one], names[other]): likeness(heard[side, one], heard[side, other]) for side, one, other in pairs})


if __name__ == "__main__":
    main(*sys.argv[1:])
