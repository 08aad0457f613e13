"""Bosses and the northern expedition: the sect's holy beasts, the southern beasts, and the 72 rebels of the north."""
from sources.enemies import ENEMIES
from sources.fighters import TOP_LEVEL, fighter

MAGIC_TREASURE, FORTUNE_POINTS, SPIRIT_STONES = 21, 8, 6
SUNDAY, MONDAY, TUESDAY, WEDNESDAY, THURSDAY, FRIDAY, SATURDAY = range(7)

BEASTS = {name: hero_id for hero_id, name, *_ in ENEMIES}


def boss(number, name, position):
    top = fighter(BEASTS[name], TOP_LEVEL) | {"skill_lv": 0, "fabao_grade": 1}
    return {"stage_id": number, "stage_name": name, "limit_round": 20, "wave_group_1": {position: top}}


def prop_saint():
    return {
        1: {"name": "AzureDragon", **boss(1, "青龙", 5)},
        2: {"name": "WhiteTiger", **boss(2, "白虎", 2)},
        3: {"name": "VermilionBird", **boss(3, "朱雀", 5)},
        4: {"name": "BlackTortoise", **boss(4, "玄武", 2)},
    }


def prop_monster():
    odd_days, even_days = [SUNDAY, MONDAY, WEDNESDAY, FRIDAY], [SUNDAY, TUESDAY, THURSDAY, SATURDAY]
    return {
        1: {"weeks": odd_days, **boss(1, "饕餮", 2)},
        2: {"weeks": odd_days, **boss(2, "穷奇", 5)},
        3: {"weeks": even_days, **boss(3, "梼杌", 2)},
        4: {"weeks": even_days, **boss(4, "混沌", 5)},
    }


def prop_expedition():
    """Nine steps a leg, each 100000 stronger. The general who ends a leg is stronger by twice that, and pays double."""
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
                *([drop(10, 3621 + step % 7, 1, leg + 1)] if leg else []),  # beads for the souls
                drop(10, 2021),
                drop(20, 6005),
                drop(20, 6003),
                drop(30, MAGIC_TREASURE, 30 + 10 * leg, 70 + 10 * leg),
                drop(30, FORTUNE_POINTS, 30 + 10 * leg, 70 + 10 * leg),
                drop(40, SPIRIT_STONES, 1, 20000 * (leg + 1) - 1),
            ],
        })
    return rows
