"""What a player can hold, and what each thing turns into, is made of or contains.

Ids stay as they are: players own them, and servers, tables and rewards name them.
"""
from sources.heroes import HEROES
from sources.homeland_items import HOMELAND_ITEMS
from sources.packs import GIFT_BAGS, PACK_ITEMS

GOODS, MATERIAL, CARD, SOUL_STAR, POINTS = 0, 1, 2, 3, 5
ADD_USER_EXP, ADD_HERO_EXP, ADD_STAMINA, CALL_HERO = 0, 1, 2, 3
CHANGE, DECOMPOSE, COMPOSE, LADDER, BOX, GIFT_BAG, CHOICE = 11, 12, 13, 14, 15, 16, 19

REALMS = "修士 超凡 人仙 散仙 真仙 地仙 天仙 金仙 玄仙 半圣 准圣 真圣".split()
CARD_REALMS = range(1, 9)  # heroes are called at 金仙 at most
CARD_SOUL_STARS = {1: 1, 2: 2, 3: 4, 4: 6, 5: 9, 6: 12, 7: 16, 8: 20}

# id, name, measure word, sale value, description, effect, its parameter
GOODS_ITEMS = [
    (2001, "悟道茶", "盏", 500, "饮用后增加100点个人经验。", ADD_USER_EXP, 100),
    (2011, "黄级修炼丹", "颗", 100, "英杰服用后增加200点经验。", ADD_HERO_EXP, 200),
    (2012, "玄级修炼丹", "颗", 500, "英杰服用后增加2000点经验。", ADD_HERO_EXP, 2000),
    (2013, "地级修炼丹", "颗", 2000, "英杰服用后增加20000点经验。", ADD_HERO_EXP, 20000),
    (2014, "天级修炼丹", "颗", 8000, "英杰服用后增加200000点经验。", ADD_HERO_EXP, 200000),
    (2021, "小还丹", "颗", 500, "服用后恢复30点体力。", ADD_STAMINA, 30),
    (2022, "大还丹", "颗", 1000, "服用后恢复60点体力。", ADD_STAMINA, 60),
    (2103, "入世宝匣", "个", 5000, "打开后随机获得修炼丹、通络丹或炼宝砂。", BOX, 2103),
    (2243, "端午礼盒", "个", 5000, "打开后随机获得一份端午节礼物。", BOX, 2243),
    (2338, "中秋礼盒", "个", 5000, "打开后随机获得一份中秋节礼物。", BOX, 2338),
    (2439, "周年礼盒", "个", 5000, "打开后随机获得一份周年庆礼物。", BOX, 2439),
    (3000, "招贤宝匣", "个", 10000, "打开后随机获得一张英杰卡牌。", BOX, 3000),
    (3617, "符文宝匣", "个", 10000, "打开后随机获得一颗符文。", BOX, 3617),
    (3618, "圣文守护宝匣", "个", 10000, "打开后随机获得圣文所需的材料。", BOX, 3618),
    (5001, "灼澜宝匣", "个", 200, "灼澜大地上遗落的宝匣，打开后随机获得灵石或培养材料。", BOX, 5001),
    (7213, "新春礼盒", "个", 5000, "打开后随机获得一份春节礼物。", BOX, 7213),
    (7214, "元宵礼盒", "个", 5000, "打开后随机获得一份元宵节礼物。", BOX, 7214),
]

# Materials in rising ranks: first id, measure word, sale value of the lowest, what they are for, names. So many of one
# rank make one of the next.
RANKS_COST = 3
RISING = [
    (3001, "块", 50, "装备提升至{name}品级的材料。", "精良装备碎片 优质装备碎片 稀有装备碎片 史诗装备碎片 传说装备碎片 神话装备碎片 远古装备碎片 太古装备碎片 荒古装备碎片"),
    (3011, "颗", 50, "{name}品阶的英杰挣脱束缚时服用的丹药。", "白色通络丹 绿色通络丹 蓝色通络丹 紫色通络丹 橙色通络丹"),
    (3021, "颗", 500, "为{name}品阶的法宝注入灵气。", "灵气珠 灵元珠 灵魄珠 灵髓珠 混元珠"),
    (3062, "株", 300, "喂养力战英杰的坐骑，坐骑{name}级时使用。", "龙血草 龙血果 龙血芝 龙血参"),
    (3066, "株", 300, "喂养施法英杰的坐骑，坐骑{name}级时使用。", "凤灵草 凤灵果 凤灵芝 凤灵参"),
]
MOUNT_LEVELS = ["0到24", "25到49", "50到74", "75到99"]
USED_FOR = {
    3001: "精良 优质 稀有 史诗 传说 神话 远古 太古 荒古".split(),
    3011: "白色 绿色 蓝色 紫色 橙色".split(),
    3021: "后天灵宝 后天至宝 先天灵宝 先天至宝 洪荒灵宝".split(),
    3062: MOUNT_LEVELS,
    3066: MOUNT_LEVELS,
}

