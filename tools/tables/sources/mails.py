"""Mails that the server sends by itself. A ";" begins a new line for the reader."""
from sources.festivals import activity_week, day_number
from sources.rewards import rewards, spoken

WELCOME = "2103*1"
EXTRAS = ["2000000灵石", "2012*200", "3021*500", "10000灵宝碎片", "10000气运", "2021*100 3071*1"]


def series(title, days, opening, ending):
    """One mail a day; each but the last tells what comes tomorrow."""
    parcels = [rewards(day, "item_id") for day in days]
    for number, parcel in enumerate(parcels, 1):
        lines = [opening] if number == 1 else []
        lines.append(f"今天是第{number}天，为您送上{spoken(parcel)}，请及时提取。")
        lines.append(f"明天将为您送上{spoken(parcels[number])}，记得来领取。" if number < len(parcels) else ending)
        yield {"title": title, "message": ";".join(lines), "reward": parcel}


def prop_mail_daily():
    days = ["3000*1 2103*2 2000仙石"] + [f"{WELCOME} {extra}" for extra in EXTRAS]
    mails = series("测试周每日好礼", days, "掌控者您好，为期七天的测试周从今天开始，每天都有一封礼物邮件。",
                   "测试周到今天结束，感谢您的陪伴，愿您仙途坦荡。")
    return dict(enumerate(mails, day_number("2021-08-01")))


def prop_mail_register():
    days = [f"{WELCOME} {extra}" for extra in ["1000仙石"] + EXTRAS]
    mails = series("新手七日好礼", days, "掌控者您好，欢迎踏上仙途，接下来的七天，每天都有一封礼物邮件。",
                   "七日好礼已全部送达，愿您仙途坦荡。")
    return dict(enumerate(mails))


SPENDING = {
    1000: "2022*5 3000*1",
    2000: "2022*10 3098*5",
    3000: "2022*10 3098*10",
    5000: "3000*2 3098*20",
    7000: "3000*2 3098*30",
    10000: "3071*1 3098*40",
    20000: "3071*1 3098*80 3015*50",
    30000: "3071*2 3098*100 3009*50",
    50000: "3608*1 3098*200 3015*200",
    70000: "3608*1 3098*300 3009*200",
    100000: "3608*2 3071*5 3098*500",
}
HOLIDAY_YEARS = range(2021, 2036)


def amount(number):
    return f"{number // 10000}万" if number >= 10000 else f"{number // 1000}千"


def spending_mails():
    steps = list(SPENDING)
    for step, following in zip(steps, steps[1:] + [None]):
        parcel = rewards(SPENDING[step], "item_id")
        after = (f"本周累计消费满{amount(following)}仙石，还可获得{spoken(rewards(SPENDING[following]))}。"
                 if following else "本周的累计消费奖励已全部领完。")
        yield step, {"title": f"周累计消费{amount(step)}仙石奖励",
                     "message": f"掌控者您好，您本周累计消费已满{amount(step)}仙石，奖励已随信送达。;{after}",
                     "reward": parcel}


def prop_mail_reward():
    """In the week of the National Day of each year."""
    mails = dict(spending_mails())
    return {"xianshi": {activity_week(f"{year}-10-01"): mails for year in HOLIDAY_YEARS}}
