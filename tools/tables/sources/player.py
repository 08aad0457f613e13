"""The player's own rules: experience, stamina, VIP levels and recruiting."""


def prop_role_level():
    def needed(level):
        for first, start, step in ((60, 6200, 200), (30, 1070, 170), (10, 140, 40), (0, 28, 8)):
            if level >= first:
                return start + step * (level - first)

    return {**{level: needed(level) for level in range(100)}, 100: -1}


def prop_vitality_level():
    return {level: 60 + level for level in range(101)}


CHARGE_SUMS = [0, 8, 68, 188, 500, 1000, 2000, 3000, 5000, 7000, 10000, 15000, 20000, 30000, 50000, 80000, 120000, 180000,
               250000]


def prop_vip():
    free_visits = [0, 1, 1, 1] + [2] * 15
    return {level: {"chargeSum": charge_sum,
                    "canSkip": int(level >= 2),
                    "canClear": int(level >= 3),
                    "freeFindExtraTimes": free_visits[level],
                    "zlStageExtraTimes": level,
                    "qyStageExtraTimes": level // 3,
                    "jjNoWaitTimes": level // 3,
                    "jjBugTimes": level,
                    "extraSsSwitchTimes": (level + 1) // 2,
                    "arenaRerollTimes": int(level >= 4)}
            for level, charge_sum in enumerate(CHARGE_SUMS)}


def prop_xunxian():
    heroes = range(1, 50)
    return {"visit": {"coolingtime": 1200, "dayfreecount": 3, "daybuycount": 4, "heroList": heroes, "jingjie": [1, 5]},
            "gacha": {"coolingtime": 172800, "cost": 188, "costbyten": 1680, "heroList": heroes, "jingjie": [3, 7]},
            "hero_allow": [1000 + hero for hero in heroes]}
