"""Skills written in a line, turned into what the battle reads and into the sentence that the player hears.

A line is one act or several, divided by "；". An act is a target, "：", and effects divided by "，":
    敌前一：物伤 90+1 x2，眩晕 30+0.2 1
deals 90 percent of the physical attack twice, 1 more with each skill level, and stuns with a chance of 30 percent
for one turn. Numbers that grow become placeholders, so the text always says what the skill does at its level.

In the rules an effect's `value` begins with its percentage (two of them where both attacks or defences are meant), and
ends with the blows or the turns; only a state has its turns first, then its chance.
"""
import re

ENEMY, ALLY, SELF = range(3)
SIDES = {"敌": (ENEMY, "敌方"), "己": (ALLY, "己方")}
WAYS = {"前一": (1, "前排一人"), "前排": (2, "前排全体"), "后一": (3, "后排一人"), "后排": (4, "后排全体"), "全体": (5, "全体"),
        "残血": (6, "生命最低的一人"), "两人": (7, "随机两人"), "三人": (8, "随机三人")}

# Kinds of effects, the `id` of an effect.
DAMAGE, DRAIN, HEAL, ATTRIBUTE, STATE, WOUND, RAGE, CLEANSE = range(1, 9)

# Word: kind, type, what the percentage is taken of.
HITS = {"物伤": (DAMAGE, 0, "物理攻击"), "法伤": (DAMAGE, 1, "法术攻击"), "双伤": (DAMAGE, 2, "物理攻击和法术攻击各"),
        "物吸": (DRAIN, 0, "物理攻击"), "法吸": (DRAIN, 1, "法术攻击"),
        "治疗": (HEAL, 0, "法术攻击{}%的生命"), "回春": (HEAL, 1, "{}%的最大生命")}
ATTRIBUTES = {"物攻": (1, "物理攻击"), "法攻": (2, "法术攻击"), "双攻": (3, "物理攻击和法术攻击"), "物防": (4, "物理防御"),
              "法防": (5, "法术防御"), "双防": (6, "物理防御和法术防御"), "速度": (7, "速度")}
PAIRS = ("双伤", "双攻", "双防")  # carry one number for each of the two

# The type is the bit of the state in a fighter's `status`, from 32 on in `status2`.
STATES = {
    "魅惑": (1, "魅惑{}回合，转而攻击同伴"), "麻痹": (2, "麻痹{}回合，无法普通攻击"), "混乱": (3, "混乱{}回合，敌我不分"),
    "眩晕": (4, "眩晕{}回合"), "迷茫": (5, "迷茫{}回合，无法使用技能"), "封印": (6, "法宝被封印{}回合"),
    "反弹": (7, "{}回合内反弹三成伤害"), "定身": (8, "定身{}回合"), "缠斗": (11, "{}回合内只能攻击施法者"),
    "格挡": (12, "{}回合内受到的伤害减半"), "诡计多端": (15, "中计{}回合，无法使用技能"), "巧舌如簧": (16, "听信谗言{}回合，无法普通攻击"),
    "飞头标记": (17, "被飞头纠缠{}回合，无法使用技能"), "酒池肉林": (18, "沉溺酒池肉林{}回合，无法行动"), "落马": (21, "落马{}回合，坐骑的加成消失"),
    "致盲": (23, "致盲{}回合，普通攻击落空"), "遁龙桩": (24, "被遁龙桩锁住{}回合，无法行动"), "禁疗": (25, "{}回合内无法恢复生命"),
    "必中": (26, "{}回合内攻击必定命中"), "黄河标记": (27, "陷入九曲黄河阵{}回合，无法使用技能"), "放逐标记": (28, "被放逐{}回合，无法行动"),
    "隐身": (29, "隐身{}回合，不会成为攻击目标"), "四海瓶": (31, "被收入四海瓶{}回合，无法行动"), "赤锁": (32, "被赤锁缚住{}回合，无法行动"),
    "物免": (34, "{}回合内免疫物理伤害"), "魔免": (35, "{}回合内免疫法术伤害"), "复生标记": (42, "{}回合内阵亡时可复活一次"),
}
WOUNDS = {"流血": 9, "中毒": 19, "灼烧": 22}

NUMBER = re.compile(r"([+-]?\d+(?:\.\d+)?)([+-]\d+(?:\.\d+)?)?$")
WHOLE_BATTLE = 99


