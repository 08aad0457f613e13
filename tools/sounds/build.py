#!/usr/bin/python3
"""Makes the game's own sounds: those that are missing or whose recipe has changed, or all whose paths contain one of
the words given. Who changes an instrument names the sounds that are to follow.

Needs python3-numpy, vorbis-tools and lame; players and builds don't, since the finished files are kept.
"""

import concurrent.futures
import functools
import hashlib
import inspect
import pathlib
import subprocess
import sys
import tempfile

import announcer  # noqa: F401, adds its recipes
import battle.files  # noqa: F401
import homeland  # noqa: F401
import lengths
import narration  # noqa: F401
import places  # noqa: F401
import war  # noqa: F401
from recipes import RECIPES

ROOT = pathlib.Path(__file__).resolve().parents[2]


def mark(recipe):
    """Stands in the finished file, and tells whether it was made by this recipe."""
    make = recipe.make
    if isinstance(make, functools.partial):
        said = [getattr(each, "__name__", each) for each in (make.func, *make.args)]
    else:
        said = inspect.getsource(make)
    return "recipe " + hashlib.sha256(repr((said, recipe[1:])).encode()).hexdigest()[:12]


def is_due(path):
    target = ROOT / path
    if not target.exists():
        return True
    made = target.read_bytes()
    return b"recipe " in made and mark(RECIPES[path]).encode() not in made


def build(path):
    recipe = RECIPES[path]
    target = ROOT / path
    target.parent.mkdir(parents=True, exist_ok=True)
    with tempfile.NamedTemporaryFile(suffix=".wav") as file:
        recipe.make().write(file.name, recipe.peak, recipe.stereo)
        if target.suffix == ".wav":
            command = ["cp", file.name, target]
        elif target.suffix == ".ogg":
            command = ["oggenc", "-Q", "-q", str(recipe.quality), "-s", "1", "-c", f"made={mark(recipe)}"]
            command += ["-o", target, file.name]
        else:
            command = ["lame", "--quiet", "-V", "6", "--tc", mark(recipe), file.name, target]
        subprocess.run(command, check=True)
    return target.stat().st_size


def main(words):
    chosen = [path for path in RECIPES if (any(word in path for word in words) if words else is_due(path))]
    if chosen:
        subprocess.run([ROOT / "tools/build", "spoken-text"], stdout=subprocess.DEVNULL, check=True)
    with concurrent.futures.ProcessPoolExecutor() as workers:
        size = sum(workers.map(build, chosen, chunksize=4))
    print(f"{len(chosen)} sounds, {size / 1e6:.1f} MB")
    lengths.main([])


if __name__ == "__main__":
    main(sys.argv[1:])
