"""Which sounds there are: every fighter's, as the battle screen asks for them."""

import functools

from battle import acts
from battle.cast import cast
from battle.fighters import Fighter, arrival, attack, death, rage, skill, weapon
from battle.scene import FOE, OWN
from recipes import SOUND, recipe
from sources.enemies import ENEMIES, SOLDIER
from sources.equipment import prop_fabao
from sources.heroes import prop_hero
from sources.skills import prop_skill

FOLDER = SOUND + "yingjie/"
SOLDIERS = {hero_id for hero_id, _, _, _, rank in ENEMIES if rank == SOLDIER}  # their skills play no file

# Seconds that these last, whatever happens in them.
LENGTHS = {
    "1034/Attack_1": 1.325,
    "1034/Attack_2": 1.325,
    "1034/Skill_1_2": 6.047,
    "1034/Skill_2_2": 6.047,
    "1034/FaBao_1_1": 7.502,
    "1034/FaBao_2_1": 7.502,
    "100057/Attack_1": 1.003,
    "100057/Died_1": 0.523,
}


def sound(make, hero_id, character, *how):
    return make(Fighter(hero_id, character), *how)


def add(hero_id, character, file, make, *how):
    exact = LENGTHS.get(f"{hero_id}/{file}")
    recipe(f"{FOLDER}{hero_id}/{file}.ogg", peak=None, stereo=True)(
        functools.partial(sound, make, hero_id, character, *how, *([exact] if exact else []))
    )


def add_all():
    heroes, skills, treasures = prop_hero(), prop_skill(), prop_fabao()
    rules = {skill_id: acts.read(row["act"]) for skill_id, row in skills.items()}
    for hero_id, character in cast().items():
        row = heroes[hero_id]
        owned = hero_id < 2000
        for side in (FOE, OWN) if owned else (FOE,):
            add(hero_id, character, f"Attack_{side}", attack, side)
            add(hero_id, character, f"Died_{side}", death, side)
            if hero_id not in SOLDIERS:
                add(hero_id, character, f"Skill_{side}_1", skill, side, rules[row["skill"]["s1"]], False)
                add(hero_id, character, f"Skill_{side}_2", skill, side, rules[row["skill"]["s2"]], True)
            for number, fabao in enumerate(row["fabao"], 1):
                add(hero_id, character, f"FaBao_{side}_{number}", weapon, side, treasures[fabao]["name"], rules[fabao])
        if owned:
            add(hero_id, character, "NuQi", rage)
            add(hero_id, character, "onStage", arrival, row["h_name"])


add_all()
