"""The caves, the sect's halls and donations, and the field of the sect war."""

SPIRIT_STONES, FORTUNE_POINTS, IMMORTAL_STONES, CONTRIBUTION, HALL_STONE = 6, 8, 5, 51, 3136

# name, most players inside, lore; the first cave pays ten fragments a minute, each further one less
CAVES = [
    ("成德隐玄之洞天", 3, "此洞在括苍山中，周回三百里，是十大洞天的最后一洞，却最得天地灵气。相传北海公涓子在此钓得仙书，"
     "洞口只容三人，来者不是仙家高徒，便是一方豪强。"),
    ("尤神幽虚之洞天", 5, "此洞在林屋山下，周回四百里，入口藏于洞庭湖口。洞中石室相连，水声不断，北岳真人曾在此收藏大禹留下的治水玉书。"),
    ("金坛华阳之洞天", 5, "此洞在句曲山中，周回一百五十里，五道洞门终年云气不散。紫阳真人在此设下金坛，丹炉中的余火至今未熄。"),
    ("朱明辉真之洞天", 10, "此洞在罗浮山中，周回五百里。洞内不见日月，却有朱明之光照彻石壁，青精先生以光为灯，读尽了壁上的天书。"),
    ("上清玉平之洞天", 10, "此洞在赤城山中，周回三百里。山石如火，远望好似城墙，玄洲仙伯在城中炼石，散落的玉屑便成了灵宝碎片。"),
    ("宝仙九室之洞天", 10, "此洞在青城山中，周回二千里，内有九室，一室一重天。青城丈人掌管此地，凡是来客，先请入第一室静坐听泉。"),
    ("三元极真洞天", 10, "此洞在西玄山中，周回三千里。山在何处，凡人无从知晓，只有循着三元之气，方能找到洞门。"),
    ("太玄总真之天", 100, "此洞在西城山中，周回三千里，由上宰王君治理。各路真人在此会聚，洞中宽阔，可容百人同时修行。"),
    ("大有空明之天", 100, "此洞在委羽山中，周回万里。仙人刘奉林在此乘鹤飞升，鹤羽落满山谷，青童君便以羽为路，引来者入洞。"),
    ("小有清虚之天", 1000, "此洞在王屋山中，周回万里，为十大洞天之首，由西城王君治理。洞门大开，来者不拒，正是初学修行的好去处。"),
]


def prop_dongtian():
    digits = "零一二三四五六七八九十"
    return {
        number: {
            "name": name,
            "limit": limit,
            "rewardSpeed": 11 - number,
            "describe": f"进入洞天每分钟可获得{digits[11 - number]}灵宝碎片。{lore}",
        }
        for number, (name, limit, lore) in enumerate(CAVES, 1)
    }


def prop_club():
    main_hall = dict(enumerate((100, 500, 1200, 2200, 3000, 3600, 4200, 4800, 5400, 6000, -1)))
    side_hall = {level: 40 * (level + 1) for level in range(10)}
    halls = (("Kylin", 3135, main_hall), ("AzureDragon", 3131, side_hall), ("WhiteTiger", 3132, side_hall),
             ("VermilionBird", 3133, side_hall), ("BlackTortoise", 3134, side_hall))
    donations = ((SPIRIT_STONES, 20000, 100), (FORTUNE_POINTS, 500, 500), (IMMORTAL_STONES, 100, 1000))
    return {
        "building": {
            number: {"name": name, "item_id": stone, "num": steps}
            for number, (name, stone, steps) in enumerate(halls, 1)
        },
        "donation": {
            number: {
                "cost": [{"item_id": currency, "num": cost}],
                "get": [{"item_id": CONTRIBUTION, "num": contribution}, {"item_id": HALL_STONE, "num": number}],
            }
            for number, (currency, cost, contribution) in enumerate(donations, 1)
        },
    }


def prop_club_map():
    zones = ((1, 1, 1, 20, 20), (2, 79, 1, 99, 20), (3, 1, 79, 20, 99), (4, 79, 79, 99, 99), (5, 41, 41, 59, 59),
             (6, 41, 1, 59, 20), (6, 41, 79, 59, 99), (7, 1, 41, 20, 59), (7, 79, 41, 99, 59),
             (8, 21, 21, 40, 40), (8, 60, 21, 79, 40), (8, 21, 60, 40, 79), (8, 60, 60, 79, 79))
    eyes = ((9, 2, 2), (10, 98, 2), (11, 2, 98), (12, 98, 98), (13, 50, 50))
    names = ("万仙阵中 穷奇法台 魂盾法台 饕餮法台 梼杌法台 通天法台 太极法台 两仪法台 四象法台 "
             "穷奇阵眼 魂盾阵眼 饕餮阵眼 梼杌阵眼 通天阵眼").split()

    def place(kind, x1, y1, x2, y2):
        return {"type": kind, "range": [{"x": x1, "y": y1}, {"x": x2, "y": y2}]}

    return {
        "terrain": [place(*zone) for zone in zones],
        "area": [place(kind, x, y, x, y) for kind, x, y in eyes],
        "buildings": {kind: {"name": name} for kind, name in enumerate(names)},
    }
