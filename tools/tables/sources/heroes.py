"""The heroes that a player can own, the enemy fighters, and what a hero wears and wields."""
from sources.enemies import CASTS, ENEMIES, FEMALE, GENERAL, LORD, MALE, OFFICER, SOLDIER, STRIKES

# life, sum of the two attacks, sum of the two defences
BALANCED, FIERCE, STURDY, FRAIL = (1500, 480, 158), (1400, 530, 142), (1800, 400, 190), (1300, 560, 130)

# Name, gender, mount, build, physical share of attack and of defence in percent, speed, weapon (word and series of
# names, see equipment.py), equipment of the slots 1 to 5 (the last digit of each id), magic weapon. The order gives the
# ids, 1001 up.
PLAYERS = [
    ("姬昌", MALE, "逍遥马", BALANCED, 65, 58, 25.25, "扇 火", "11211", "伏羲八卦盘"),
    ("伯邑考", MALE, "雪蹄白马", BALANCED, 38, 45, 24.5, "琴 云", "22122", "七香车"),
    ("雷震子", MALE, "风雷玄鹰", BALANCED, 62, 55, 28.75, "棍 雷", "13214", "风雷黄金棍"),
    ("黄飞虎", MALE, "五色神牛", BALANCED, 70, 60, 23.5, "枪 金", "11311", "金眼神莺"),
    ("李靖", MALE, "青骢马", BALANCED, 60, 55, 22.75, "戟 山", "11231", "黄金玲珑塔"),
    ("妲己", FEMALE, "九尾香辇", BALANCED, 30, 42, 27.5, "绫 影", "22124", "九尾迷魂帕"),
    ("费仲", MALE, "金铃骡", FRAIL, 35, 45, 26, "笔 影", "22142", "谗言金笔"),
    ("尤浑", MALE, "银铃骡", FRAIL, 35, 45, 25.75, "笏 影", "22142", "蔽日玉笏"),
    ("比干", MALE, "玉面驹", BALANCED, 32, 44, 22, "简 云", "22222", "七窍玲珑心"),
    ("土行孙", MALE, "穿山甲", FRAIL, 66, 60, 29.5, "棒 山", "13314", "捆仙绳"),
    ("姬发", MALE, "飞黄马", BALANCED, 64, 56, 25.5, "剑 龙", "13211", "白旄黄钺"),
    ("纣王", MALE, "乌骓马", FIERCE, 72, 60, 24.25, "刀 龙", "11311", "炮烙铜柱"),
    ("申公豹", MALE, "黑点虎", FIERCE, 34, 46, 28.25, "剑 影", "22124", "开天珠"),
    ("商容", MALE, "老青牛", STURDY, 40, 46, 19.5, "杖 木", "22232", "三朝玉笏"),
    ("杨戬", MALE, "银合马", FIERCE, 66, 54, 28, "三尖刀 星", "13214", "哮天犬"),
    ("闻仲", MALE, "墨麒麟", FIERCE, 58, 52, 26.25, "金鞭 龙", "13211", "雌雄双鞭"),
    ("黄天化", MALE, "玉麒麟", FIERCE, 67, 56, 27.25, "锤 金", "13314", "攒心钉"),
    ("龙须虎", MALE, "踏石云", STURDY, 68, 62, 20.25, "飞石 星", "11331", "崩山神石"),
    ("杨任", MALE, "云霞兽", BALANCED, 42, 48, 24.75, "枪 火", "23222", "五火神焰扇"),
    ("邓婵玉", FEMALE, "桃花马", FRAIL, 70, 56, 29.75, "双刀 风", "13314", "五光石"),
    ("金吒", MALE, "青狮", BALANCED, 61, 55, 24, "剑 金", "11211", "遁龙桩"),
    ("木吒", MALE, "白鹤", BALANCED, 63, 54, 26.5, "钩 水", "13214", "吴钩剑"),
    ("哪吒", MALE, "风火轮", FIERCE, 64, 55, 30, "尖枪 火", "13314", "乾坤圈"),
    ("赵公明", MALE, "黑虎", STURDY, 60, 58, 22.25, "鞭 金", "11331", "定海珠"),
    ("云霄", FEMALE, "青鸾", BALANCED, 30, 44, 26.75, "剑 云", "22222", "混元金斗"),
    ("琼霄", FEMALE, "鸿鹄", FIERCE, 33, 45, 27, "环 星", "22124", "金蛟剪"),
    ("碧霄", FEMALE, "花翎鸟", FIERCE, 35, 45, 27.75, "簪 水", "22124", "碧霞凤簪"),
    ("姜子牙", MALE, "四不相", STURDY, 38, 48, 21.5, "钓竿 水", "22232", "打神鞭"),
    ("韦护", MALE, "踏云驹", STURDY, 69, 60, 23.25, "杵 金", "11331", "降魔杵"),
    ("龙吉公主", FEMALE, "七彩鸾", BALANCED, 31, 43, 26.25, "剑 水", "22222", "雾露乾坤网"),
    ("魔礼青", MALE, "青鬃马", FIERCE, 62, 57, 24.5, "枪 风", "11311", "青云剑"),
    ("魔礼红", MALE, "赤鬃马", BALANCED, 40, 52, 23.75, "方天戟 火", "23222", "混元伞"),
    ("魔礼海", MALE, "黑鬃马", BALANCED, 36, 50, 23, "长枪 水", "22222", "碧玉琵琶"),
    ("魔礼寿", MALE, "白鬃马", FIERCE, 68, 56, 26, "双锏 山", "13314", "花狐貂"),
    ("殷郊", MALE, "赤烟驹", FIERCE, 65, 57, 25, "方天戟 雷", "11311", "番天印"),
    ("殷洪", MALE, "逍遥驹", FIERCE, 44, 48, 25.75, "剑 火", "23124", "阴阳镜"),
    ("高兰英", FEMALE, "胭脂马", FRAIL, 63, 54, 28.5, "日月刀 风", "13314", "太阳神针"),
    ("胡喜媚", FEMALE, "九头雉鸡", FRAIL, 32, 43, 29, "羽扇 风", "22124", "五彩雉翎"),
    ("王贵仁", FEMALE, "玉石辇", BALANCED, 30, 46, 25, "琵琶 云", "22222", "玉石琵琶"),
    ("孔宣", MALE, "孔雀翎车", FIERCE, 45, 50, 27.5, "大刀 星", "23124", "五色神光"),
    ("菡芝仙", FEMALE, "驾云舟", FRAIL, 33, 44, 28, "幡 风", "22124", "聚风袋"),
    ("龟灵圣母", FEMALE, "碧水玄龟", STURDY, 36, 50, 18.75, "剑 山", "22232", "日月珠"),
    ("金灵圣母", FEMALE, "七香云车", STURDY, 34, 48, 22.5, "如意 星", "22232", "四象塔"),
    ("乌云仙", MALE, "金鳌", STURDY, 66, 58, 21, "锤 影", "11331", "混元锤"),
    ("吕岳", MALE, "金眼驼", FIERCE, 28, 45, 24, "剑 木", "22222", "形天印"),
    ("郑伦", MALE, "火眼金睛兽", BALANCED, 63, 58, 24.75, "杵 火", "11211", "哼字神光"),
    ("陈奇", MALE, "金睛兽", BALANCED, 62, 58, 24.25, "杵 影", "11211", "哈字神光"),
    ("慈航道人", MALE, "金毛犼", STURDY, 29, 44, 21.75, "拂尘 云", "22232", "清净琉璃瓶"),
    ("太乙真人", MALE, "九色鹿", BALANCED, 32, 45, 25, "拂尘 火", "22222", "九龙神火罩"),
]

