"""Equipment and magic weapons: their names and what they add to a hero."""
from sources.heroes import BEAST_FABAO, ENEMY_FABAO, PLAYERS, fabao
from sources.enemies import CASTS, STRIKES

# A piece of equipment has a name of its own at each of its ten grades: a word of its series, then what it is.
SERIES = {
    "火": "萤火 流火 赤焰 炎阳 离火 真火 业火 焚天 金乌 太阳",
    "水": "清溪 秋水 寒潭 沧浪 碧波 怒涛 沧海 弱水 天河 归墟",
    "风": "清风 回风 疾风 长风 罡风 追风 御风 扶摇 鲲鹏 九霄",
    "雷": "惊蛰 疾电 奔雷 紫电 青霆 震天 雷泽 神霄 天罚 劫雷",
    "山": "青石 磐石 苍岩 云岳 玄岩 镇岳 昆仑 撼地 擎天 不周",
    "木": "青竹 苍松 碧桃 紫檀 灵木 梧桐 若木 扶桑 菩提 建木",
    "星": "疏星 孤星 寒星 流星 七星 北斗 星河 天罡 紫微 混沌",
    "龙": "青蛇 赤鳞 玄蛟 虬龙 蟠龙 应龙 苍龙 烛龙 祖龙 太初",
    "云": "轻烟 流云 彩霞 暮云 紫霞 凌霄 瑶池 玉清 上清 太清",
    "影": "暗影 幽影 冥火 夜枭 噬魂 摄魄 幽冥 修罗 黄泉 无间",
    "金": "精铁 百炼 寒铁 玄铁 乌金 赤金 紫金 庚金 星陨 太白",
    "玉": "白玉 青玉 墨玉 碧玉 暖玉 寒玉 灵玉 昆玉 琼玉 通天",
}

# Slots 1 to 5, four pieces each: what it is called, its series and how its bonus is shared out.
ARMOUR = {
    1: [("护腕", "金", {"atkP": 40}), ("护腕", "云", {"atkM": 40}), ("护腕", "龙", {"atkP": 20, "atkM": 20}),
        ("护腕", "玉", {"defP": 20, "defM": 20})],
    2: [("战盔", "金", {"defP": 60, "hp": 20}), ("道冠", "云", {"defM": 60, "hp": 20}), ("战盔", "龙", {"hp": 80}),
        ("道冠", "玉", {"defP": 40, "defM": 40})],
    3: [("法袍", "云", {"defM": 50, "hp": 50}), ("战甲", "金", {"defP": 50, "hp": 50}), ("战甲", "山", {"hp": 100}),
        ("法袍", "玉", {"defP": 50, "defM": 50})],
    4: [("腰带", "金", {"hp": 40, "atkP": 20}), ("腰带", "云", {"hp": 40, "atkM": 20}), ("腰带", "山", {"hp": 70}),
        ("腰带", "影", {"hp": 40, "speed": 5})],
    5: [("战靴", "金", {"speed": 15}), ("云履", "云", {"speed": 15}), ("战靴", "山", {"speed": 8, "defP": 30}),
        ("战靴", "风", {"speed": 20})],
}
ENEMY_WEAPONS = {91: ("长刀", "金", STRIKES), 92: ("法杖", "木", CASTS), 93: ("利爪", "雷", STRIKES)}
ATTRIBUTES = ("hp", "atkP", "atkM", "defP", "defM", "speed")


def equipment(equip_id, slot, noun, series, shares):
    """The whole bonus of a piece is 5g² + 25g + 10 percent at grade g, and one more with each stage."""
    row = {"id": equip_id, "type": slot, "wav_dir": f"./{equip_id % 100:02}/"}
    for grade, word in enumerate(SERIES[series].split()):
        bonus = 5 * grade ** 2 + 25 * grade + 10
        row[str(grade)] = {"name": word + noun}
        for attribute in ATTRIBUTES:
            share = shares.get(attribute, 0) / 100
            row[str(grade)] |= {attribute: bonus * share, attribute + "_g": share}
    return row


def weapon(equip_id, name, kind):
    noun, series = name
    shares = {"atkP": 60, "atkM": 40} if kind == STRIKES else {"atkP": 40, "atkM": 60}
    return equipment(equip_id, 0, noun, series, shares)


def prop_equip():
    rows = [weapon(number, row[7].split(), STRIKES if row[4] > 50 else CASTS) for number, row in enumerate(PLAYERS, 1)]
    rows += [weapon(equip_id, (noun, series), kind) for equip_id, (noun, series, kind) in ENEMY_WEAPONS.items()]
    rows += [equipment(slot * 100 + variant, slot, *piece)
             for slot, pieces in ARMOUR.items() for variant, piece in enumerate(pieces, 1)]
    return {row["id"]: row for row in rows}


def prop_fabao():
    names = {**fabao(), ENEMY_FABAO[STRIKES]: "破阵战旗", ENEMY_FABAO[CASTS]: "摄魂幡", BEAST_FABAO: "上古妖丹"}
    bonus = {"hp": 0, "atkP": 50, "atkM": 50, "defP": 50, "defM": 50, "speed": 0}
    growth = {key + "_g": value / 10 for key, value in bonus.items()}
    return {key: {"id": key, "name": name, "skill": key, "wav_dir": "", **bonus, **growth}
            for key, name in names.items()}
