"""What the client's own voice tells in recordings. Each line of a file in texts/ is one: its path under client/res,
without the ending, and then what is said. Numbers and characters are read as in the client.

    sound/guide/1_1/Story1 欢迎来到灼澜。单指向右滑动，听下一项。
"""

import functools
import pathlib

from instruments import VOICE_RATE, Sound, voice
from recipes import recipe

UNHURRIED = 185  # words a minute; the client begins at 230


def told(text, speed=UNHURRIED):
    return Sound(rate=VOICE_RATE).add(0, voice(text, speed))


def narrate(path, text):
    recipe(f"client/res/{path}.ogg", peak=0.8, quality=0)(functools.partial(told, text))


for file in sorted((pathlib.Path(__file__).parent / "texts").glob("*.txt")):
    for line in file.read_text().splitlines():
        if line and not line.startswith("#"):
            narrate(*line.split(maxsplit=1))