# Further magic weapons, 10050 up: their sounds lie under the id, so new ones go to the end.
MORE_FABAO = [
    ("纣王", "摘星玉玺"), ("申公豹", "飞头咒印"), ("杨戬", "缚妖索"), ("黄天化", "莫邪宝剑"), ("杨任", "神光法眼"), ("哪吒", "混天绫"),
    ("哪吒", "九龙金砖"), ("赵公明", "缚龙索"), ("云霄", "九曲黄河图"), ("姜子牙", "杏黄旗"), ("龙吉公主", "四海瓶"), ("殷郊", "落魂钟"),
    ("殷洪", "紫绶仙衣"), ("龟灵圣母", "玄龟宝甲"), ("金灵圣母", "龙虎如意"), ("乌云仙", "乌云宝幡"), ("吕岳", "瘟癀伞"),
    ("吕岳", "瘟疫钟"), ("慈航道人", "紫金铃"), ("慈航道人", "玉净瓶"), ("太乙真人", "太乙拂尘"), ("姜子牙", "封神榜"),
    ("龙吉公主", "鸾飞剑"), ("殷洪", "水火锋"), ("姬发", "轩辕神剑"),
]

HEROES = {1001 + position: row[0] for position, row in enumerate(PLAYERS)}

# Enemies have no magic weapon worth a name: they share three.
ENEMY_FABAO = {STRIKES: 10091, CASTS: 10092}
BEAST_FABAO = 10093
FIRST_BEAST = 100172
ENEMY_BUILD = {SOLDIER: (900, 300, 100), OFFICER: (1200, 400, 130), GENERAL: (1500, 480, 158), LORD: (3000, 640, 240)}


