"""What a player hears in place of a recorded clip when the story mode is on: the chapters' prefaces, spoken."""
from sources.campaign import prop_chapter

SPEAK = 2


def prop_story():
    return {f"sound/Battle/Preface_{chapter['story_id_start']}.ogg":
            [{"type": SPEAK, "value": chapter["description"], "time": 0}] for chapter in prop_chapter().values()}