class Number:
    """A value with its growth, and where the battle table keeps it."""

    def __init__(self, text):
        value, growth = NUMBER.match(text).groups()
        self.value, self.growth, self.positions = float(value), float(growth or 0), []


def turns(count):
    return "" if count == WHOLE_BATTLE else f"，持续{count}回合"


def effect(text, whose):
    """(kind, type, numbers with growth, fixed numbers, sentence with a number for each {}), of one effect."""
    word, *rest = text.split()
    if word in HITS:
        kind, subtype, base = HITS[word]
        numbers = [Number(part) for part in rest if part[0] != "x"]
        if kind == HEAL:
            return kind, subtype, numbers, [], f"为{whose}恢复{base}"
        blows = [int(part[1:]) for part in rest if part[0] == "x"]
        sentence = f"对{whose}" + (f"连续攻击{blows[0]}次，每次" if blows else "") + f"造成{base}{{}}%的伤害"
        return kind, subtype, numbers, blows, sentence + ("，将其中{}%化为自身生命" if kind == DRAIN else "")
    if word in ATTRIBUTES:
        subtype, name = ATTRIBUTES[word]
        last = int(rest[1]) if len(rest) > 1 else WHOLE_BATTLE
        change = "降低" if rest[0][0] == "-" else "提高"
        return ATTRIBUTE, subtype, [Number(rest[0])], [last], f"使{whose}{name}{change}{{}}%{turns(last)}"
    if word in STATES:
        subtype, name = STATES[word]
        chance, last = Number(rest[0]), int(rest[1])
        sentence = f"使{whose}" + name.format(last)
        if chance.value < 100:
            sentence = "有{}%的几率" + sentence
        return STATE, subtype, [chance], [last], sentence
    if word in WOUNDS:
        last = int(rest[1])
        return (WOUND, WOUNDS[word], [Number(rest[0])], [last],
                f"使{whose}{word}{last}回合，每回合损失施法者法术攻击{{}}%的生命")
    if word == "怒气":
        change = "减少" if rest[0][0] == "-" else "增加"
        return RAGE, 0, [Number(rest[0])], [], f"使{whose}怒气{change}{{}}点"
    return CLEANSE, 0, [], [], {
        "驱散": f"驱散{whose}的增益状态", "净化": f"清除{whose}的异常状态"}[word].replace("其的", "其")


def lists(kind, word, numbers, fixed):
    """The value and growth lists. A state's turns stand before its chance, all else begins with the percentage."""
    if word in PAIRS:
        numbers = numbers * 2
    first = len(fixed) if kind == STATE else 0
    for position, number in enumerate(numbers):
        number.positions.append(first + position + 1)
    values, growth = [number.value for number in numbers], [number.growth for number in numbers]
    if kind == STATE:
        return fixed + values, [0] * first + growth if any(growth) else []
    return values + fixed, growth if any(growth) else []


def spoken(number, act, effect_number, places):
    """A number as the text holds it: itself, or where it grows a placeholder for its address."""
    if number.growth == 0:
        return f"{abs(number.value):g}"
    addresses = [(act, effect_number, value, act, effect_number, growth)
                 for value in number.positions for growth in number.positions]
    return places(addresses)


def joined(parts):
    """A chance ends its clause: what follows happens whether it came true or not."""
    text = parts[0]
    for before, part in zip(parts, parts[1:]):
        text += ("；" if "几率" in before else "，并") + part
    return text


def read(line, places):
    """The acts of a skill line, and its sentence."""
    acts, sentences = [], []
    for act_number, act in enumerate(line.split("；"), 1):
        target, effects = act.split("：")
        side, way, whose = SELF, 0, "自身"
        if target != "自身":
            side, side_name = SIDES[target[0]]
            way, way_name = WAYS[target[1:]]
            whose = side_name + way_name
        row = {"target_type": side, "target_way": way, "effect": []}
        parts = []
        for effect_number, text in enumerate(effects.split("，"), 1):
            kind, subtype, numbers, fixed, sentence = effect(text, whose if effect_number == 1 or side == SELF else "其")
            value, growth = lists(kind, text.split()[0], numbers, fixed)
            row["effect"].append({"id": kind, "type": subtype, "value": value, "growth": growth})
            if kind == STATE and numbers[0].value >= 100:
                numbers = []
            parts.append(sentence.format(*(
                spoken(number, act_number, effect_number, places) for number in numbers)))
        acts.append(row)
        sentences.append(joined(parts))
    return acts, "；".join(sentences) + "。"
