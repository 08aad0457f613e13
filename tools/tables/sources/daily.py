"""What a player gets for coming back, being active, and charging or spending on a day."""
import calendar

from sources.festivals import weeks
from sources.rewards import rewards, tiers

FIRST_YEAR, LAST_YEAR = 2021, 2035

# By day of the month. The three hero cards are those of the first months; later months bring other heroes.
CHECK_IN = """
5000灵石 3011*120 3001*80 2011*8 3021*5 100气运 4000*15 2013*1 20仙石 101*1
10000灵石 2021*1 2022*1 3012*80 2013*2 3002*150 3022*2 2013*3 50仙石 202*1
15000灵石 3013*160 3003*90 3023*1 2014*1 800气运 4000*100 2014*2 150仙石 305*1
200000灵石
"""
CARD_DAYS = {10: 1, 20: 2, 30: 3}  # day: realm of the hero card
HEROES = 49


def prop_check():
    fixed = dict(enumerate(rewards(CHECK_IN), 1))
    months = {1: fixed, 2: fixed}
    for month in range(3, (LAST_YEAR - FIRST_YEAR + 1) * 12 + 1):
        days = calendar.monthrange(FIRST_YEAR + (month - 1) // 12, (month - 1) % 12 + 1)[1]
        months[month] = {day: fixed[day] for day in range(1, days + 1)}
        for day, realm in CARD_DAYS.items():
            if day <= days:
                hero = (3 * month + realm) % HEROES + 1
                months[month][day] = {"product": realm * 100 + hero, "num": 1}
    return months


MONTHLY_CHECK_IN = """
3: 100000灵石 4000*32 3001*180
7: 4000*50 3001*500 3000*1
14: 4000*50 3002*500 3000*1
21: 1000气运 3002*500 3000*1
28: 2000气运 3000*2
31: 3071*1
"""
ACTIVE = """
25: 15000灵石 5仙石 50个人经验
50: 30000灵石 10仙石 50个人经验
75: 45000灵石 15仙石 300个人经验
100: 60000灵石 20仙石 30体力 350个人经验 1免费拜访 3166*5
"""
DAILY_CHARGE = """
1: 5000灵石 3011*50 3166*1
6: 30000灵石 3011*250 3166*5
18: 50000灵石 3012*200 3166*12
36: 200仙石 3012*400 3166*18
68: 300仙石 3013*120 3166*32
100: 500仙石 3013*80 3166*32
796: 3071*1
"""
DAILY_SPENDING = """
10: 4000*5 3001*30 3166*1
60: 4000*30 3001*120 3166*3
180: 4000*50 3001*500 3166*6
360: 2022*10 3001*1000 3166*12
680: 2022*15 3001*1500 3166*20
1000: 2022*25 3001*1000 3166*30
"""
TOTAL_CHARGE = """
6: 60仙石 3000*1 2011*50
30: 200仙石 3098*5 3061*1
68: 400仙石 3098*10 2022*5
128: 600仙石 3000*3 3021*100
328: 1000仙石 3098*30 3022*100
648: 1500仙石 3000*6 3071*1
1000: 2000仙石 3098*50 3023*50
2000: 3000仙石 3608*1 3071*1
3000: 4000仙石 3098*100 3009*100
5000: 6000仙石 3608*1 3071*2
7000: 8000仙石 3098*150 3015*200
10000: 10000仙石 3608*2 3071*3
15000: 15000仙石 3098*200 3009*300
20000: 20000仙石 3608*3 3071*5
30000: 30000仙石 3098*300 3015*1000
50000: 50000仙石 3608*5 3071*10
"""
TOKEN = 3166


def goal(name, steps, description=""):
    return {"name": name, "description": description, "content": tiers(steps)}


def prop_daily():
    return {0: goal("每月累签奖励", MONTHLY_CHECK_IN),
            1: goal("每日活跃礼包", ACTIVE),
            2: goal("每日累计充值", DAILY_CHARGE, "每日累计充值"),
            3: goal("每日累计消费", DAILY_SPENDING, "每日累计消费"),
            4: goal("累计充值奖励", TOTAL_CHARGE)}


FESTIVAL_SEEDLING = {"春节": 3253, "端午节": 3213, "中秋节": 3214}


def week_row(change):
    """The goals of a day for one week, with each step's rewards as `change` makes them."""
    daily = prop_daily()
    return {kind: {**daily[kind], "content": [{**step, "reward": change(step["reward"])} for step in daily[kind]["content"]]}
            for kind in (1, 2, 3)}


def prop_daily_week():
    rows = {2702: week_row(lambda reward: [entry for entry in reward if entry["product"] != TOKEN])}
    for festival, seedling in FESTIVAL_SEEDLING.items():
        row = week_row(lambda reward: reward + [{"product": seedling, "num": 1}])
        rows.update(dict.fromkeys(weeks(festival), row))
    return rows


def prop_active():
    tasks = [("每日登录", 1, 5), ("累计在线五分钟", 300, 5), ("成功拜访一次", 1, 10), ("成功拜访三次", 3, 20),
             ("每日签到", 1, 10), ("通关三次灼澜剧情", 3, 10), ("通关三次气运之争", 3, 20), ("挑战三次竞技天梯", 3, 20)]
    return {number: {"description": text, "reach": reach, "reward": points}
            for number, (text, reach, points) in enumerate(tasks, 1)}