# id, name, measure word, sale value, description
MATERIAL_ITEMS = [
    (3061, "御兽灵契", "张", 10000, "与英杰的坐骑定下契约，激活坐骑。"),
    (3071, "迷天换命果", "颗", 50000, "使两位英杰交换所有的属性加成。"),
    (3098, "万能星魂", "颗", 1000, "可转换为任意一位英杰的星魂。"),
    (3131, "青龙魂石", "颗", 1000, "建设仙门青龙堂的基石。"),
    (3132, "白虎魂石", "颗", 1000, "建设仙门白虎堂的基石。"),
    (3133, "朱雀魂石", "颗", 1000, "建设仙门朱雀堂的基石。"),
    (3134, "玄武魂石", "颗", 1000, "建设仙门玄武堂的基石。"),
    (3135, "麒麟魂石", "颗", 1000, "建设仙门麒麟堂的基石。"),
    (3136, "五灵魂石", "颗", 1000, "可转换为建设仙门任意一堂的基石。"),
    (3166, "福缘令", "枚", 200, "每日活跃和充值所得的信物，可在商城换取限购物品。"),
    (3600, "北斗星图", "张", 5000, "可转换为北斗七星中任意一枚星玉。"),
    *((3601 + n, f"{star}星玉", "枚", 5000, f"七星道具，凝聚着{star}星的星辉。")
      for n, star in enumerate("天枢 天璇 天玑 天权 玉衡 开阳 摇光".split())),
    (3608, "金仙招贤令", "枚", 120000, "可转换为任意一位金仙境界英杰的卡牌。"),
    (3613, "大道精华", "份", 20000, "大道所凝的精华，可合成多种珍贵的材料。"),
    (3614, "矿脉之心", "颗", 5000, "元灵矿深处的结晶，可分解为炼宝砂。"),
    *((3621 + n, f"{star}命珠", "颗", 5000, f"修炼神魂时，用来点亮{star}命宫的宝珠。")
      for n, star in enumerate("摇光 开阳 玉衡 天权 天玑 天璇 天枢".split())),
    (3619, "圣文守护宝匣碎片", "块", 500, "集齐20块，可合成圣文守护宝匣。"),
    (3668, "道纹宝鉴", "面", 10000, "可转换为符文宝匣或法则道纹。"),
    (3675, "端午香囊", "个", 5000, "可转换为端午礼盒。"),
    (3689, "法则残卷", "卷", 5000, "可转换为断空法则或断界法则。"),
    (3691, "新春福牌", "枚", 5000, "可转换为新春礼盒。"),
    (3692, "元宵灯谜", "条", 5000, "可转换为元宵礼盒。"),
    (3991, "上品灵石", "块", 10000, "蕴含灵气的宝石，出售后可获得10000灵石。"),
    (3995, "阴阳逆转丹", "颗", 1000, "服用后转换性别，在个人中使用。"),
    (3996, "改名卡", "张", 1000, "可更改昵称，在个人中使用。"),
    (3997, "灵魂转移文书", "封", 1000, "交换或转移角色时所需的文书。"),
    (3999, "培养宝鉴", "面", 2400, "可转换为任意一种坐骑饲料或炼宝砂。"),
    (4000, "炼宝砂", "份", 100, "提升法宝等级的材料。"),
    (6001, "星魂精魄", "颗", 2000, "强化20到29级的符文时使用，失败最多掉落1级；40级及以上与星魂结晶一起使用。"),
    (6002, "星魂结晶", "颗", 4000, "强化30级及以上的符文时使用，失败最多掉落2级。"),
    (6003, "残缺道纹", "块", 500, "强化40级以下的符文所需的材料。"),
    (6004, "法则道纹", "块", 2500, "强化符文所需的材料，任何等级都可使用，成功率更高。"),
    (6005, "虚空道纹", "缕", 5000, "清除符文的一条属性，符文会掉落相应的等级。"),
    (6006, "断空法则", "道", 5000, "强化符文时屏蔽一组属性。"),
    (6007, "断界法则", "道", 5000, "强化符文时屏蔽一种加成。"),
    (6009, "大道法则", "道", 5000, "玄虚岛上参悟的法则，可转换为法则道纹或法则圣痕。"),
    (6008, "法则圣痕", "缕", 2500, "强化圣文所需的材料。"),
    *((6011 + n, f"{kind}精粹", "份", 1000, f"强化40级及以上的{kind}符文时，防止掉落等级。")
      for n, kind in enumerate("日曜 月曜 星曜 辰曜 阴曜 阳曜".split())),
    (6017, "混沌精粹", "份", 1000, "可转换为任意一种符文的精粹。"),
    (30000, "周年纪念玉", "块", 5000, "可转换为周年礼盒。"),
]

