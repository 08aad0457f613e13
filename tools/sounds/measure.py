#!/usr/bin/python3
"""How long, loud, bright and far to which side the fighters' sounds are, by kind, and which of them stand out.

measure.py [FOLDER] measures the files themselves. It ends with 1 if one is longer, louder or softer than it may be, or
on the wrong side.
"""

import collections
import concurrent.futures
import pathlib
import re
import subprocess
import sys

import numpy as np
from loudness import loudness

SHIPPED = pathlib.Path(__file__).resolve().parents[2] / "client/res/sound/yingjie"
LONGEST = {"Attack": 1.4, "Skill": 6.1, "FaBao": 7.6, "Died": 0.8, "NuQi": 1.4, "onStage": 3.2}  # seconds
LOUD = (-20.5, -16.5)

Measured = collections.namedtuple("Measured", "seconds loudness centre side")


def samples(path):
    data = subprocess.run(["oggdec", "-Q", "-o", "-", path], capture_output=True, check=True).stdout
    channels, rate = int.from_bytes(data[22:24], "little"), int.from_bytes(data[24:28], "little")
    return np.frombuffer(data[44:], "<i2").reshape(-1, channels).T / 32768, rate


def measure(path):
    channels, rate = samples(path)
    power = np.abs(np.fft.rfft(channels)) ** 2
    frequencies = np.fft.rfftfreq(channels.shape[1], 1 / rate)
    heard = power.sum(axis=0)[frequencies > 50]
    centre = np.exp((np.log(frequencies[frequencies > 50]) * heard).sum() / heard.sum())
    left, right = (channels**2).sum(axis=1) if len(channels) == 2 else (1, 1)
    return Measured(channels.shape[1] / rate, loudness(channels, rate), centre, 10 * np.log10(right / left))


def faults(name, kind, found):
    if found.seconds > LONGEST[kind]:
        yield f"{found.seconds:.2f} s long"
    if not LOUD[0] <= found.loudness <= LOUD[1]:
        yield f"{found.loudness:.1f} dB loud"
    left = kind == "NuQi" or f"{kind}_2" in name
    if kind != "onStage" and (found.side < 0) != left:
        yield "on the wrong side"


def main(folder=SHIPPED):
    paths = sorted(pathlib.Path(folder).glob("*/*.ogg"))
    with concurrent.futures.ProcessPoolExecutor() as workers:
        rows = dict(zip(paths, workers.map(measure, paths, chunksize=16)))
    kinds = collections.defaultdict(list)
    wrong = 0
    for path, found in rows.items():
        kind, side = re.match(r"([A-Za-z]+)(?:_(\d))?", path.stem).groups()
        kinds[kind + (f"_{side}" if side else "")].append(found)
        for fault in faults(path.stem, kind, found):
            print(f"{path.parent.name}/{path.name}: {fault}")
            wrong = 1
    print(f"{'':10}files   seconds            loudness           centre             right over left")
    for kind, found in sorted(kinds.items()):
        columns = [np.percentile(column, (0, 50, 100)) for column in zip(*found)]
        form = ("{:5.2f}", "{:5.1f}", "{:5.0f}", "{:5.1f}")
        print(
            f"{kind:10}{len(found):5}   "
            + "  ".join(" ".join(each.format(value) for value in column) for each, column in zip(form, columns))
        )
    return wrong


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
