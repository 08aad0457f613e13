"""What raising a hero costs, by the present value of what is raised. -1 marks the last step."""
from sources.heroes import HEROES

TOP_LEVEL, TOP_SERVER_LEVEL = 120, 100

# For freeing one body part, by quality: item, count, chance in percent. The first one always succeeds.
BODY_PARTS = [
    (3011, 1, 100),
    (3012, 5, 90), (3012, 8, 85),
    (3013, 10, 80), (3013, 15, 75), (3013, 20, 70),
    (3014, 20, 65), (3014, 25, 60), (3014, 30, 55), (3014, 35, 50),
    (3015, 30, 45), (3015, 40, 40), (3015, 50, 35), (3015, 60, 30), (3015, 80, 25),
]


def experience(top, step_of_decade):
    """Experience for the next level: each level adds the step of its decade."""
    amounts = {0: 120}
    for level in range(1, top):
        amounts[level] = amounts[level - 1] + step_of_decade(level // 10)
    return {**amounts, top: -1}


def skill_price(level):
    band = level // 10
    return (level + 1 - 10 * band) * (band + 1) * 1000 + 5000 * band * (band + 1)


def mount(first_food):
    """Four kinds of food, one for each quarter of the hundred levels."""
    return {level: {"cost": first_food + level // 25, "num": (level % 25 + 1) * 10} for level in range(100)}


def prop_hero_improve():
    return {
        0: {hero: hero + 3000 for hero in HEROES},
        1: {1: 50, 2: 100, 3: 200, 4: 400, 5: -1},
        2: experience(TOP_LEVEL, lambda decade: 20 * 2 ** decade if decade < 3 else 160 * 3 ** (decade - 3)),
        3: {realm: 3030 + realm for realm in range(1, 12)},
        4: {quality: {"cost": item, "num": num, "percent": percent}
            for quality, (item, num, percent) in enumerate(BODY_PARTS, 1)},
        5: {level: skill_price(level) for level in range(100)},
        6: {grade: {"cost": 3001 + grade, "num": 50 * (grade + 1)} for grade in range(9)},
        7: {grade * 100 + stage: 1000 * (grade + 1) ** 2 * (stage + 1) for grade in range(10) for stage in range(10)},
        8: {quality: {"cost": 3020 + quality} for quality in range(1, 6)},
        9: {level: 5 * (level + 1) for level in range(100)},
        10: mount(3062),
        11: mount(3066),
    }


def prop_hero_level():
    return experience(TOP_SERVER_LEVEL, lambda decade: 20 * 2 ** decade)
