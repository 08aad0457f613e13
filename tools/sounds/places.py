"""Cues and music of the game's places: one line each. A cue is a row of notes on one instrument; music is eight notes
a bar on the zither, a flute above them and, where it comes to blows, drums below."""

import functools

from instruments import BELL, BOWL, DRUM, GONG, METAL, NYLON, RATE, WOOD, ZITHER, Sound, rustle, speech, struck
from recipes import SOUND, calm, notes, recipe

# path: notes, instrument, seconds from note to note, loudness
CUES = {
    "guide/NewTip.ogg": ("B5 - B5", BELL[:4], 0.1, 0.3),
    "operation/Activity/Enter.ogg": ("A4 D5 F#5", BELL[:4], 0.08, 0.3),
    "operation/Bag/Enter.ogg": ("D4 A4", WOOD, 0.08, 0.4),
    "operation/Bag/EnterGood.ogg": ("E5 A4", WOOD, 0.06, 0.35),
    "operation/Bag/EnterMaterial.ogg": ("A4 E4", METAL, 0.06, 0.25),
    "operation/Bag/EnterCard.ogg": ("D5 E5 F#5", NYLON, 0.04, 0.3),
    "operation/Bag/EnterStarSoul.ogg": ("A5 E6", BOWL, 0.08, 0.3),
    "operation/Bag/OperatSuc.ogg": ("D5 A5", ZITHER, 0.1, 0.35),
    "operation/Bag/BeiHaiOp.ogg": ("D4 E4 A4 B4 E5", BOWL, 0.12, 0.4),
    "operation/BattleField/Auto.ogg": ("A4 A4 E5", WOOD, 0.07, 0.35),
    "operation/BattleField/Manual.ogg": ("E5 A4 A4", WOOD, 0.07, 0.35),
    "operation/BattleField/CanReleaseFaBao.ogg": ("D6 A6", BOWL, 0.07, 0.35),
    "operation/BattleField/Enter.ogg": ("D2 D2 A2", DRUM, 0.12, 0.5),
    "operation/BattleField/SaveArraySuc.ogg": ("D3 D4 A4", ZITHER, 0.08, 0.4),
    "operation/BattleField/SkipBattle.ogg": ("A5 F#5 E5 D5 B4 A4", ZITHER, 0.05, 0.4),
    "operation/BattleField/StartBattle.ogg": ("D2 - D2 D2 D2 - A2+D2", DRUM, 0.1, 0.6),
    "operation/BattleField/Wave.ogg": ("D2 A2 D2 A2", DRUM, 0.11, 0.5),
    "operation/BattleField/WinBattle.ogg": ("D4+A4 F#4+D5 A4+F#5 - D5+A5+D6", ZITHER, 0.16, 0.6),
    "operation/BattleField/FailBattle.ogg": ("A4 F4 E4 - D3+A3", ZITHER, 0.24, 0.5),
    "operation/BattleField/SaoDang.ogg": ("D5 D5 A5 A5 D6", METAL, 0.07, 0.4),
    "operation/Rank/Enter.ogg": ("D5 F#5 A5 D6", METAL, 0.07, 0.3),
    "operation/Rank/LingLong_1.ogg": ("D5 - A5 - D6", BOWL, 0.16, 0.4),
    "operation/Shop/Enter.ogg": ("B5 E6 B6", METAL, 0.06, 0.25),
    "operation/XunXian/Enter.ogg": ("A4 B4 E5 A5", BOWL, 0.12, 0.35),
    "operation/XunXian/DrawCardGood.ogg": ("D5 A5", BELL, 0.16, 0.4),
    "operation/XunXian/DrawCardBetter.ogg": ("D5 F#5 A5 D6", BELL, 0.12, 0.45),
    "operation/XunXian/DrawCardBest.ogg": ("D4+D5 A4+A5 D5+D6 F#5+F#6 A5+A6", BELL, 0.12, 0.5),
    "operation/XunXian/Solicit_Enter.ogg": ("E4 A4 B4", ZITHER, 0.14, 0.4),
    "operation/XunXian/Solicit_Suc.ogg": ("A4 D5 F#5 A5", ZITHER, 0.1, 0.45),
    "operation/XunXian/Solicit_Fail.ogg": ("F#4 E4 B3", ZITHER, 0.16, 0.4),
    "social/Enter.ogg": ("F#5 A5", NYLON, 0.07, 0.3),
    "social/tips.ogg": ("D6 D6", BELL[:4], 0.12, 0.35),
    "WordTip.ogg": ("A5", NYLON, 0, 0.25),
    "SiLiaoTip.ogg": ("A5 F#6", NYLON, 0.08, 0.3),
    "XianMenTip.ogg": ("D5 A5", NYLON, 0.08, 0.28),
    "SoundOver.ogg": ("A5 D5", WOOD, 0.08, 0.3),
    "ZuoChangAn.ogg": ("D5", NYLON, 0, 0.3),  # the left button is held: type
    "YouChangAn.ogg": ("A5 A5", WOOD, 0.1, 0.35),  # the right one: speak after this
    "SendSuccess.ogg": ("D5 A5 D6", NYLON, 0.06, 0.3),
    "QuXiaoFaSong.ogg": ("A4 D4", WOOD, 0.1, 0.35),
}

