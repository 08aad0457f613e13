#!/usr/bin/env python3
"""Do the configuration tables hang together? tables.py [FOLDER] prints all that doesn't, and then ends with 1.

Every id that a row names has a row, no row is missing, steps rise to their end, and every text can be spoken.
"""
import json
import pathlib
import re
import sys

SHIPPED = pathlib.Path(__file__).resolve().parents[1] / "client" / "res" / "prop_data"

# Members that name rows of another table: an id, a list of ids, or one for each slot.
NAMES = {"product": "prop_item", "item_id": "prop_item", "get_id": "prop_item", "processing_id": "prop_item",
         "target": "prop_item", "hero_id": "prop_hero", "heros": "prop_hero", "hero_allow": "prop_hero"}
# Members that do so only here. A star stands for every member.
NAMES_HERE = {
    "prop_hero/*/fabao": "prop_fabao", "prop_hero/*/skill": "prop_skill", "prop_hero/*/equip": "prop_equip",
    "prop_fabao/*/skill": "prop_skill",
    "prop_hero_improve/0|3": "prop_item", "prop_hero_improve/4|6|8|10|11/*/cost": "prop_item",
    "prop_farm_effect/1/*/upgrade/*/cost": "prop_item", "prop_farm_effect/2/*/range_id": "prop_item",
    "prop_shop|prop_charge/*/currency": "prop_item",
}
NO_ITEMS = {-1, 0, 1, 2, 4, 5, 6, 7, 8, 9, 20, 21}  # currencies, experience, stamina, free visits, and no further step
OWN_ID = re.compile(r"/(\d+)/(id|goods_id|stage_id|guide_id)$")

# Rows that are numbered without a gap: the first and the last.
ROWS = {
    "prop_active": (1, 8), "prop_achieve/combination": (1, 13), "prop_check": (1, 180), "prop_club/building": (1, 5),
    "prop_club/building/1/num": (0, 10), "prop_club/building/2|3|4|5/num": (0, 9), "prop_club/donation": (1, 3),
    "prop_club_map/buildings": (0, 13), "prop_daily": (0, 4), "prop_daily_week/*": (1, 3), "prop_dongtian": (1, 10),
    "prop_hero/*/equip": (0, 5), "prop_hero_improve": (0, 11), "prop_hero_improve/0": (1001, 1049),
    "prop_hero_improve/1": (1, 5), "prop_hero_improve/2": (0, 120), "prop_hero_improve/3": (1, 11),
    "prop_hero_improve/4": (1, 15), "prop_hero_improve/5|9|10|11": (0, 99), "prop_hero_improve/6": (0, 8),
    "prop_hero_improve/8": (1, 5), "prop_hero_level": (0, 100), "prop_mail_daily": (18840, 18846),
    "prop_mail_register": (0, 6), "prop_monster": (1, 4), "prop_role_level": (0, 100), "prop_saint": (1, 4),
    "prop_task": (101, 118), "prop_vip": (0, 18), "prop_vitality_level": (0, 100),
}

# What rises from row to row, and what the last row holds if that marks the end.
RISING = {
    "prop_achieve/addition/*/*/reach": None, "prop_achieve/addition/*/*/add": None,
    "prop_club/building/1/num/*": -1, "prop_club/building/2|3|4|5/num/*": None,
    "prop_daily/*/content/*/reach": None, "prop_daily_week/*/*/content/*/reach": None,
    "prop_task/*/content/*/reach": None, "prop_expedition/*/power": None, "prop_hero_improve/1|2/*": -1,
    "prop_hero_improve/5|9/*": None, "prop_hero_level/*": -1, "prop_role_level/*": -1, "prop_vip/*/chargeSum": None,
    "prop_vitality_level/*": None,
}

ABOVE_ZERO = {"num", "cost", "costbyten", "coolingtime", "limit", "limit_round", "power", "reach", "reward", "rewardSpeed",
              "vitality"}

MAY_BE_EMPTY = re.compile(r"wav_dir$|start_time$|prop_item/5\d/description|prop_skill/[12]/description"
                          r"|prop_daily.*/description|prop_hero/1\d{5}/h_name")
NOT_SPOKEN = re.compile(r"prop_(club/building|saint)/\d/name|_ogg(/\d)?$|wav_dir$")
SPOKEN_LETTERS = re.compile(r"VIP|Escape|(?<![A-Za-z])[A-Z](?![A-Za-z])")
FILLED_IN = re.compile(r"\$\w+|%[sd]|\{[\d_]+\}", re.ASCII)

