"""How strong an enemy is: one level, 0 to 100, moves every measure of a fighter evenly from its start to its top."""

TOP_LEVEL = 100


def fighter(hero_id, level):
    def steps(count):
        return count * min(max(level - 1, 0), TOP_LEVEL - 1) // (TOP_LEVEL - 1)

    body_parts, equipment_stages = steps(14 * 7 + 6), steps(9 * 11 + 10)
    return {
        "hero_id": hero_id,
        "lv": level,
        "star": 1 + steps(4),
        "grade": (1 + body_parts // 7) * 10 + body_parts % 7,
        "jingjie": 3 + steps(9),
        "skill_lv": steps(100),
        "equip_lv": equipment_stages // 11 * 100 + equipment_stages % 11,
        "fabao_cur": 0,
        "fabao_grade": 1 + steps(5),
        "fabao_lv": steps(100),
        "horse_lv": steps(100),
    }
