"""Halos: groups of heroes whose common progress strengthens all."""

# A hero may belong to several groups.
COMBINATIONS = [
    ("兄妹齐心", 1024, 1025, 1026, 1027),
    ("李家父子", 1021, 1022, 1023, 1005),
    ("忠义之臣", 1016, 1009, 1004, 1014),
    ("三代弟子", 1015, 1003, 1029, 1017),
    ("魔家四将", 1031, 1032, 1033, 1034),
    ("真龙之子", 1002, 1011, 1035, 1036),
    ("奇人异士", 1010, 1013, 1018, 1019),
    ("妖由人兴", 1006, 1038, 1039, 1040),
    ("红颜女将", 1020, 1030, 1037, 1041),
    ("最佳搭档", 1007, 1008, 1046, 1047),
    ("双王之劫", 1012, 1001),
    ("费仲尤浑", 1007, 1008),
    ("老而不死", 1028),
]


def even(*reaches):
    """Steps that each add another 2.5."""
    return [(reach, 2.5 * step) for step, reach in enumerate(reaches, 1)]


STEPS = {
    "level": even(*range(10, 101, 10)) + [(110, 37.5), (120, 50)],
    "grade": even(*range(70, 151, 10), 156),
    "equip": even(*range(10, 911, 100)),
    "star": [(2, 2.5), (3, 7.5), (4, 15), (5, 25)],
    "skill": even(*range(10, 101, 10)),
    "jingjie": even(*range(3, 13)),
    "fabao_lv": even(*range(10, 101, 10)),
    "fabao_grade": [(3, 2.5), (4, 7.5), (5, 15), (6, 25)],
    "horse": even(*range(10, 101, 10)),
}


def prop_achieve():
    return {
        "combination": {key: {"name": name, "heros": heroes} for key, (name, *heroes) in enumerate(COMBINATIONS, 1)},
        "addition": {measure: [{"reach": reach, "add": add} for reach, add in steps]
                     for measure, steps in STEPS.items()},
    }
