"""Who sounds how. Weapon and element of the players' heroes are those of their tables; the rest is said here.

Whoever is added gets a line: an enemy without one would have no sounds. What stands side by side in a line-up should
differ in voice and instrument; alike.py names those who are too much alike.
"""

import collections

import tables  # noqa: F401
from sources.enemies import ENEMIES, SOLDIER
from sources.heroes import PLAYERS

Character = collections.namedtuple("Character", "weapon element voice shout instrument tune")

# name: voice, shout, instrument and tune of the seal
HEROES = {
    "姬昌": ("老", "he", "古琴", "D3 A3 D4"),
    "伯邑考": ("少", "yi", "筝", "F#4 A4 B4 - A4"),
    "雷震子": ("壮", "zha", "甲片", "A5 A5 - D5"),
    "黄飞虎": ("将", "ha", "唢呐", "D5 - A4 D5"),
    "李靖": ("将", "ho", "编钟", "D4 - D4 A3"),
    "妲己": ("媚", "yi-a", "二胡", "B5 A5 F#5"),
    "费仲": ("奸", "he-he", "三弦", "F#4 E4"),
    "尤浑": ("文", "o-ho", "木鱼", "A4 - F#4 A4"),
    "比干": ("老", "ai", "古琴", "E4 B4"),
    "土行孙": ("粗", "hu", "梆子", "A4 D5 A4 D5"),
    "姬发": ("少", "he-a", "号角", "D4 A4 D5"),
    "纣王": ("粗", "ha-ha", "号角", "D3 - D3 A3"),
    "申公豹": ("奸", "hei", "笛", "D5 C#5 A4"),
    "商容": ("老", "o", "钵", "A3 - - D4"),
    "杨戬": ("壮", "he-ya", "笛", "A4 D5 A5"),
    "闻仲": ("将", "zha", "大锣", "D4 - A3 D3"),
    "黄天化": ("少", "ha", "小锣", "D5 - D5 D5"),
    "龙须虎": ("石", "ao", "鼓", "D3 D3 - D3"),
    "杨任": ("文", "hu", "扬琴", "E5 B4 E5"),
    "邓婵玉": ("女", "ya", "琵琶", "A4 A4 D5"),
    "金吒": ("壮", "he", "笙", "D4 A4"),
    "木吒": ("少", "o-ya", "木鱼", "D5 A4 D5 - D5"),
    "哪吒": ("童", "ya-ha", "铃", "A5 D6 - A5"),
    "赵公明": ("粗", "ho", "三弦", "D3 A3 D3"),
    "云霄": ("母", "hi", "箫", "D5 - B4 A4"),
    "琼霄": ("女", "ha", "筝", "B5 A5 F#5"),
    "碧霄": ("女", "hei", "笛", "F#5 E5 F#5 A5"),
    "姜子牙": ("老", "hei-a", "埙", "A4 - D5"),
    "韦护": ("道", "ha", "钵", "D5 A4"),
    "龙吉公主": ("母", "i-u", "磬", "D5 F#5 A5"),
    "魔礼青": ("粗", "za", "甲片", "D4 E4 D4"),
    "魔礼红": ("壮", "ho-a", "二胡", "D4 A4 - D4"),
    "魔礼海": ("文", "ho", "琵琶", "D4 F#4 A4 B4"),
    "魔礼寿": ("粗", "hu-a", "鼓", "A3 - A3 D3 D3"),
    "殷郊": ("壮", "a", "三弦", "E5 E5 E5"),
    "殷洪": ("少", "a-ha", "扬琴", "B4 - A4 E4"),
    "高兰英": ("女", "zi-ya", "梆子", "B5 - B5 E5"),
    "胡喜媚": ("鸟", "ia", "铃", "E6 D6 B5 A5"),
    "王贵仁": ("媚", "a", "琵琶", "E5 - A5 E5"),
    "孔宣": ("文", "zi-a", "笙", "B4 E5 - B4"),
    "菡芝仙": ("媚", "hu", "埙", "E5 A5 E5"),
    "龟灵圣母": ("母", "o", "骨", "A3 - - A3"),
    "金灵圣母": ("母", "ha", "编钟", "A4 D5 E5"),
    "乌云仙": ("龙", "o", "螺", "D4 - A3"),
    "吕岳": ("奸", "zu", "骨", "E5 D5 A4 - A4"),
    "郑伦": ("粗", "hen", "木鱼", "A3 A3"),
    "陈奇": ("粗", "ha", "笙", "A3 - D4"),
    "慈航道人": ("道", "a", "磬", "A4 B4 D5"),
    "太乙真人": ("道", "ho-ho", "小锣", "A4 E5"),
}

