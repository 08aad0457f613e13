"""What each sound of the game is made of. To add one, write a function under its path and run build.py.

The gesture cues are heard thousands of times a day beside the voice: they stay short, soft and low in the ear's
attention. Their direction is in their pitch: left is lower than right, up rises, down falls, a border is dull.
"""

import collections

from instruments import BELL, BOWL, DRUM, GONG, METAL, NYLON, WOOD, ZITHER, Sound, flute, rustle, speech, struck

Recipe = collections.namedtuple("Recipe", "make peak stereo quality")
RECIPES = {}


def recipe(path, peak=0.3, stereo=False, quality=1):
    """peak: how loud the loudest sample may be; the voice reaches 0.85. quality: of the ogg file, from -1 to 10."""

    def keep(make):
        RECIPES[path] = Recipe(make, peak, stereo, quality)
        return make

    return keep


def notes(text, instrument, gap, sound=None, at=0.0, loudness=1.0, side=0.0):
    """A row of notes, one every gap seconds; "-" is a rest, and D5+A5 sound together."""
    sound = sound or Sound()
    for place, chord in enumerate(text.split()):
        for note in chord.split("+") if chord != "-" else []:
            sound.add(at + place * gap, struck(note, instrument), loudness, side)
    return sound


# Gestures

UI = "base/res/sounds/ui/"


@recipe(UI + "SlidedLeft.ogg", 0.22)
def _():
    return notes("A4", NYLON, 0)


@recipe(UI + "SlidedRight.ogg", 0.22)
def _():
    return notes("E5", NYLON, 0)


@recipe(UI + "SlidedUp.ogg", 0.26)
def _():
    return notes("D5 A5", NYLON, 0.055)


@recipe(UI + "SlidedDown.ogg", 0.2)
def _():
    return notes("A4 D4", NYLON, 0.07)


@recipe(UI + "SlidedBorder.ogg", 0.34)
def _():
    return Sound().add(0, struck(130, DRUM[:2], 0.004)[:5000], 0.4).add(0, struck(620, WOOD))  # small speakers too


@recipe(UI + "item_hover.ogg", 0.14)
def _():
    return notes("D6", WOOD, 0)


@recipe(UI + "DoubleClicked.ogg", 0.22)
def _():
    return notes("A5 A5", WOOD, 0.07)


@recipe(UI + "dialog.ogg", 0.26)
def _():
    return notes("D5 B5", BELL[:4], 0.11)


@recipe(UI + "NumSlidedLeft.ogg", 0.2)
def _():
    return notes("D5 B4", WOOD, 0.035)


@recipe(UI + "NumSlidedRight.ogg", 0.2)
def _():
    return notes("D5 F#5", WOOD, 0.035)


@recipe("base/res/sounds/keyboard/numtouch.ogg", 0.14)
def _():
    return notes("B5", WOOD, 0)


@recipe("base/res/sounds/keyboard/top_scenetouch.ogg", 0.26)
def _():
    return notes("F#4+B4", WOOD, 0)


# The frame

@recipe("base/res/sounds/exitTips.ogg", 0.6)
def _():
    sound = notes("D4 A3", BOWL, 0.35, Sound(6.2, loop=True), loudness=0.35)
    return sound.add(1.1, speech("您要退出游戏吗？上滑退出，下滑返回。"), 1.2)


@recipe("base/res/sounds/logo.ogg", 0.6, stereo=True)
def _():
    sound = Sound(5.5).add(0, struck("D2", GONG, 0.02), 0.5)
    notes("D4 A4 D5 E5 F#5 A5 B5 D6", ZITHER, 0.14, sound, 0.4, 0.5, -0.3)
    notes("D5+A5 - D6", BELL, 0.35, sound, 1.8, 0.4, 0.3)
    return sound.room()