# What the client fills in for the words after "$" in the homeland's sentences.
COST = "suffix1 goodname1 suffix2 goodname2 suffix3 goodname3"
HOME_WORDS = {"home_option1": "name lever fatigue fame", "option1_ask": "good qiyun nextlever", "option1_success": "lever"}
PLOT_WORDS = {
    "build._ask": COST, "status2": "goodname time hp", "status3|status3_operating._success": "num suffix goodname",
    "Log_event1": "time", "Log_event2": "farmname1 farmname2 time", "Log_event3": "farmname goodname time",
    "Log_event4": "farmname num suffix goodname time", "Log_event[5689]": "nickname farmname time",
    "Log_event7": "nickname farmname goodname time", "Log_event10": "nickname farmname num suffix goodname time",
}
MINE_WORDS = {
    "build._ask": COST, "dengji0_status[24]": "nickname time",
    "status2": "nickname2 nickname time complaintPoint num", "status1_operating1_ask.": "nickname",
    "status3_operating1_success": "goodname suffix num num1 otherreward",
    "status3_operating2_success.": "goodname suffix num num1", "Log_event1": "time",
    "Log_event2": "veinname1 veinname2 time", "Log_event3": "veinname nickname time",
    "Log_event4": "goodname suffix veinname num num1 time", "Log_event5": "nickname veinname nickname1 time",
    "Log_event6": "nickname time", "Log_event7": "veinname nickname nickname2 time",
    "Log_event[89]": "goodname suffix nickname veinname num num1 time", "mailcontent": "nickname nickname1 time",
    "live_[12]": "nickname time",
    "live_8": "nickname",  # without a time: one of its uses has none
}
TASK_WORDS = {"101": "%s%s", "102": "%s%s", "105": "%s", "109": "%s", "112": "%s", "113": "%s"}  # the others: a number

CALL_HERO, CHANGE, DECOMPOSE, COMPOSE, LADDER, GIFT_BAG, CHOICE = "3", "11", "12", "13", "14", "16", "19"
HOMELAND = 4  # the bag that seeds are taken from
YUAN, SPIRIT_STONES = 9, 6
PACKS, CARDS, STONES_FOR_MONEY, INGOTS_FOR_MONEY, ARENA = 3, 4, 5, 6, 7

tables = {}
problems = []


def expect(holds, where, what):
    if not holds:
        problems.append(f"{where}: {what}")


def members(value):
    """Rows in the order of their numbers."""
    if isinstance(value, dict):
        return sorted(value.items(), key=lambda row: int(row[0]) if row[0].isdigit() else -1)
    return [(str(place), entry) for place, entry in enumerate(value)] if isinstance(value, list) else []


def at(path):
    found = [("", tables)]
    for part in path.split("/"):
        found = [(f"{where}/{key}".lstrip("/"), member) for where, value in found for key, member in members(value)
                 if part == "*" or key in part.split("|")]
    return found


def everything(value, where=""):
    for key, member in members(value):
        path = f"{where}/{key}".lstrip("/")
        yield path, key, member
        yield from everything(member, path)


def check_names(where, value, table):
    for row in [value] if isinstance(value, int) else [row for _, row in members(value) if isinstance(row, int)]:
        expect(str(row) in tables[table] or table == "prop_item" and row in NO_ITEMS, where, f"{table} has no row {row}")


def check_every_member():
    for where, key, value in everything(tables):
        if key in NAMES:
            check_names(where, value, NAMES[key])
        if own := OWN_ID.search(where) if "/act/" not in where else None:
            expect(str(value) == own[1], where, f"is {value}")
        if key in ABOVE_ZERO and isinstance(value, (int, float)):
            expect(value > 0 or value == -1, where, f"is {value}")
        if isinstance(value, str):
            expect(value or MAY_BE_EMPTY.search(where), where, "is empty")
            rest = SPOKEN_LETTERS.sub("", FILLED_IN.sub("", value))
            expect(not re.search(r"[A-Za-z{}$]", rest) or NOT_SPOKEN.search(where), where, f"can't be spoken: {value}")
    for path, table in NAMES_HERE.items():
        for where, value in at(path):
            check_names(where, value, table)


