"""Rewards as short texts: "5000灵石 3011*120" is 5000 spirit stones and 120 of item 3011."""
import re

CODES = {
    "个人经验": 0, "体力": 2, "元宝": 4, "仙石": 5, "灵石": 6, "竞技积分": 7, "气运": 8, "免费拜访": 20, "灵宝碎片": 21,
}


def rewards(text, id_name="product", names=CODES):
    result = []
    for entry in text.split():
        item = re.fullmatch(r"(\d+)\*(\d+)", entry)
        code = re.fullmatch(r"(\d+)(\D+)", entry)
        pair = (int(item[1]), int(item[2])) if item else (names[code[2]], int(code[1]))
        result.append({id_name: pair[0], "num": pair[1]})
    return result


def tiers(text):
    """One step a line: what must be reached, and what it pays."""
    lines = (line.split(":") for line in text.strip().splitlines())
    return [{"reach": int(reach), "reward": rewards(reward)} for reach, reward in lines]


def spoken(entries):
    """The rewards as a text names them: "100仙石、2个..."."""
    from sources.items import prop_item  # not above: the items are made with this module
    items = prop_item()
    names = {code: name for name, code in CODES.items()}

    def text(product, num):
        return f"{num}{names[product]}" if product in names else f"{num}{items[product]['quantifier']}{items[product]['name']}"

    return "、".join(text(*entry.values()) for entry in entries)