@recipe("base/res/sounds/pianhua.ogg", 0.65, stereo=True)
def _():
    sound = Sound(17)
    for bar in range(6):
        notes("D2 - - D2 - D2 D2 -", DRUM, 0.3, sound, bar * 2.4, 0.5 + 0.08 * bar)
        notes(("D3 A3 D4 A3 " if bar % 2 == 0 else "B2 F#3 B3 F#3 ") * 2, ZITHER, 0.3, sound, bar * 2.4, 0.35, -0.4)
    melody(sound, 2.4, 0.6, "D5:2 E5 F#5 A5:3 B5 A5:2 F#5 E5 F#5:4 B5:2 D6 B5 A5:3 -")
    sound.add(14.4, struck("D2", GONG, 0.01), 0.9)
    notes("D4+A4+D5+F#5+A5", ZITHER, 0, sound, 14.4, 0.4)
    return sound.room()


def melody(sound, at, beat, text, loudness=0.3, side=0.3):
    """Flute notes with their lengths in beats: "D5:2 E5 -"."""
    for part in text.split():
        note, _, beats = part.partition(":")
        seconds = float(beats or 1) * beat
        if note != "-":
            sound.add(at, flute(note, seconds), loudness, side)
        at += seconds


def calm(bars, tune, beat, drums=""):
    """Music to stay with for hours: broken chords on the zither, now and then a flute."""
    sound = Sound(len(bars) * 8 * beat, loop=True)
    for place, bar in enumerate(bars):
        notes(bar, ZITHER, beat, sound, place * 8 * beat, 0.4, -0.3)
        notes(drums, DRUM, beat, sound, place * 8 * beat, 0.35)
    melody(sound, 0, beat * 2, tune, 0.16)
    return sound.room(0.35)


# The login

LOGIN = "client/res/sound/login/"


@recipe(LOGIN + "login_bg.ogg", 0.6, stereo=True)
def _():
    return calm(
        ["D3 A3 D4 E4 F#4 E4 D4 A3", "B2 F#3 B3 D4 E4 D4 B3 F#3", "G2 D3 B3 D4 E4 D4 B3 D3", "A2 E3 A3 B3 E4 B3 A3 E3"] * 2,
        "A4:4 B4:2 A4:2 F#4:6 -:2 E4:3 D4:1 E4:4 -:8",
        0.42,
    )


@recipe(LOGIN + "reg_name_bg.ogg", 0.6, stereo=True)
def _():
    return calm(
        ["E3 B3 E4 G4 A4 G4 E4 B3", "C3 G3 E4 G4 A4 G4 E4 G3", "D3 A3 D4 E4 A4 E4 D4 A3", "E3 B3 D4 E4 B4 E4 D4 B3"] * 2,
        "-:4 B4:2 D5:2 E5:4 D5:2 B4:2 A4:6 -:2 G4:2 A4:2 B4:4",
        0.38,
    )


@recipe(LOGIN + "reg_name_yindao.ogg", 0.8)
def _():
    sound = notes("D5 A5", BELL, 0.2, loudness=0.2)
    return sound.add(
        0.9,
        speech(
            "欢迎来到灼澜。天地初开，先给自己取一个名字，再选择性别，然后确认。"
            "单指左右滑动，听每一项；上滑，进入这一项。"
        ),
    )


@recipe(LOGIN + "reg_name_finish.ogg", 0.6, stereo=True)
def _():
    sound = notes("D4 F#4 A4 D5 F#5 A5", ZITHER, 0.1, loudness=0.5, side=-0.2)
    notes("D5+A5 D6", BELL, 0.3, sound, 0.7, 0.4, 0.3)
    return sound.add(0.7, struck("D2", GONG, 0.02), 0.4).room()


# The game

SOUND = "client/res/sound/"


@recipe(SOUND + "bmg/PlazaBmg.mp3", 0.6, stereo=True)
def _():
    return calm(
        ["D3 A3 F#4 A4 B4 A4 F#4 A3", "G2 D3 B3 D4 G4 D4 B3 D3", "B2 F#3 D4 F#4 A4 F#4 D4 F#3", "A2 E3 C#4 E4 A4 E4 B3 E3",
         "G2 D3 B3 D4 E4 D4 B3 D3", "D3 A3 D4 F#4 A4 F#4 D4 A3", "E3 B3 E4 F#4 B4 F#4 E4 B3", "A2 E3 A3 B3 E4 B3 A3 E3"],
        "F#5:3 E5 D5:4 B4:2 D5:2 A4:4 -:4 D5:2 E5:2 F#5:3 A5 E5:4 -:4",
        0.36,
    )