# path: bars, flute, seconds a note, drums
MUSIC = {
    "BattleBg.mp3": (
        "E3 B3 E4 B3 G3 D4 E4 B3|D3 A3 D4 A3 G3 D4 B3 A3|C3 G3 E4 G3 D3 A3 D4 A3|E3 B3 E4 G4 A4 G4 E4 B3",
        "E5:2 G5 A5 B5:4 A5:2 G5 E5 D5:4", 0.2, "E2 - - E2 E2 - E2 -"),
    "BattleField.mp3": (
        "A2 E3 A3 E3 C4 E3 A3 E3|G2 D3 G3 D3 B3 D3 G3 D3|F2 C3 A3 C3 F3 C3 A3 C3|E2 B2 E3 B3 E4 B3 E3 B2",
        "-:4 A4:2 C5:2 D5:4 E5:4", 0.27, "A2 - - - A2 - A2 -"),
    "ChapterAndStageBg.mp3": (
        "D3 A3 D4 E4 G4 E4 D4 A3|C3 G3 C4 E4 G4 E4 C4 G3|G2 D3 G3 B3 D4 B3 G3 D3|A2 E3 A3 D4 E4 D4 A3 E3",
        "G4:3 A4 D5:4 -:2 C5:2 A4:4", 0.33, ""),
    "BeiHai.ogg": (
        "B2 F#3 B3 C#4 F#4 C#4 B3 F#3|G2 D3 G3 B3 F#4 B3 G3 D3|E2 B2 E3 G3 B3 G3 E3 B2|F#2 C#3 F#3 B3 C#4 B3 F#3 C#3",
        "F#5:6 E5:2 C#5:4 B4:4", 0.42, ""),
    "Destiny.ogg": (
        "D3 A3 D4 F4 A4 F4 D4 A3|C3 G3 C4 E4 G4 E4 C4 G3|A#2 F3 A#3 D4 F4 D4 A#3 F3|A2 E3 A3 D4 E4 D4 A3 E3",
        "D5:3 F5 A5:4 G5:2 F5 E5 D5:4", 0.25, "D2 - - D2 D2 - - -"),
    "HomeLandBg.mp3": (
        "G3 D4 G4 A4 B4 A4 G4 D4|E3 B3 E4 G4 A4 G4 E4 B3|C3 G3 E4 G4 B4 G4 E4 G3|D3 A3 D4 E4 A4 E4 D4 A3",
        "D5:2 E5 G5 A5:4 G5:2 E5:2 D5:4", 0.34, ""),
    "ShengShou.ogg": (
        "E2 B2 E3 F#3 B3 F#3 E3 B2|G2 D3 G3 A3 D4 A3 G3 D3|A2 E3 A3 B3 E4 B3 A3 E3|B2 F#3 B3 D4 F#4 D4 B3 F#3",
        "-:8 B4:2 D5:2 E5:4", 0.3, "E2 - E2 - - - E2 -"),
    "WanXian.ogg": (
        "A2 E3 A3 E3 A3 E3 C4 E3|A2 E3 B3 E3 C4 E3 D4 E3|F2 C3 F3 C3 A3 C3 F3 C3|G2 D3 G3 D3 B3 D3 E4 D3",
        "A4 C5 D5:2 E5:4 D5 C5 A4:2 G4:4", 0.22, "A2 A2 - A2 - A2 A2 -"),
    "DongTianBg.mp3": (
        "F#2 C#3 F#3 A3 C#4 A3 F#3 C#3|D3 A3 D4 F#4 A4 F#4 D4 A3|E2 B2 E3 A3 B3 A3 E3 B2|C#3 F#3 C#4 E4 F#4 E4 C#4 F#3",
        "C#5:4 E5:2 F#5:6 -:4", 0.4, ""),
    "JingJiTianTiBg.mp3": (
        "D3 D4 A3 D4 F#3 D4 A3 D4|E3 E4 B3 E4 G3 E4 B3 E4|F#3 F#4 C#4 F#4 A3 F#4 C#4 F#4|A2 A3 E3 A3 C#4 A3 E3 A3",
        "F#5 A5 B5:2 A5:4 F#5 E5 D5:2 E5:4", 0.22, "D2 - D2 - D2 - D2 D2"),
    "RankBg.mp3": (
        "D3 A3 D4 F#4 A4 D5 A4 F#4|B2 F#3 B3 D4 F#4 B4 F#4 D4|G2 D3 G3 B3 D4 G4 D4 B3|A2 E3 A3 C#4 E4 A4 E4 C#4",
        "A5:3 F#5 D5:4 E5:2 F#5:2 A5:4", 0.28, ""),
    "XianMen.ogg": (
        "C3 G3 C4 D4 G4 D4 C4 G3|A2 E3 A3 C4 E4 C4 A3 E3|F2 C3 F3 A3 C4 A3 F3 C3|G2 D3 G3 C4 D4 C4 G3 D3",
        "G4:2 A4:2 C5:4 D5:2 C5:2 A4:4", 0.36, ""),
    "XuanhuandaoBg.mp3": (
        "E3 A3 B3 E4 F#4 E4 B3 A3|D3 G3 A3 D4 E4 D4 A3 G3|C3 G3 B3 E4 G4 E4 B3 G3|B2 F#3 A3 D4 E4 D4 A3 F#3",
        "B4:4 -:2 A4:2 F#5:4 E5:4", 0.3, "E2 - - - - - E2 -"),
    "FangShi.ogg": (
        "G3 B3 D4 G4 E4 D4 B3 D4|C3 E4 G3 E4 D3 D4 A3 D4|G3 B3 E4 G4 A4 G4 E4 D4|A2 E3 C4 E4 D3 A3 D4 A3",
        "B5 A5 G5:2 E5 G5 D5:2 E5 G5 A5:2 B5:4", 0.24, ""),
    "FindGodBg.mp3": (
        "A3 E4 A4 B4 E5 B4 A4 E4|F#3 C#4 F#4 A4 C#5 A4 F#4 C#4|D3 A3 D4 F#4 A4 F#4 D4 A3|E3 B3 E4 F#4 B4 F#4 E4 B3",
        "E5:6 F#5:2 A5:6 -:2", 0.4, ""),
    "LingLong.ogg": (
        "D4 A4 D5 E5 A5 E5 D5 A4|B3 F#4 B4 D5 F#5 D5 B4 F#4|G3 D4 G4 B4 D5 B4 G4 D4|A3 E4 A4 B4 E5 B4 A4 E4",
        "-:8 F#5:4 E5:4", 0.38, ""),
}