def check_rows():
    for path, (first, last) in ROWS.items():
        for where, rows in at(path):
            wrong = rows.keys() ^ {str(number) for number in range(first, last + 1)}
            expect(not wrong, where, f"missing, or too many: {sorted(wrong)}")
    for path, end in RISING.items():
        depth = path[:path.rindex("*")].count("/")
        steps = {}
        for where, value in at(path):
            steps.setdefault("/".join(where.split("/")[:depth]), []).append(value)
        for where, values in steps.items():
            if end is not None:
                expect(values.pop() == end, where, f"does not end with {end}")
            expect(all(low < high for low, high in zip(values, values[1:])), where, "does not rise")

    for where, days in at("prop_check/*"):
        expect(len(days) >= 28 and days.keys() == {str(day + 1) for day in range(len(days))}, where, "a day is missing")
    for where, periods in at("prop_arena_fair/*"):
        ids = [period["ID"] for period in periods]
        expect(ids == list(range(ids[0], ids[-1] - 1, -1)), where, "is not in order, the newest first")
    stages = {str(grade * 100 + stage) for grade in range(10) for stage in range(10)}
    expect(tables["prop_hero_improve"]["7"].keys() == stages, "prop_hero_improve/7", "a stage is missing")
    levels = tables["prop_farm"]["0"]["lv_name"].keys()
    expect(levels == tables["prop_farm_effect"]["1"].keys(), "prop_farm/0/lv_name", "a level is missing")
    for where, prizes in at("prop_two_week/*"):
        expect(prizes.keys() >= {"1", "2", "3", "4", "6", "11", "21"}, where, "a prize is missing")
    expect(tables["prop_chapter"].keys() == tables["prop_stage"].keys(), "prop_stage", "a chapter is missing")
    for where, stage in at("prop_task/101|102/content/*/reach"):
        expect(str(stage) in tables["prop_stage"].get(str(stage // 100), {}), where, "is no stage")
    for where, seed in at("prop_farm_effect/4/*/*"):
        bag = tables["prop_item"].get(where.split("/")[-1], {"type": None})["type"]
        expect(bag == HOMELAND and 1 <= seed["farm_lv"] <= 4, where, "can never be put out")
    grows_from = {seed["get_id"]: seed["farm_lv"] for _, seed in at("prop_farm_effect/4/*/*")}
    recipes = {recipe["processing_id"]: recipe["formula"] for _, recipe in at("prop_farm_effect/5/*")}
    for where, level in at("prop_farm_effect/1/*"):
        deed = recipes.get(level["upgrade"][0]["cost"], [])
        tier = max((grows_from.get(part["item_id"], 1) for part in deed), default=1)
        expect(tier <= int(where.split("/")[-1]) // 10, where, "can't be left: its deed is out of reach")
    expect(len(tables["prop_expedition"]) == 72, "prop_expedition", "a step is missing")
    expect(len(tables["prop_daily"]["4"]["content"]) >= 4, "prop_daily/4", "has less than a page of steps")


def check_words():
    for land, words in (("0", HOME_WORDS), ("1/prop", PLOT_WORDS), ("2/prop", PLOT_WORDS), ("3/prop", MINE_WORDS)):
        for where, value in at(f"prop_farm/{land}/*"):
            name = where.split("/")[-1]
            known = {word for key, filled in words.items() if re.fullmatch(key, name) for word in filled.split()}
            unknown = set(re.findall(r"\$(\w+)", str(value), re.ASCII)) - known
            expect(not unknown, where, f"nobody fills in {unknown}")
    for task, row in members(tables["prop_task"]):
        words = "".join(re.findall("%.", row["description"]))
        expect(words == TASK_WORDS.get(task, "%d"), f"prop_task/{task}", f"is not filled in as {words}")


def check_heroes():
    for where, hero in at("prop_hero/*"):
        expect(hero["type"] == (0 if hero["atkP"] > hero["atkM"] else 1), where, "attacks in the other way")
        for slot, equipment in hero["equip"].items():
            expect(tables["prop_equip"][str(equipment)]["type"] == int(slot), where, f"wears {equipment} in slot {slot}")
    for where, equipment in at("prop_equip/*"):
        expect(equipment.keys() >= set("0123456789"), where, "a grade is missing")
    for where, weapon in at("prop_fabao/*"):
        expect(weapon["skill"] == weapon["id"], where, "has the skill of another")
        bonus = {(weapon[name], weapon[name + "_g"]) for name in ("atkP", "atkM", "defP", "defM")}
        expect(bonus == {(50, 5)}, where, "adds more or less than the others")


def check_battles():
    most = {"lv": 120, "star": 5, "grade": 156, "jingjie": 12, "skill_lv": 100, "equip_lv": 910, "fabao_grade": 6,
            "fabao_lv": 100, "horse_lv": 100}
    for path in ("prop_stage/*/*/wave_group_1|wave_group_2|wave_group_3/*", "prop_saint|prop_monster/*/wave_group_1/*"):
        for where, fighter in at(path):
            expect(where[-1] in "123456", where, "is no place in a line-up")
            expect(all(fighter[name] <= bound for name, bound in most.items()) and fighter["grade"] % 10 <= 6 and
                   fighter["equip_lv"] % 100 <= 10, where, "is stronger than can be")
            weapons = tables["prop_hero"][str(fighter["hero_id"])]["fabao"]
            expect(fighter["fabao_cur"] < len(weapons), where, "wields a magic weapon that he hasn't")
    for path in ("prop_stage/*/*/clear_raward_group/*", "prop_expedition/*/reward/*"):
        for where, drop in at(path):
            expect(1 <= drop["percent"] <= 100 and 1 <= drop["num"][0] <= drop["num"][1], where, "can't drop so")
    for where, days in at("prop_monster/*/weeks"):
        expect(days and set(days) <= set(range(7)), where, "names no weekdays")


def worth(item, count=1):
    return tables["prop_item"].get(str(item), {"price": 0})["price"] * count


def check_items():
    """Nobody gets rich by turning things into one another and selling them."""
    effects = tables["prop_item_effect"]
    for where, item in at("prop_item/*"):
        expect(len(item["effect"]) == len(item["value"]), where, "an effect has no parameter")
        for effect, parameter in zip(map(str, item["effect"]), item["value"]):
            expect(effect not in effects or str(parameter) in effects[effect], where, f"effect {effect} has no {parameter}")
            expect(effect != CALL_HERO or parameter == 1000 + item["id"] % 100, where, "calls another hero")
            expect(effect != GIFT_BAG or parameter == item["id"], where, "has the contents of another")
            if effect == LADDER:
                rung = effects[LADDER][str(parameter)][str(item["level"])]
                expect(rung["item_id"] == item["id"], where, "stands on another rung")

    changes = [(where, 1, worth(target)) for where, row in at(f"prop_item_effect/{CHANGE}/*") for target in row["target"]]
    changes += [(where, 1, sum(map(worth, row["product"], row["num"])))
                for where, row in at(f"prop_item_effect/{DECOMPOSE}/*")]
    changes += [(where, row["cost"], worth(row["product"])) for where, row in at(f"prop_item_effect/{COMPOSE}/*")]
    changes += [(where.rpartition("/")[0], row["cost"], worth(row["product"]))
                for where, row in at(f"prop_item_effect/{CHOICE}/*/*")]
    for where, count, gain in changes:
        expect(gain <= worth(where.split("/")[-1], count), where, "is worth more in its new shape")
    for where, ladder in at(f"prop_item_effect/{LADDER}/*"):
        rungs = [rung for _, rung in members(ladder)]
        expect([rung["combine"] for rung in rungs] == [True] * (len(rungs) - 1) + [False], where, "has no end")
        for rung, following in zip(rungs, rungs[1:]):
            expect(worth(following["item_id"]) <= worth(rung["item_id"], rung["cost"]), where, "is worth more one rung up")


def check_shops():
    for where, goods in at("prop_shop/*"):
        store, number = goods["store_id"], where.split("/")[1]
        expect(1 <= store <= 13 and 1 <= goods["shop_id"] <= 3, where, "is in no shop")
        expect(goods["price"] > 0 and goods["cycle"] in (0, 1, 2, 3, 10), where, "can't be bought so")
        for_money = store in (PACKS, CARDS, STONES_FOR_MONEY, INGOTS_FOR_MONEY)
        expect(for_money == (goods["currency"] == YUAN), where, "is paid in something else")
        if goods["currency"] == SPIRIT_STONES:
            expect(goods["price"] > worth(goods["item_id"], goods["num"]), where, "can be sold at a profit")
        if store == PACKS:
            expect(str(goods["item_id"]) in tables["prop_item_effect"][GIFT_BAG], where, "has no contents")
        if store in (STONES_FOR_MONEY, INGOTS_FOR_MONEY):
            expect(number in tables["prop_shop_extra"], where, "has no bonus row")
        if store == ARENA:
            expect(goods["num"] == 3, where, "the shop's question names three pieces")


def main():
    folder = pathlib.Path(sys.argv[1]) if len(sys.argv) > 1 else SHIPPED
    tables.update({path.stem: json.loads(path.read_text(encoding="utf-8")) for path in folder.glob("*.json")})
    for check in (check_every_member, check_rows, check_words, check_heroes, check_battles, check_items, check_shops):
        check()
    for problem in problems:
        print(problem, file=sys.stderr)
    return 1 if problems else 0


if __name__ == "__main__":
    sys.exit(main())
