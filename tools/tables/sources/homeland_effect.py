"""The numbers of the homeland: what upgrades cost, what grows from what, and what the workshop makes."""
from sources.festivals import weeks
from sources.homeland_items import (CONTRACT, FERTILIZER, FODDER, HOMELAND_ITEMS, INSECTS, MATERIALS, RANKS, WEEDS, growing,
                                    material)
from sources.rewards import CODES, rewards

NOTHING = 0  # an operation that uses up no item
SOUNDS = {1: ("farm_11", "farm_12"), 2: ("farm_22", "farm_23")}  # sown, and tended or harvested

# Products of one run, what it takes, and how often it may be run; without a number, as often as wished.
RECIPES = """
1: 2011*50 = 10当归 5000灵石
2: 2012*10 = 10何首乌 10000灵石
3: 2013*5 = 5朱果 5碧藕 20000灵石
4: 5灵肥 = 5黄精 5元石
5: 5灵兽口粮 = 5当归 5元石
6: 1续工契 = 10元石 1000灵石
7: 2021*1 = 5黄精 5灵芝 5000灵石, 5
8: 2022*1 = 5人参 5雪莲 10000灵石, 5
9: 2014*2 = 5蟠桃 5人参果 5黄中李 50000灵石, 5
10: 3001*50 = 20元石 10000灵石, 10
11: 3011*50 = 20元石 10000灵石, 10
12: 4000*10 = 20元石 5火枣 10000灵石, 10
13: 3062*5 = 5当归 5人参 10000灵石, 5
14: 3066*5 = 5灵芝 5雪莲 10000灵石, 5
15: 3021*5 = 5锦鸡 5白兔 5梅花鹿 5000灵石, 5
16: 3022*5 = 3仙鹤 3玄龟 3青牛 10000灵石, 5
17: 3061*1 = 5雪貂 5火狐 5天马 200000灵石, 1
18: 3098*1 = 3青鸾 3蛟龙 3麒麟 100000灵石, 3
19: 1黄级地契 = 10灵芝 5梅花鹿 20元石 50000灵石
20: 1玄级地契 = 20灵芝 10梅花鹿 50元石 100000灵石
21: 1地级地契 = 10雪莲 5青牛 100元石 200000灵石
22: 1天级地契 = 10火枣 5天马 200元石 400000灵石
23: 3098*2 = 10艾草 50000灵石, 5
24: 3098*2 = 10月桂 50000灵石, 5
25: 3098*2 = 10年兽 50000灵石, 5
"""


def upgrades():
    levels = [10 * tier + star for tier in range(1, 5) for star in range(1, 6)]
    costs = {level: [{"cost": 3080 + following // 10, "num": 1}, {"cost": 8, "num": 5000 * (following // 10)}]
             for level, following in zip(levels, levels[1:])}
    return {**costs, levels[-1]: [{"cost": -1, "num": -1}] * 2}


def seedlings(kind):
    support, receive = SOUNDS[kind]
    rows = {}
    for young, grown, (_, _, tier, _, festival) in growing(kind):
        rows[young] = {"get_id": grown, "farm_lv": tier, "support_ogg": support, "receive_ogg": receive}
        if festival:
            rows[young]["allow_week"] = weeks(festival)
    return rows


def recipes():
    names = {**{item["name"]: item["id"] for item in HOMELAND_ITEMS}, **CODES}
    for line in RECIPES.strip().splitlines():
        number, rest = line.split(": ")
        product, formula = rest.split(" = ")
        formula, _, limit = formula.partition(", ")
        [made] = rewards(product, "item_id", names)
        yield int(number), {"processing_id": made["item_id"], "num": made["num"], "formula": rewards(formula, "item_id", names),
                            "times_limit": int(limit or 0), "cycle": 0}


def prop_farm_effect():
    care = {1: [NOTHING, NOTHING, FERTILIZER, WEEDS, INSECTS], 2: [NOTHING, NOTHING, FODDER, WEEDS, INSECTS], 3: [CONTRACT]}
    return {1: {level: {"upgrade": cost} for level, cost in upgrades().items()},
            2: {rank: {"range_id": [material(rank, 0), material(rank, len(MATERIALS) - 1)]} for rank in RANKS},
            3: {kind: [{"item_id": item} for item in items] for kind, items in care.items()},
            4: {kind: seedlings(kind) for kind in (1, 2)},
            5: dict(recipes())}
