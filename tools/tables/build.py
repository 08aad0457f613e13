#!/usr/bin/env python3
"""Writes the configuration tables, client/res/prop_data/<table>.json, from the short sources beside this file.

Every module in sources/ gives the tables that it names: a function prop_shop() returns the content of prop_shop.json.
Keys may be numbers. With --check nothing is written, and the exit status is 1 if a file differs from its source.
"""
import importlib
import json
import pathlib
import sys

HERE = pathlib.Path(__file__).resolve().parent
TARGET = HERE.parents[1] / "client" / "res" / "prop_data"
LINE = 500  # what is longer goes over several lines, so that a change of one row is a change of one line


def plain(value):
    """Text keys in numeric order, and no fraction that comes only from computing with fractions."""
    if isinstance(value, dict):
        if all(isinstance(key, int) for key in value):
            value = dict(sorted(value.items()))
        return {str(key): plain(item) for key, item in value.items()}
    if isinstance(value, (list, tuple, range)):
        return [plain(item) for item in value]
    if isinstance(value, float):
        value = round(value, 4)
        return int(value) if value.is_integer() else value
    return value


def lines(value, indent="", top=True):
    text = json.dumps(value, ensure_ascii=False)
    if not isinstance(value, (dict, list)) or not value or (not top and len(text) <= LINE):
        return text
    inner = indent + " "
    if isinstance(value, dict):
        rows = [f"{json.dumps(key)}: {lines(item, inner, False)}" for key, item in value.items()]
    else:
        rows = [lines(item, inner, False) for item in value]
    opening, closing = "{}" if isinstance(value, dict) else "[]"
    return opening + "\n" + ",\n".join(inner + row for row in rows) + "\n" + indent + closing


def tables():
    sys.path.insert(0, str(HERE))
    sys.dont_write_bytecode = True
    result = {}
    for path in sorted((HERE / "sources").glob("*.py")):
        module = importlib.import_module(f"sources.{path.stem}")
        for name, make in vars(module).items():
            if name.startswith("prop_") and callable(make) and make.__module__ == module.__name__:
                if name in result:
                    sys.exit(f"{name} has two sources")
                result[name] = lines(plain(make())) + "\n"
    return result


def main():
    made = tables()
    stored = {path.stem: path.read_text(encoding="utf-8") for path in TARGET.glob("*.json")}
    differing = sorted(name for name in made.keys() | stored.keys() if made.get(name) != stored.get(name))
    if "--check" in sys.argv[1:]:
        for name in differing:
            print(f"{name}.json differs from its source: run tools/tables/build.py", file=sys.stderr)
        return 1 if differing else 0
    TARGET.mkdir(parents=True, exist_ok=True)
    for name in differing:
        if name in made:
            (TARGET / f"{name}.json").write_text(made[name], encoding="utf-8")
            print(f"{name}.json")
        else:
            print(f"{name}.json has no source", file=sys.stderr)
    return 0


if __name__ == "__main__":
    sys.exit(main())
