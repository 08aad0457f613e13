#!/usr/bin/env python3
"""Which sounds does the client name that nobody has made? Ends with 1 if there are any.

The code is read for them: a path has to be there, and so has what a folder or a number is only put before. Which files
such a name stands for, one after the other, can't be read there: IN_TURN lists them.
"""

import json
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
RESOURCES = [ROOT / "base/res", ROOT / "client/res"]
CODE = [ROOT / "base/src", ROOT / "client/src"]
RECORDED = {"record.mp3"}  # by the player himself

IN_TURN = {
    "sound/destiny/destiny_{}.ogg": range(1, 10),
    "sound/homeland/farm_{}.ogg": [f"{number}{who}" for number in range(40, 44) for who in "mf"],
    "sound/WanXian/FaTai/step_{}.ogg": range(1, 6),
    "sound/WanXian/XianZhen/step_{}.ogg": range(1, 6),
    "sound/WanXian/ZhenYan/step_{}.ogg": [1],
    "sound/WanXian/LianSha/Kill_{}.ogg": range(2, 13),
    "sound/WanXian/Points/Point_{}.ogg": range(1, 6),
}


def table(name):
    return json.loads((ROOT / f"client/res/prop_data/{name}.json").read_text())


def battles():
    """What the battle screen and the campaign ask for."""
    for hero in table("prop_hero").values():
        files = ["Attack", "Died"] + [f"FaBao_{{}}_{number}" for number in range(1, len(hero["fabao"]) + 1)]
        if hero["skill"]["s1"] != 1000:  # soldiers have no skill that is heard
            files += ["Skill_{}_1", "Skill_{}_2"]
        files = [file if "{}" in file else file + "_{}" for file in files]
        owned = hero["id"] < 2000
        for side in (1, 2) if owned else (1,):
            yield from (f"yingjie/{hero['id']}/{file.format(side)}.ogg" for file in files)
        if owned:
            yield from (f"yingjie/{hero['id']}/{file}.ogg" for file in ("NuQi", "onStage"))
    for stage in (stage for chapter, rows in table("prop_stage").items() if chapter < "2" for stage in rows.values()):
        yield f"Battle/Preface_{stage['story_id_start'] // 100 * 100}.ogg"
        yield f"Battle/Stage_Begin_{stage['story_id_start']}.ogg"
        if stage["story_id_end"]:
            yield f"Battle/Stage_End_{stage['story_id_end']}.ogg"


def homeland(rows):
    """Whatever is called a sound in its tables."""
    for name, value in rows.items():
        if isinstance(value, dict):
            yield from homeland(value)
        elif name.endswith("_ogg"):
            yield from (f"homeland/{each}.ogg" for each in (value if isinstance(value, list) else [value]))


def listed():
    for path, parts in IN_TURN.items():
        yield from (path.format(part) for part in parts)
    yield from (f"sound/{path}" for path in battles())
    yield from (f"sound/{path}" for name in ("prop_farm", "prop_farm_effect") for path in homeland(table(name)))


def in_code():
    """(the file, the text, the form of the paths that it may stand for)"""
    for path in sorted(path for folder in CODE for path in folder.rglob("*") if path.suffix in (".cpp", ".h")):
        for text in re.findall(r'"(?:(?:base|client)/res/)?([^"\\\n]+)"', path.read_text()):
            is_whole = text.startswith(("sound/", "sounds/"))
            is_file = re.search(r"[^.]\.(ogg|mp3|wav)$", text)
            if (is_whole or is_file) and text not in RECORDED:
                form = ".*".join(re.escape(part) for part in re.split(r"\{[^}]*\}|%[sd]", text))
                yield path, text, f"{'' if is_whole else '.*'}{form}{'' if is_file else '.*'}"


def main():
    made = {str(path.relative_to(folder)) for folder in RESOURCES for path in folder.rglob("sound*/**/*.*")}
    missing = [f"no {name}" for name in sorted(set(listed()) - made)]
    every = "\n".join(made)
    missing += [
        f"{path.relative_to(ROOT)} names {text}, which isn't there"
        for path, text, form in in_code()
        if not re.search(f"^{form}$", every, re.MULTILINE)
    ]
    for line in missing[:20]:
        print(line, file=sys.stderr)
    if missing:
        print("add a recipe to tools/sounds, and run tools/sounds/build.py", file=sys.stderr)
    return 1 if missing else 0


if __name__ == "__main__":
    sys.exit(main())