@recipe(SOUND + "operation/Rank/Copy.ogg")
def _():
    return notes("A5", BELL[:4], 0, Sound().add(0, rustle(0.12, 2500, 5000), 0.8), 0.06, 0.6)


@recipe(SOUND + "operation/Rank/Copy_1.ogg")
def _():
    return notes("A5 D6", BELL[:4], 0.1, Sound().add(0, rustle(0.12, 2500, 5000), 0.8), 0.06, 0.6)


@recipe(SOUND + "operation/Person/Enter.ogg")
def _():
    return notes("A4 D5 F#5", WOOD, 0.09)


@recipe(SOUND + "operation/System/Enter.ogg")
def _():
    return notes("D5 - F#5 A5", WOOD, 0.06)


@recipe(SOUND + "Battle/NextPage.ogg")
def _():
    return notes("E4", NYLON, 0, Sound().add(0, rustle(0.22, 900, 4200)), 0.1, 0.5)


@recipe(SOUND + "guide/NewGuideTip.ogg", 0.4)
def _():
    return notes("A5 B5 D6 - A5", BELL, 0.13)


# Raising heroes: what has succeeded can be told by what rings, how far it has come by how high it rises.

HERO = SOUND + "operation/Yingjie/"


def success(tune, instrument, extra=None, gap=0.09):
    sound = notes(tune, instrument, gap, loudness=0.6)
    if extra is not None:
        sound.add(0, extra, 0.5)
    return sound


@recipe(HERO + "Enter.ogg")
def _():
    return notes("D4+A4 D5", ZITHER, 0.12)


@recipe(HERO + "TransferAttr.ogg", 0.4)
def _():
    return success("A5 F#5 D5 F#5 A5", ZITHER, rustle(0.6, 600, 3000))


@recipe(HERO + "UpBoundrySuc.ogg", 0.5, stereo=True)
def _():
    return success("D4 A4 D5 F#5 A5 D6", ZITHER, struck("D2", GONG, 0.02), 0.11).room()


@recipe(HERO + "UpQualitySuc.ogg", 0.45)
def _():
    return success("D5+F#5 E5+A5 F#5+B5 A5+D6", BELL, None, 0.14)


@recipe(HERO + "UpStarSuc.ogg", 0.4)
def _():
    return success("A5 B5 D6 E6 F#6 A6", BELL[:4], None, 0.07)


@recipe(HERO + "UpSkillLevelSuc.ogg", 0.4)
def _():
    return success("- - D6", BELL, flute("A4", 0.45, "A5"), 0.17)


@recipe(HERO + "UpEquipJieDuanSuc.ogg", 0.42)
def _():
    return success("B4 - B4 - F#5+B5", METAL, None, 0.11)


@recipe(HERO + "UpEquipPinJiSuc.ogg", 0.42)
def _():
    return success("D5 - D5 - A5+D6", METAL, struck("D5", BELL), 0.11)


@recipe(HERO + "UpFaBaoLevelSuc.ogg", 0.4)
def _():
    return success("D5 A5", BOWL, None, 0.2)


@recipe(HERO + "UpFaBaoLingQiSuc.ogg", 0.4)
def _():
    return success("E5 B5", BOWL, rustle(0.9, 400, 2500), 0.2)


@recipe(HERO + "UpFaBaoQualitySuc.ogg", 0.42)
def _():
    return success("D5 F#5 A5+D6", BOWL, None, 0.2)


@recipe(HERO + "UseCurFaBaoSuc.ogg", 0.4)
def _():
    return success("F#5 D5", METAL, struck("D4", BOWL), 0.08)


@recipe(HERO + "ZhengTuoSuc.ogg", 0.45)
def _():
    return success("F#4 C5 - A5 D6", METAL, struck(90, DRUM), 0.08)


@recipe(HERO + "ZhengTuoFail.ogg", 0.4)
def _():
    return success("F4 D4 A3", NYLON, struck(90, DRUM), 0.14)
