"""Who calls out in the arenas and in the war. A signal makes one listen, and few words follow, for they are heard
often: a watchman knocks before a match, a zither leads through the choice of heroes, a horn calls to where the field
shrinks, a gong counts the victories in a row."""

import functools

import numpy as np

from battle.seals import seal
from instruments import VOICE_RATE, Evened, voice
from loudness import evened
from recipes import SOUND, recipe

# path: instrument, notes, seconds from note to note, when the words begin, and the words
CALLS = {
    "destiny/SignUpSuccess": ("编钟", "A4 D5 A5", 0.09, 0.3, "报名成功！"),
    "destiny/Time_3f": ("梆子", "A5 A5 A5", 0.13, 0.4, "三分钟后开战。"),
    "destiny/Time_1f": ("梆子", "A5", 0.13, 0.14, "一分钟后开战。"),
    "destiny/Time_30s": ("梆子", "A5 - A5 A5", 0.09, 0.38, "三十秒后开战。"),
    "destiny/Time_10s": ("鼓", "D3 D3 D3 D3 A3", 0.08, 0.42, "十秒后开战，准备！"),
    "WanXian/WanXianStart": ("螺", "A4 - - E5 - - - -", 0.16, 1.2, "万仙阵大战，开始！"),
}

# What the player does next, at each stage of choosing his heroes. He comes back to the later ones to change his mind.
STAGES = (
    "请选择第一位英杰。",
    "请选择第二位英杰。",
    "请选择第三位英杰。",
    "请选择第四位英杰。",
    "请选择最后一位英杰。",
    "现在分配坐骑和法宝的等级，每位英杰二十级。",
    "现在分配技能等级，五位英杰共用五百级。",
    "现在提升法宝品阶，五位英杰一共十二次。",
    "英杰准备好了。设好阵容，就可以报名参赛。",
)
RISING = "D4 E4 F#4 A4 B4 D5 E5 F#5 A5".split()
for number, words in enumerate(STAGES, 1):
    CALLS[f"destiny/destiny_{number}"] = ("筝", f"{RISING[number - 1]} A5", 0.09, 0.25, words)

VICTORIES = "两 三 四 五 六 七 八 九 十 十一".split()
HIGHER = "A3 C4 D4 E4 G4 A4 C5 D5 E5 G5 A5".split()
for number, words in enumerate([f"{count}连胜！" for count in VICTORIES] + ["势不可挡！"], 2):
    CALLS[f"WanXian/LianSha/Kill_{number}"] = ("小锣", f"{HIGHER[number - 2]} E5", 0.1, 0.2, words)

WORDS, SIGNAL = -16, -22  # how loud; what reads everything else reaches as much
LOUDEST = 0.85


def signal(instrument, tune, beat):
    """At the rate of the voice, which needs half the space."""
    sound = seal(np.random.default_rng(1), instrument, tune, beat)
    return evened(sound[: len(sound) // 2 * 2].reshape(-1, 2).mean(axis=1), SIGNAL, VOICE_RATE, 0.5)


def said(words):
    return evened(voice(words), WORDS, VOICE_RATE)


def call(instrument, tune, beat, at, words):
    return Evened(WORDS, rate=VOICE_RATE).add(0, signal(instrument, tune, beat)).add(at, said(words))


for name, parts in CALLS.items():
    recipe(f"{SOUND}{name}.ogg", LOUDEST, quality=0)(functools.partial(call, *parts))

# The field shrinks. The horn goes where the player is to go: to a side, up or down.
PLACES = (
    ("中心", 0, "A4 A4"),
    ("左下方", -1, "A4 D4"),
    ("右下方", 1, "A4 D4"),
    ("右上方", 1, "A4 D5"),
    ("左上方", -1, "A4 D5"),
)


def shrink(place, side, tune):
    start, end = (signal("号角", note, 0.25) for note in tune.split())
    sound = Evened(WORDS + 3, rate=VOICE_RATE).add(0, start).add(0.25, end, 1.2, 0.9 * side)  # on two ears
    return sound.add(0.55, said(f"万仙阵收缩，往{place}走！"))


for number, place in enumerate(PLACES, 1):
    path = f"{SOUND}WanXian/Points/Point_{number}.ogg"
    recipe(path, LOUDEST, stereo=True, quality=0)(functools.partial(shrink, *place))
