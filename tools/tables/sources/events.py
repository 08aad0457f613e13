"""The tutorial's rewards, and the weeks in which the game gives more."""
from sources.festivals import activity_week, weeks
from sources.rewards import rewards

GUIDES = {
    1: "101*1",
    3: "201*1 2011*1 3011*1 4001*1 2000灵石",
    7: "20气运 10仙石",
    10: "3032*1 103*1",
    11: "50000灵石",
    13: "4000*10 3021*1",
    28: "4000*500 100000灵石",
    16: "3001*300 100气运 100仙石",
    20: "2011*50",
    23: "500气运 102*1",
    25: "2011*100 100000灵石",
    26: "3021*15",
    27: "1000气运",
    30: "3061*1 3062*10 3066*10 500000灵石",
    32: "5000灵宝碎片",
}


def prop_guide():
    return {guide: {"guide_id": guide, "reward": rewards(text, "item_id")} for guide, text in GUIDES.items()}


def graded(multipliers, allow=(), ban=()):
    rule = [{"limit": limit, "multi": multi} for limit, multi in multipliers]
    return {"rule": rule, "allow_id": allow, "ban_id": ban}


def holiday():
    """Everything gives twice as much."""
    stage = {
        "timesMulti": 2,
        "timesExtra": 0,
        "starSoulRateMulti": 2,
        "stageMulti": graded(((9, 5), (12, 4), (15, 3))),
        "extraDrop": [{"item_id": 3001, "num": 1, "rate": 10, "chapter": [1, 15]}],
    }
    fortune = {"starSoulMulti" if name == "starSoulRateMulti" else name: value for name, value in stage.items()}
    return {
        "stage": {"all": stage, "zl": stage, "qy": fortune},
        **{feature: {"multi": 2} for feature in ("farm", "beihai", "dongtian", "saint", "rank")},
        "vein": {"multi": 2, "extraDrop": [{"hour": 2, "item_id": 3614, "num": 1}]},
    }


def spring_weeks():
    """Three weeks in a row, each with something else."""
    drops = [0, 1, 6, 8]  # experience, spirit stones and fortune
    return [
        {
            "stage": {"all": {"timesMulti": 2, "stageMulti": graded(((9, 5), (12, 4), (15, 2)), ban=drops)}},
            "vein": {"multi": 1, "extraDrop": [{"hour": 2, "item_id": 3614, "num": 2}]},
        },
        {"farm": {"multi": 2}, "beihai": {"multi": 2}},
        {"stage": {"all": {"stageMulti": graded(((15, 2),), allow=drops)}}, "dongtian": {"multi": 2}},
    ]


def prop_activity():
    rows = {week: holiday() for week in weeks("春节") if week > 2700}
    for year in range(2021, 2036):
        national_day = activity_week(f"{year}-10-01")
        rows |= {national_day + 22 + number: row for number, row in enumerate(spring_weeks())}
        rows[national_day] = holiday()
    return rows
