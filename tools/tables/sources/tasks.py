"""The long tasks: each has many steps, and is never lost."""
from sources.rewards import rewards

CHAPTERS, STAGES = 15, 6
COUNTS = [1, 3, 5, 10, 15, 20, 30, 40, 49]
TENS = range(10, 101, 10)


def stages(kind):
    return [kind * 100000 + chapter * 100 + stage for chapter in range(1, CHAPTERS + 1) for stage in range(1, STAGES + 1)]


# Name, goal, what each step needs, and what the n-th step pays.
TASKS = {
    101: ("灼澜剧情", "通关灼澜剧情%s-%s", stages(1), lambda n: "5仙石 5000灵石"),
    102: ("气运之争", "通关气运之争%s-%s", stages(2), lambda n: "5仙石 50气运"),
    103: ("广结仙缘", "收集%d个英杰", [5, 10, 15, 20, 25, 30, 35, 40, 45, 49], lambda n: f"{50 * n}仙石 3000*1"),
    104: ("橙品英杰", "将%d个英杰的品阶升到橙色", COUNTS, lambda n: f"{100 * n}仙石 3013*{50 * n}"),
    105: ("品阶突破", "将一个英杰的品阶升到%s", range(20, 151, 10), lambda n: f"{10 * n}仙石 301{1 + (n - 1) // 3}*100"),
    106: ("群星闪耀", "将%d个英杰升到3星", COUNTS, lambda n: f"{50 * n}仙石 3098*{5 * n}"),
    107: ("星魂圆满", "将一个英杰升到%d星", range(2, 6), lambda n: f"{100 * n}仙石 3098*{10 * n}"),
    108: ("玄仙满堂", "将%d个英杰的境界提升到玄仙", COUNTS, lambda n: f"{100 * n}仙石 {500 * n}气运"),
    109: ("境界飞升", "将一个英杰的境界提升到%s", range(2, 13), lambda n: f"{20 * n}仙石 {100 * n}气运"),
    110: ("英杰修炼", "将一个英杰升到%d级", range(10, 121, 10), lambda n: f"{10 * n}仙石 201{1 + (n - 1) // 3}*10"),
    111: ("法宝淬炼", "将一件法宝升到%d级", TENS, lambda n: f"{10 * n}仙石 4000*{50 * n}"),
    112: ("法宝通灵", "将一件法宝的品质升到%s", range(2, 7), lambda n: f"{50 * n}仙石 302{n}*20"),
    113: ("神兵利器", "将一件装备的品级升到%s", range(100, 901, 100), lambda n: f"{20 * n}仙石 300{n}*200"),
    114: ("坐骑驯养", "将一匹坐骑升到%d级", TENS, lambda n: f"{10 * n}仙石 3062*{5 * n} 3066*{5 * n}"),
    115: ("灼澜群星", "在灼澜剧情中累计获得%d颗星", range(18, 271, 18), lambda n: f"{10 * n}仙石 {20000 * n}灵石"),
    116: ("气运群星", "在气运之争中累计获得%d颗星", range(18, 271, 18), lambda n: f"{10 * n}仙石 {100 * n}气运"),
    117: ("平定北海", "打通北海平乱%d次", [1, 5, 10, 20, 50, 100, 200], lambda n: f"{50 * n}仙石 {1000 * n}灵宝碎片"),
    118: ("VIP礼包", "可领取VIP%d奖励", [1, 3, 5, 6, 8, *range(10, 16)],
          lambda n: f"{20 * n}元宝 2022*{5 * n} 3098*{5 * n}"),
}


def prop_task():
    return {task: {"name": name, "description": description,
                   "content": [{"reach": reach, "reward": rewards(pays(n))} for n, reach in enumerate(steps, 1)]}
            for task, (name, description, steps, pays) in TASKS.items()}
