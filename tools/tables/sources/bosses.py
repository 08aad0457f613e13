"""Bosses and the northern expedition: the sect's holy beasts, the southern beasts, and the 72 rebels of the north."""
from sources.enemies import ENEMIES
from sources.fighters import TOP_LEVEL, fighter

MAGIC_TREASURE, FORTUNE_POINTS, SPIRIT_STONES = 21, 8, 6
SUNDAY, MONDAY, TUESDAY, WEDNESDAY, THURSDAY, FRIDAY, SATURDAY = range(7)

BEASTS = {name: hero_id for hero_id, name, *_ in ENEMIES}


def boss(name, position):
    top = fighter(BEASTS[name], TOP_LEVEL)
    return {position: top | {"skill_lv": 0, "fabao_grade": 1}}


def prop_saint():
    beasts = (("AzureDragon", "青龙", 5), ("WhiteTiger", "白虎", 2), ("VermilionBird", "朱雀", 5), ("BlackTortoise", "玄武", 2))
    return {
        number: {"name": hall, "stage_id": number, "stage_name": name, "limit_round": 20, "wave_group_1": boss(name, position)}
        for number, (hall, name, position) in enumerate(beasts, 1)
    }


def prop_monster():
    odd_days, even_days = [SUNDAY, MONDAY, WEDNESDAY, FRIDAY], [SUNDAY, TUESDAY, THURSDAY, SATURDAY]
    beasts = (("饕餮", 2, odd_days), ("穷奇", 5, odd_days), ("梼杌", 2, even_days), ("混沌", 5, even_days))
    return {
        number: {"stage_id": number, "stage_name": name, "limit_round": 20, "weeks": days, "wave_group_1": boss(name, position)}
        for number, (name, position, days) in enumerate(beasts, 1)
    }


def prop_expedition():
    """Nine steps a leg, each 100000 stronger; a general, who ends a leg, is stronger by as much again and pays double."""
    rows = []
    for step in range(1, 73):
        legs_done, general = step // 9, step % 9 == 0
        leg = (step - 1) // 9
        often = 2 if general else 1

        def drop(percent, product, least=1, most=1):
            return {"percent": percent * often, "product": product, "num": [least, most]}

        rows.append({
            "power": 100000 * (step + legs_done),
            "reward": [
                drop(2, 3023),
                drop(4, 3015),
                drop(6, 2022),
                drop(8, 3009),
                drop(10, 2021),
                drop(20, 6005),
                drop(20, 6003),
                drop(30, MAGIC_TREASURE, 30 + 10 * leg, 70 + 10 * leg),
                drop(30, FORTUNE_POINTS, 30 + 10 * leg, 70 + 10 * leg),
                drop(40, SPIRIT_STONES, 1, 20000 * (leg + 1) - 1),
            ],
        })
    return rows
