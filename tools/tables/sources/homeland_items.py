"""What grows in a homeland, what it yields, and what building and tending it takes: rows for prop_item."""
HOMELAND_BAG = 4
BOX = 15

# What is harvested, its measure word, the tier of plot that it needs, what one sells for, and the festival in whose week
# alone it can be put out. It grows from a seedling or a young one of the same name.
FARM = [
    ("黄精", "根", 1, 400, None),
    ("当归", "根", 1, 500, None),
    ("灵芝", "朵", 1, 600, None),
    ("何首乌", "块", 2, 1000, None),
    ("人参", "根", 2, 1200, None),
    ("雪莲", "朵", 2, 1500, None),
    ("朱果", "颗", 3, 2500, None),
    ("碧藕", "节", 3, 3000, None),
    ("火枣", "颗", 3, 3500, None),
    ("蟠桃", "颗", 4, 6000, None),
    ("人参果", "颗", 4, 7000, None),
    ("黄中李", "颗", 4, 8000, None),
    ("艾草", "束", 1, 2000, "端午节"),
    ("月桂", "枝", 1, 2000, "中秋节"),
]
PASTURE = [
    ("锦鸡", "只", 1, 500, None),
    ("白兔", "只", 1, 600, None),
    ("梅花鹿", "头", 1, 700, None),
    ("仙鹤", "只", 2, 1200, None),
    ("玄龟", "只", 2, 1400, None),
    ("青牛", "头", 2, 1700, None),
    ("雪貂", "只", 3, 2800, None),
    ("火狐", "只", 3, 3300, None),
    ("天马", "匹", 3, 3800, None),
    ("青鸾", "只", 4, 6500, None),
    ("蛟龙", "条", 4, 7500, None),
    ("麒麟", "头", 4, 8500, None),
    ("年兽", "头", 1, 2000, "春节"),
]
KINDS = {1: (FARM, 3201, 3221), 2: (PASTURE, 3241, 3261)}  # land kind: first young one, first grown one
YOUNG_PRICE = 3  # a young one is worth as much as so many grown ones

# Land upgrades ask for materials: six kinds in five ranks, 3101 to 3130.
MATERIALS = [
    ("根", "松木 檀木 灵木 仙木 建木"),
    ("块", "青石 云石 寒玉石 星陨石 补天石"),
    ("袋", "黄土 黑土 灵土 仙土 息壤"),
    ("壶", "山泉 甘泉 灵泉 仙泉 天河水"),
    ("锭", "生铁 精铁 玄铁 寒铁 神铁"),
    ("条", "麻绳 青藤 金丝藤 龙筋藤 捆仙藤"),
]
RANKS = range(1, 6)
MATERIAL_PRICE = {1: 1000, 2: 2000, 3: 4000, 4: 8000, 5: 16000}

TIERS = "黄玄地天"
PLOTS = ["普通", "高级", "灵气", "仙灵"]
NUMERALS = "一二三四五"
FERTILIZER, FODDER, WEEDS, INSECTS, CONTRACT, ORE = 3291, 3292, 3293, 3294, 3295, 3290


def row(item_id, name, quantifier, description, price, level=1, effect=None):
    return {"id": item_id, "name": name, "description": description, "level": level, "price": price,
            "quantifier": quantifier, "type": HOMELAND_BAG, "wav_dir": "",
            "effect": [effect[0]] if effect else [], "value": [effect[1]] if effect else []}


def growing(kind):
    """(id of the young one, id of the grown one, its line above)"""
    lines, first_young, first_grown = KINDS[kind]
    return [(first_young + n, first_grown + n, line) for n, line in enumerate(lines)]


def material(rank, kind):
    return 3101 + (rank - 1) * len(MATERIALS) + kind


def grown_items():
    uses = {1: "家园种出的仙草，可在加工坊加工，也可出售换取灵石。", 2: "家园养大的灵兽，可在加工坊驯养，也可出售换取灵石。"}
    for kind, verb, place in ((1, "播种", "土壤"), (2, "放养", "兽舍")):
        for young, grown, (name, measure, tier, price, festival) in growing(kind):
            where = "任何" if tier == 1 else PLOTS[tier - 1] + "及以上的" * (tier < 4)
            when = f"只能在{festival}所在的一周{verb}" if festival else f"可在{where}{place}{verb}"
            young_name, young_measure = (f"{name}苗", "株") if kind == 1 else (f"{name}幼崽", measure)
            yield row(young, young_name, young_measure, f"{when}，成熟后收获{name}。", price * YOUNG_PRICE // 2, tier)
            yield row(grown, name, measure, uses[kind], price, tier)


def building_items():
    for rank in RANKS:
        for kind, (measure, names) in enumerate(MATERIALS):
            yield row(material(rank, kind), names.split()[rank - 1], measure,
                      f"{NUMERALS[rank - 1]}阶建材，用于扩建和升级家园的土地、兽舍和矿脉。", MATERIAL_PRICE[rank], rank)
        yield row(2060 + rank, f"{NUMERALS[rank - 1]}阶建材箱", "个",
                  f"打开后随机获得一份{NUMERALS[rank - 1]}阶建材。", MATERIAL_PRICE[rank], rank, (BOX, rank))
    yield row(2066, "百宝建材箱", "个", "打开后随机获得一份一阶至五阶的建材。", 5000, 1, (BOX, 6))
    for tier, name in enumerate(TIERS, 1):
        yield row(3080 + tier, f"{name}级地契", "张", f"提升家园等级的凭证，家园升至{name}级各星时使用。", 20000 * tier, tier)


HOMELAND_ITEMS = [
    *grown_items(),
    *building_items(),
    row(ORE, "元石", "颗", "元灵矿中开采出的矿石，可用于加工坊加工。", 500),
    row(FERTILIZER, "灵肥", "袋", "给仙草施肥，让仙草恢复健康，长势更好。", 1000),
    row(FODDER, "灵兽口粮", "份", "喂养兽舍里的灵兽，让灵兽恢复健康，长得更壮。", 1000),
    row(WEEDS, "杂草", "捆", "拜访好友家园时，可以放到好友的土地或兽舍里。", 200),
    row(INSECTS, "虫子", "只", "拜访好友家园时，可以放到好友的土地或兽舍里。", 200),
    row(CONTRACT, "续工契", "张", "让元灵矿里的矿工多劳作两个小时，每名矿工只能使用一次。", 2000),
]
