"""What the ranking lists pay, and the notices that announce it."""
import datetime

from sources.rewards import rewards, spoken

LADDER, TOP_TEAM, ROLE_LEVEL, EVENT_CHARGE, SERVERS_CHARGE = 1, 2, 3, 4, 28
INGOTS = 4

# by the first rank of a band
FIXED = {
    LADDER: {
        1: "1000竞技积分 2000气运",
        2: "900竞技积分 1800气运",
        3: "800竞技积分 1600气运",
        4: "700竞技积分 1400气运",
        11: "600竞技积分 1200气运",
        21: "500竞技积分 1000气运",
        51: "450竞技积分 900气运",
        101: "400竞技积分 800气运",
        201: "350竞技积分 700气运",
        501: "300竞技积分 600气运",
        1001: "200竞技积分 500气运",
    },
    TOP_TEAM: {
        1: "200仙石 3022*20",
        2: "180仙石 3022*16",
        3: "160仙石 3022*13",
        4: "140仙石 3022*10",
        11: "120仙石 3022*8",
        21: "100仙石 3021*15",
        51: "90仙石 3021*12",
        101: "80仙石 3021*10",
        201: "65仙石 3021*8",
        501: "50仙石 3021*5",
    },
    ROLE_LEVEL: {
        1: "200仙石 2022*10",
        2: "160仙石 2022*8",
        3: "130仙石 2022*6",
        4: "100仙石 2022*5",
        11: "80仙石 2021*8",
        21: "60仙石 2021*6",
        51: "40仙石 2021*4",
    },
}

# A share of the amount charged, in percent, beside fixed rewards.
SHARES = {
    EVENT_CHARGE: {
        1: ("30元宝 500灵宝碎片", "3098*100"),
        2: ("20元宝 400灵宝碎片", "3098*60"),
        3: ("15元宝 300灵宝碎片", "3098*40"),
        4: ("10元宝 250灵宝碎片", "3098*30"),
        6: ("8元宝 200灵宝碎片", "3098*20"),
        11: ("5元宝 150灵宝碎片", "3098*10"),
        21: ("3元宝 100灵宝碎片", "3098*5"),
    },
    SERVERS_CHARGE: {
        1: ("100仙石", "3098*100 3071*2"),
        2: ("80仙石", "3098*60 3071*1"),
        3: ("60仙石", "3098*40 3071*1"),
        4: ("50仙石", "3098*30"),
        11: ("40仙石", "3098*20"),
        21: ("30仙石", "3098*10"),
        51: ("20仙石", "3098*5"),
    },
}

# of a week in the Destiny arena
ARENA_PRIZES = {
    "第1名": "500仙石 3000*3",
    "第2名": "400仙石 3000*2",
    "第3名": "300仙石 3000*1",
    "第4至10名": "200仙石 2022*5",
}


def prop_rank_reward():
    def share(entry):
        tenths = 10 if entry["item_id"] == INGOTS else 1
        return {"item_id": entry["item_id"], "num": entry["num"] * tenths, "type": 2}

    fixed = {
        kind: {rank: {"reward": rewards(text, "item_id")} for rank, text in bands.items()}
        for kind, bands in FIXED.items()
    }
    shared = {
        kind: {
            rank: {"reward": [share(entry) for entry in rewards(shares, "item_id")] + rewards(text, "item_id")}
            for rank, (shares, text) in bands.items()
        }
        for kind, bands in SHARES.items()
    }
    return fixed | shared


def prop_two_week():
    def notice(shares, text):
        parts = [entry | {"num": f"充值金额{entry['num']}%的"} for entry in rewards(shares)]
        return spoken(parts + rewards(text))

    texts = {str(rank): notice(*band) for rank, band in SHARES[EVENT_CHARGE].items()}
    return {2752: {"name": "国庆累充排行", "end_time": "2022年10月13日", **texts}}


def prop_arena_fair():
    """The newest period stands first, since a player hears the past ones in this order."""
    first, last = datetime.date(2021, 10, 4), datetime.date(2035, 12, 31)  # the Mondays of the first and the last week
    content = ";".join(["本周天命积分前十名的奖品，周日晚十点结算，由邮件发放",
                        *(f"{place}：{spoken(rewards(prizes))}" for place, prizes in ARENA_PRIZES.items())])

    def week(monday):
        sunday = monday + datetime.timedelta(days=6)
        title = f"{monday.year}年{monday.month}月{monday.day}日至{sunday.month}月{sunday.day}日，天命周赛"
        return {"ID": ((monday - datetime.date(1970, 1, 1)).days + 3) // 7, "title": title, "content": content}

    years = range(last.year, first.year - 1, -1)
    months = [(year, month) for year in years for month in range(12, 0, -1) if (year, month) >= (2021, 10)]
    return {
        "week": [week(first + datetime.timedelta(weeks=number)) for number in range((last - first).days // 7, -1, -1)],
        "month": [{"ID": month + 12 * (year - 2021), "title": f"{year}年{month}月"} for year, month in months],
        "quarter": [
            {"ID": month // 3 + 4 * (year - 2021), "title": f"{year}年第{'一二三四'[month // 3 - 1]}季度"}
            for year, month in months if month % 3 == 0
        ],
        "year": [{"ID": year, "title": f"{year}年"} for year in years],
    }
