#!/usr/bin/env python3
"""Writes the lengths of the fighters' sounds into the table of the battle screen.

With --check nothing is written; the exit status is 1 if the table is out of date, or if a fighter or a stage of the
campaign lacks a sound.
"""

import json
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


def wanted():
    """What the battle screen and the campaign ask for."""
    heroes, stages = (
        json.loads((ROOT / f"client/res/prop_data/{name}.json").read_text()) for name in ("prop_hero", "prop_stage")
    )
    for hero in heroes.values():
        files = ["Attack", "Died"] + [f"FaBao_{{}}_{number}" for number in range(1, len(hero["fabao"]) + 1)]
        if hero["skill"]["s1"] != 1000:  # soldiers have no skill that is heard
            files += ["Skill_{}_1", "Skill_{}_2"]
        files = [file if "{}" in file else file + "_{}" for file in files]
        owned = hero["id"] < 2000
        for side in (1, 2) if owned else (1,):
            yield from (f"yingjie/{hero['id']}/{file.format(side)}.ogg" for file in files)
        if owned:
            yield from (f"yingjie/{hero['id']}/{file}.ogg" for file in ("NuQi", "onStage"))
    for stage in (stage for chapter, rows in stages.items() if chapter < "2" for stage in rows.values()):
        yield f"Battle/Preface_{stage['story_id_start'] // 100 * 100}.ogg"
        yield f"Battle/Stage_Begin_{stage['story_id_start']}.ogg"
        if stage["story_id_end"]:
            yield f"Battle/Stage_End_{stage['story_id_end']}.ogg"


def main(arguments):
    if "--check" not in arguments:
        TABLE.write_text(table())
        return 0
    missing = sorted({name for name in wanted() if not (SOUND / name).exists()})
    for name in missing[:20]:
        print(f"no sound/{name}: run tools/sounds/build.py", file=sys.stderr)
    is_old = TABLE.read_text() != table()
    if is_old:
        print("the lengths of the fighters' sounds are out of date: run tools/sounds/lengths.py", file=sys.stderr)
    return 1 if missing or is_old else 0


if __name__ == "__main__":
    sys.exit(main(sys.argv[1:]))