# name weapon element voice shout instrument; their tunes are chosen so that those who follow each other differ
FOES = """
商军步卒 枪 金 壮 ha 甲片          商军弓手 弓 木 少 he 木鱼
崇应彪 大刀 风 壮 ya 唢呐          崇侯虎 斧 山 粗 ha-ha 鼓           崇黑虎 葫芦 影 将 ho 螺
九尾狐影 爪 鬼 狐 ia 二胡          朝歌甲士 戟 金 粗 ho 甲片          朝歌弩手 弩 木 壮 hei 梆子
狐媚宫人 绫 影 媚 hi 琵琶          姜环 双刀 毒 奸 zi 骨              殷破败 大刀 沙 将 ha 大锣
雷开 长枪 雷 壮 hei 鼓             燕山雷兽 巨口 雷 虎 ao 螺          巡海虾兵 枪 水 虫 zi 骨
弄潮蚌女 珠 水 女 a 磬             夜叉李艮 斧 水 粗 o 大锣           敖丙 方天戟 龙 少 ya 编钟
敖光 气 龙 龙 ao 号角              碧云童子 剑 云 童 hei 笛           彩云童子 拂尘 星 童 a-ya 铃
石矶娘娘 飞石 山 母 zha 磬         敖顺 杖 冰 龙 o 螺                 敖明 珠 火 将 za 唢呐
敖吉 尾 风 龙 u 笙                 轩辕狐妖 爪 影 狐 ei 三弦          坟中怨鬼 利爪 鬼 鬼 u 骨
虿盆蛇妖 牙 毒 蛇 zi 笛            守关刀兵 刀 金 壮 ha 甲片          守关弩手 弩 木 少 hei 梆子
晁田 刀 沙 壮 ho 鼓                晁雷 枪 雷 少 ya 小锣              张凤 大刀 火 老 ha 大锣
陈桐 镖 火 奸 hei 木鱼             陈梧 长枪 火 将 za 唢呐            韩荣 戟 金 老 ho 编钟
余化 刀 毒 鬼 a 埙                 西征铁骑 长枪 金 粗 ha 甲片        西征术士 符 雷 道 hu 铃
张桂芳 枪 鬼 将 a-o 号角           风林 珠 影 奸 zu 骨                王魔 剑 星 道 ha 编钟
杨森 环 火 粗 o 三弦               高友乾 杖 水 老 hei 螺             李兴霸 双锏 雷 壮 za 鼓
鲁雄 大刀 冰 老 a 二胡             吉立 戟 风 少 hei 小锣             余庆 镖 沙 壮 ho 木鱼
阵中力士 锤 山 粗 ho 鼓            执幡道童 幡 云 童 a 铃             邓忠 斧 金 将 ha 大锣
辛环 翅 雷 鸟 ia 唢呐              张节 枪 沙 少 ho 梆子              陶荣 铃 风 奸 hu 笙
秦完 幡 雷 道 zha 大锣             赵江 铲 山 粗 o 鼓                 董全 刀 风 奸 hu 笛
袁角 法杖 冰 老 zi 扬琴            金光圣母 镜 光 母 a 编钟           孙良 掌 毒 鬼 o 三弦
白礼 旗 火 壮 ha 唢呐              姚宾 钟 鬼 鬼 u 埙                 王变 葫芦 水 粗 u 螺
张绍 剑 沙 将 za 二胡              海岛力士 棍 水 粗 hu 鼓            捧斗仙童 如意 星 女 hi 铃
陈九公 刀 风 少 za 小锣            姚少司 棒 木 壮 o 木鱼             彩云仙子 珠 云 媚 a-i 笛
三山关步卒 刀 山 壮 he 甲片        三山关弩手 弩 风 少 ho 梆子        邓九公 大刀 火 老 ha-ha 唢呐
太鸾 枪 风 壮 hei 三弦             周信 铃 毒 奸 ai 磬                李奇 幡 火 粗 zu 骨
朱天麟 剑 影 少 o 箫               杨文辉 鞭 沙 老 he 二胡            殷军死士 双刀 影 粗 za 骨
焚城火鸦 爪 火 鸟 a 梆子           庞弘 斧 金 粗 ho 大锣              刘甫 弓 风 少 hei 三弦
苟章 棒 山 壮 u 木鱼               毕环 环 雷 将 ya 小锣              马元 掌 鬼 粗 a-u 螺
温良 环 玉 壮 hei 磬               马善 枪 火 奸 hi 笙                罗宣 剑 火 道 ha-ha 号角
刘环 珠 光 少 zi 扬琴              张山 大刀 沙 老 ho 鼓              金鸡岭守军 戟 山 壮 ha 甲片
佳梦关弩手 弩 金 少 he 木鱼        洪锦 旗 影 将 hei 笛               季康 符 影 狼 au 骨
孙合 枪 金 少 ya 梆子              高继能 长枪 毒 虫 za 三弦          丘引 珠 山 蛇 zu 埙
胡升 刀 木 老 he 二胡              胡雷 大刀 雷 粗 ya-ha 大锣         火灵圣母 双剑 火 母 hei 唢呐
碧游剑童 剑 玉 童 hei 磬           诛仙剑灵 双剑 光 鬼 i 铃           余元 刀 毒 粗 ho-ho 大锣
韩升 镖 风 少 ha 小锣              韩变 镖 火 壮 ya 梆子              多宝道人 珠 星 道 ho 钵
无当圣母 剑 风 母 hi 箫            通天教主 剑 雷 龙 a 编钟           披毛妖仙 利爪 山 猿 u 骨
截教门人 符 火 道 hei 木鱼         徐芳 枪 沙 将 ho 唢呐              龙安吉 环 冰 奸 ha 磬
陈庚 剑 毒 老 zu 三弦              余化龙 长枪 金 老 ha 号角          余达 大刀 风 少 hei 鼓
余德 符 毒 奸 hi-hi 骨             虬首仙 牙 火 虎 a 大锣             灵牙仙 巨口 山 象 i 螺
金光仙 利爪 光 狼 au 编钟          渑池土兵 铲 山 粗 hu 鼓            梅山小妖 棒 木 猿 i 木鱼
欧阳淳 刀 金 老 o 大锣             卞吉 幡 鬼 少 a 骨                 张奎 刀 山 壮 ha 三弦
高明 戟 木 将 za 笛                高觉 斧 风 粗 u 埙                 邬文化 排扒木 山 石 o 号角
常昊 尾 毒 蛇 hu 箫                吴龙 双刀 影 虫 zi 铃              杨显 戟 沙 羊 e 唢呐
戴礼 牙 火 狼 au 二胡              朱子真 巨口 毒 猪 hu 螺            金大升 三尖刀 金 牛 u 号角
袁洪 棍 雷 猿 hu-ha 鼓             朝歌禁军 戟 玉 将 he 甲片          鹿台妖侍 爪 影 媚 zi 笙
窦荣 枪 火 将 ha 唢呐              彻地夫人 日月刀 风 女 hei 扬琴     鲁仁杰 大刀 木 老 he 编钟
飞廉 飞石 风 奸 hei 笛             恶来 锤 山 粗 a 鼓                 雪原狼妖 牙 冰 狼 au 骨
偷灯小妖 符 火 童 hi-hi 铃         年兽 巨口 火 虎 ao 大锣
青龙 尾 云 龙 ao 笙                白虎 利爪 金 虎 a 大锣             朱雀 翅 火 鸟 ia 唢呐
玄武 气 水 龙 u 钵                 饕餮 巨口 毒 猪 ao 鼓              穷奇 翅 风 虎 ia 号角
梼杌 牙 沙 牛 o 三弦               混沌 掌 影 象 u 埙
"""

RHYTHMS = ("12", "1-2", "121", "1-12", "11-2", "2-1", "212", "122", "1--2", "2-21", "112", "21-1")
STEPS = (("D4", "A4"), ("A5", "E5"), ("E4", "B4"), ("B4", "F#5"), ("F#4", "D4"), ("D5", "A5"))  # low and high in turn
PLAIN = ("1", "1-1")  # soldiers


def tune(place, rank):
    rhythm = PLAIN[place % 2] if rank == SOLDIER else RHYTHMS[place * 5 % len(RHYTHMS)]
    one, two = STEPS[place % len(STEPS)]
    return " ".join({"1": one, "2": two, "-": "-"}[mark] for mark in rhythm)


def cast():
    """The characters by hero id."""
    words = FOES.split()
    foes = {words[at]: words[at + 1 : at + 6] for at in range(0, len(words), 6)}
    characters = {}
    for hero_id, row in enumerate(PLAYERS, 1001):
        characters[hero_id] = Character(*row[7].split(), *HEROES[row[0]])
    for place, (hero_id, name, _, _, rank) in enumerate(ENEMIES):
        characters[hero_id] = Character(*foes[name], tune(place, rank))
    return characters
