#!/usr/bin/env python3
"""Writes the lengths of the fighters' sounds into the table of the battle screen.

With --check nothing is written; the exit status is 1 if the table is out of date.
"""

import pathlib
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
SOUND = ROOT / "client/res/sound"
TABLE = ROOT / "client/src/plaza/views/Battle/BattleSounds.inc"


def milliseconds(path):
    """The length of an ogg file, as its first page and its last one tell it."""
    data = path.read_bytes()
    rate = int.from_bytes(data[40:44], "little")
    last = data.rindex(b"OggS")
    return int.from_bytes(data[last + 6 : last + 14], "little") * 1000 // rate


def table():
    """The cries of the fallen begin when seven ninths of a sound are over."""
    lengths = {f"{path.parent.name}/{path.name}": milliseconds(path) for path in (SOUND / "yingjie").glob("*/*.ogg")}
    return "".join(f'{{"{name}", {length}, {length * 7 // 9}}},\n' for name, length in sorted(lengths.items()))


def main(arguments):
    if "--check" not in arguments:
        TABLE.write_text(table())
        return 0
    is_old = TABLE.read_text() != table()
    if is_old:
        print("the lengths of the fighters' sounds are out of date: run tools/sounds/lengths.py", file=sys.stderr)
    return 1 if is_old else 0


if __name__ == "__main__":
    sys.exit(main(sys.argv[1:]))
