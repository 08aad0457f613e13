"""The campaign's chapters and stages: the story in story.py, made harder evenly from the first stage to the last."""
from sources.enemies import STRIKES
from sources.fighters import fighter
from sources.heroes import prop_hero
from sources.items import prop_item
from sources.story import CHAPTERS, FESTIVAL

STORY, FORTUNE, EVENT = 1, 2, 3
STAGES = 6  # of a chapter
ROLE_EXPERIENCE, HERO_EXPERIENCE, SPIRIT_STONES, FORTUNE_POINTS = 0, 1, 6, 8

# fights of a stage and day, stamina of a fight, level of the first stage's enemies, and by how much the next one's rise
LIMITS = {STORY: (9, 6, 0, 1), FORTUNE: (3, 10, 10, 1), EVENT: (6, 10, 20, 10)}
LEADER_LEVELS = 3  # that a leader is above his soldiers
HEADSTART = 5  # levels that a player may stay behind the enemies of a stage

FRONT, BACK = (2, 1, 3), (5, 4, 6)  # line-up positions, from the middle outwards

HEROES = {row["name"]: row for row in prop_hero().values()}
ITEMS = prop_item()


def chapters():
    """(chapter id, kind, running number of its first stage, story)"""
    for kind in (STORY, FORTUNE):
        for number, story in enumerate(CHAPTERS, 1):
            yield kind * 1000 + number, kind, (number - 1) * STAGES + 1, story
    yield EVENT * 1000 + 1, EVENT, 1, FESTIVAL


def prop_chapter():
    rows = {}
    for chapter_id, kind, _, (title, _, _, summary) in chapters():
        times_limit, vitality, _, _ = LIMITS[kind]
        rows[chapter_id] = {
            "chapter_name": title,
            "description": summary,
            "story_id_start": 0 if kind == EVENT else chapter_id % 1000 * 100,
            "times_limit": times_limit,
            "vitality": vitality,
        }
        if kind == EVENT:
            rows[chapter_id] |= {"start_time": "2021-12-24", "duration": 7}
    return rows


def prop_stage():
    return {
        chapter_id: {
            chapter_id * 100 + number: stage(kind, chapter_id % 1000, number, first + number - 1, story[1], line)
            for number, line in enumerate(story[2].split("\n")[1:-1], 1)
        }
        for chapter_id, kind, first, story in chapters()
    }


def stage(kind, chapter, number, running, soldiers, line):
    name, _, leaders = line.strip().partition(":")
    leaders = [group.split() for group in leaders.split(";")]
    leaders = [[]] * (3 - len(leaders)) + leaders
    _, _, first_level, rise = LIMITS[kind]
    level = first_level + rise * (running - 1)
    more = max(0, level - 1) // 8
    sizes = 1 + more // 3, 1 + (more + 1) // 3, 2 + (more + 2) // 3
    waves = [muster(soldiers.split(), leaders[wave], size, level) for wave, size in enumerate(sizes)]
    if level == 0:
        del waves[2][FRONT[0]]  # a beginner meets one enemy at a time
    clips = chapter * 100 + number * 10
    return {
        "stage_id": (kind * 1000 + chapter) * 100 + number,
        "stage_name": name,
        "limit_level": max(0, level - HEADSTART),
        "limit_round": 20,
        "story_id_start": clips + 1,
        "story_id_end": clips + 2 if running > 1 else 0,
        **{f"wave_group_{wave}": fighters for wave, fighters in enumerate(waves, 1)},
        "clear_raward_group": drops(kind, chapter, number, running),
    }


def muster(soldiers, leaders, size, level):
    """Leaders take the middle, who strikes in the front row and who casts behind; soldiers stand beside them."""
    wave = {}
    fighters = [(name, level + LEADER_LEVELS) for name in leaders]
    fighters += [(soldiers[place % 2], level) for place in range(size - len(leaders))]
    for place, (name, fighter_level) in enumerate(fighters):
        hero = HEROES[name]
        in_front = hero["type"] == STRIKES if place < len(leaders) else name == soldiers[0]
        rows = FRONT + BACK if in_front else BACK + FRONT
        wave[next(position for position in rows if position not in wave)] = fighter(hero["id"], fighter_level)
    return wave


def drops(kind, chapter, number, running):
    spirit_stones = 600 + 400 * (running - 1)
    vitality = LIMITS[kind][1]

    def drop(percent, product, amount=1):
        return {"percent": percent, "product": product, "num": [amount, amount]}

    def material(percent, product):
        """As much as a twentieth of the stage's spirit stones is worth, so that no drop outweighs them."""
        return drop(percent, product, max(1, spirit_stones // 20 // ITEMS[product]["price"]))

    if kind == STORY:
        special = {
            3: material(10, 4000),  # magic-weapon level
            4: material(5, 3031 + (chapter - 1) // 2),  # realm
            5: material(10, 3021 + (chapter - 1) // 3),  # magic-weapon quality
            6: drop(20, 4000 + chapter),  # soul star of a hero
        }
        return [
            drop(100, SPIRIT_STONES, spirit_stones),
            drop(100, ROLE_EXPERIENCE, vitality),
            drop(100, HERO_EXPERIENCE, 60 + 40 * (running - 1)),
            material(30, 3001 + (chapter - 1) * 9 // len(CHAPTERS)),  # equipment grade
            material(30, 3011 + (chapter - 1) // 3),  # quality
            drop(30, 5001),
            *([special[number]] if number in special else []),
        ]
    if kind == FORTUNE:
        return [
            drop(100, FORTUNE_POINTS, 20 + 2 * (running - 1)),
            drop(100, ROLE_EXPERIENCE, vitality),
            drop(100, HERO_EXPERIENCE, 100 + 60 * (running - 1)),
            drop(30, 4001 + (running - 1) % 49),  # each stage has the soul star of one hero
            material(20, 3062 + (chapter - 1) // 4),  # mounts of heroes who strike
            material(20, 3066 + (chapter - 1) // 4),  # mounts of heroes who cast
        ]
    return [
        drop(100, SPIRIT_STONES, 10000 * number),
        drop(100, ROLE_EXPERIENCE, 2 * vitality),
        drop(100, HERO_EXPERIENCE, 500 * number),
        drop(10 + 5 * number, 3098),  # any hero's soul star
        drop(20, 3999, number),  # any material of mounts or magic weapons
    ]
