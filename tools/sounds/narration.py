"""What the client's own voice tells in recordings. Each line of a file in texts/ is one: its path under client/res,
without the ending, and then what is said. Numbers and characters are read as in the client.

    sound/guide/1_1/Story1 欢迎来到灼澜。单指向右滑动，听下一项。

The story of the campaign stands with its chapters and stages, among the sources of the tables.
"""

import functools
import pathlib

import tables  # noqa: F401
from instruments import VOICE_RATE, Sound, voice
from recipes import recipe
from sources.campaign import prop_chapter, prop_stage
from sources.tales import clips

UNHURRIED = 185  # words a minute; the client begins at 230


def told(text, speed=UNHURRIED):
    return Sound(rate=VOICE_RATE).add(0, voice(text, speed))


def narrate(path, text):
    recipe(f"client/res/{path}.ogg", peak=0.8, quality=0)(functools.partial(told, text))


for file in sorted((pathlib.Path(__file__).parent / "texts").glob("*.txt")):
    for line in file.read_text().splitlines():
        if line and not line.startswith("#"):
            narrate(*line.split(maxsplit=1))

# The practice server's neighbours speak in a chat, in the form in which phones record.
recipe("client/res/sound/social/neighbour.mp3", peak=0.8)(functools.partial(told, "我在呢。这会儿不方便打字，你说吧。"))

chapters, stages = prop_chapter(), prop_stage()
for (chapter, number), (before, after) in clips():
    stage = stages[chapter][chapter * 100 + number]
    if number == 1:
        narrate(f"sound/Battle/Preface_{chapters[chapter]['story_id_start']}", chapters[chapter]["description"])
    narrate(f"sound/Battle/Stage_Begin_{stage['story_id_start']}", before)
    if after:
        narrate(f"sound/Battle/Stage_End_{stage['story_id_end']}", after)
