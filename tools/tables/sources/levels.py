"""Level curves: what a hero needs to rise."""


def hero_experience(top, decade_step):
    """Experience for the next level, by level: a step for each decade; the last level has none."""
    amounts = {0: 120}
    for level in range(1, top):
        amounts[level] = amounts[level - 1] + decade_step(level // 10)
    return {**amounts, top: -1}


def prop_hero_level():
    return hero_experience(100, lambda decade: (20, 40, 80, 160, 320, 640, 1280, 2560, 5120, 10240)[decade])
