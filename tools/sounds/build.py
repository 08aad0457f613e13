#!/usr/bin/env python3
"""Makes the game's own sounds: all that are missing, or those whose paths contain one of the words given.

Needs oggenc (vorbis-tools), lame and espeak-ng; players and builds don't, since the finished files are kept.
"""

import concurrent.futures
import pathlib
import subprocess
import sys
import tempfile

import places  # noqa: F401, adds its recipes
from recipes import RECIPES

ROOT = pathlib.Path(__file__).resolve().parents[2]


def build(path):
    make, peak, stereo = RECIPES[path]
    target = ROOT / path
    target.parent.mkdir(parents=True, exist_ok=True)
    with tempfile.NamedTemporaryFile(suffix=".wav") as file:
        make().write(file.name, peak, stereo)
        if target.suffix == ".wav":
            command = ["cp", file.name, target]
        elif target.suffix == ".ogg":
            command = ["oggenc", "-Q", "-q", "1", "-s", "1", "-o", target, file.name]
        else:
            command = ["lame", "--quiet", "-V", "6", file.name, target]
        subprocess.run(command, check=True)
    return f"{path}: {target.stat().st_size // 1000} KB"


def main(words):
    chosen = [path for path in RECIPES if (any(word in path for word in words) if words else not (ROOT / path).exists())]
    with concurrent.futures.ProcessPoolExecutor() as workers:
        for line in workers.map(build, chosen):
            print(line)


if __name__ == "__main__":
    main(sys.argv[1:])