def music(bars, tune, beat, drums):
    return calm(bars.split("|") * 2, f"{tune} -:16 {tune}", beat, drums)


for name, (tune, instrument, gap, peak) in CUES.items():
    recipe(SOUND + name, peak)(functools.partial(notes, tune, instrument, gap))
for name, score in MUSIC.items():
    recipe(SOUND + "bmg/" + name, 0.6, stereo=True)(functools.partial(music, *score))


@recipe(SOUND + "xuanhuandao/refresh_box.wav", 0.4)
def _():
    return notes("D5 A5 D6", BOWL, 0.12, Sound().add(0, rustle(0.5, 500, 3000), 0.6))


@recipe(SOUND + "xuanhuandao/pick_up_box.wav", 0.35)
def _():
    return notes("A5 D6", METAL, 0.05, Sound().add(0, struck(200, WOOD)))


# In a battle one's own side stands on the left, the enemy on the right.

@recipe(SOUND + "Battle/DoubleUp.ogg", 0.3, stereo=True)
def _():
    return notes("F#4 C#5", NYLON, 0.06, side=0.8)


@recipe(SOUND + "Battle/DoubleDown.ogg", 0.3, stereo=True)
def _():
    return notes("A4 D4", ZITHER, 0.06, side=-0.8)


@recipe(SOUND + "destiny/BeginBattle.ogg", 0.7, stereo=True)
def _():
    sound = notes("D2 - D2 - D2 D2 D2 D2 D2+A2", DRUM, 0.11, loudness=0.8)
    sound.add(0.95, struck("D2", GONG, 0.01)[: 3 * RATE], 0.35)
    return sound.add(1.1, speech("对手到了，开战！"), 1.1).room(0.15)