def fabao():
    """Magic weapons by id: each hero's first one has the hero's number."""
    names = [row[9] for row in PLAYERS] + [name for _, name in MORE_FABAO]
    return {10001 + position: name for position, name in enumerate(names)}


def attributes(build, attack_share, defence_share, speed):
    life, attack, defence = build
    return {"hp": life,
            "atkP": attack * attack_share / 100, "atkM": attack * (100 - attack_share) / 100,
            "defP": defence * defence_share / 100, "defM": defence * (100 - defence_share) / 100,
            "speed": speed}


def equip(weapon, variants):
    return {0: weapon, **{slot: slot * 100 + int(variant) for slot, variant in enumerate(variants, 1)}}


def player(number, name, gender, mount, build, attack_share, defence_share, speed, _, variants, weapon):
    ids = {name: fabao_id for fabao_id, name in fabao().items()}
    weapons = [weapon] + [more for owner, more in MORE_FABAO if owner == name]
    return {"id": 1000 + number, "name": name, "gender": gender, "type": STRIKES if attack_share > 50 else CASTS,
            "h_name": mount, **attributes(build, attack_share, defence_share, speed),
            "fabao": [ids[each] for each in weapons],
            "skill": {"s1": 1000 + number, "s2": 2000 + number, "sP": 3000 + number},
            "equip": equip(number, variants)}


def enemy_skills(hero_id, kind, rank):
    """Beasts have skills of their own; soldiers share one set, and the others take theirs from a few by their id."""
    if hero_id >= FIRST_BEAST:
        number = 301 + hero_id - FIRST_BEAST
        return {"s1": 1000 + number, "s2": 2000 + number, "sP": 3000 + number}
    if rank == SOLDIER:
        return {"s1": 1000, "s2": 100001, "sP": 3320 + rank}
    return {"s1": 1311 + 10 * kind + hero_id % 3, "s2": 2311 + 10 * kind + hero_id // 3 % 3, "sP": 3320 + rank}


def enemy(hero_id, name, gender, kind, rank):
    beast = hero_id >= FIRST_BEAST
    return {"id": hero_id, "name": name, "gender": gender, "type": kind, "h_name": "",
            **attributes(ENEMY_BUILD[rank], 65 if kind == STRIKES else 35, 55, 18 + rank * 2 + hero_id % 8 / 4),
            "fabao": [BEAST_FABAO if beast else ENEMY_FABAO[kind]],
            "skill": enemy_skills(hero_id, kind, rank),
            "equip": equip(93 if beast else 91 + kind, "11211" if kind == STRIKES else "22222")}


def prop_hero():
    players = [player(number, *row) for number, row in enumerate(PLAYERS, 1)]
    return {row["id"]: row for row in players + [enemy(*row) for row in ENEMIES]}