POINT_ITEMS = {51: "仙门贡献", 52: "真命积分", 53: "南疆贡献"}

CHANGES = {
    3062: [3066], 3063: [3067], 3064: [3068], 3065: [3069],
    3066: [3062], 3067: [3063], 3068: [3064], 3069: [3065],
    3098: range(4001, 4050),
    3136: range(3131, 3136),
    3600: range(3601, 3608),
    3608: range(801, 850),
    3668: [3617, 6004],
    3675: [2243],
    3689: [6006, 6007],
    3691: [7213],
    3692: [7214],
    3999: [*range(3062, 3070), 4000],
    6004: [6008],
    6008: [6004],
    6009: [6004, 6008],
    6017: range(6011, 6017),
    30000: [2439],
}
DECOMPOSITIONS = {3614: {4000: 20}}
COMPOSITIONS = {3619: (3618, 20), 6001: (6002, 3), 6003: (6004, 10)}  # so many make one
CHOICES = {3613: {3098: 1, 6005: 2, 3071: 30}}  # so many make one of these


def ladder(first, names):
    return {rank: {"item_id": first + rank - 1, "cost": RANKS_COST, "level": rank, "combine": rank < len(names)}
            for rank in range(1, len(names) + 1)}


def cards():
    return {realm * 100 + number: (realm, number) for realm in CARD_REALMS for number in range(1, len(HEROES) + 1)}


def row(item_id, name, quantifier, price, description, kind, level=1, effects=()):
    effects = [*effects]
    for code, section in ((CHANGE, CHANGES), (DECOMPOSE, DECOMPOSITIONS), (COMPOSE, COMPOSITIONS), (CHOICE, CHOICES)):
        if item_id in section:
            effects.append((code, item_id))
    return {"id": item_id, "name": name, "description": description, "level": level, "price": price,
            "quantifier": quantifier, "type": kind, "wav_dir": "",
            "effect": [code for code, _ in effects], "value": [value for _, value in effects]}


def prop_item():
    rows = [row(item_id, name, "个", 1, "", POINTS, 0) for item_id, name in POINT_ITEMS.items()]
    for item_id, (realm, number) in cards().items():
        name = HEROES[1000 + number]
        rows.append(row(item_id, name, "张", 15000 * realm, f"使用后召唤{REALMS[realm - 1]}境界的{name}。", CARD, realm,
                        [(CALL_HERO, 1000 + number), (DECOMPOSE, item_id)]))
    for item_id, name, quantifier, price, description, effect, value in GOODS_ITEMS:
        rows.append(row(item_id, name, quantifier, price, description, GOODS, 1, [(effect, value)]))
    for first, quantifier, price, description, names in RISING:
        names = names.split()
        for position, name in enumerate(names):
            text = description.format(name=USED_FOR[first][position])
            rows.append(row(first + position, name, quantifier, price * 2 ** position, text, MATERIAL, position + 1,
                            [(LADDER, first)] if position + 1 < len(names) else []))
    for position, realm in enumerate(REALMS[1:]):
        rows.append(row(3031 + position, f"{realm}金丹", "颗", 1000 * (position + 1),
                        f"{REALMS[position]}英杰服用后突破至{realm}境界。", MATERIAL, position + 1))
    rows += [row(*item, MATERIAL) for item in MATERIAL_ITEMS]
    for number in range(1, len(HEROES) + 1):
        name = HEROES[1000 + number]
        rows.append(row(4000 + number, f"{name}星魂", "颗", 500, f"提升{name}星级的材料。", SOUL_STAR))
    rows += [*HOMELAND_ITEMS, *PACK_ITEMS]
    table = {each["id"]: each for each in rows}
    assert len(table) == len(rows), "two items have the same id"
    return table


def prop_item_effect():
    return {
        CHANGE: {key: {"target": target} for key, target in CHANGES.items()},
        DECOMPOSE: {
            **{card: {"product": [4000 + number], "num": [CARD_SOUL_STARS[realm]]}
               for card, (realm, number) in cards().items()},
            **{key: {"product": list(parts), "num": list(parts.values())} for key, parts in DECOMPOSITIONS.items()},
        },
        COMPOSE: {key: {"product": product, "cost": cost} for key, (product, cost) in COMPOSITIONS.items()},
        LADDER: {first: ladder(first, names.split()) for first, _, _, _, names in RISING},
        GIFT_BAG: GIFT_BAGS,
        CHOICE: {key: [{"product": product, "cost": cost} for product, cost in products.items()]
                 for key, products in CHOICES.items()},
    }
