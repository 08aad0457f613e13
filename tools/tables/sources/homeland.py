"""Every sentence of the homeland. A word after "$" is filled in by the client."""
from sources.homeland_items import CONTRACT, FERTILIZER, FODDER, HOMELAND_ITEMS, INSECTS, PLOTS, TIERS, WEEDS

STARS = "一二三四五"
NAMES = {item["id"]: item["name"] for item in HOMELAND_ITEMS}
MEASURES = {item["id"]: item["quantifier"] for item in HOMELAND_ITEMS}
UPGRADE_COST = "是否消耗一$suffix1$goodname1，一$suffix2$goodname2和一$suffix3$goodname3"

HOME = {
    "name": "家园",
    "home_option1": "$name的家园，等级$lever，疲劳值$fatigue，家园名气值$fame，上滑提升家园等级",
    "home_option2": "仙草阁",
    "home_option3": "灵兽园",
    "home_option4": "元灵矿",
    "home_option5": "加工坊",
    "home_option6": "家园商店",
    "home_option7": "拜访其他好友的家园",
    "option7_prompt": "选择你要拜访的好友",
    "option1_ask": "是否选择消耗一张$good和$qiyun汽运将家园等级提升至$nextlever",
    "option1_failure1": "材料不足",
    "option1_failure2": "已经是最高等级",
    "option1_success": "恭喜你，成功将家园等级提升至$lever。",
    "option1_success_ogg": "farm_37",
    "lv_name": {10 * tier + star: f"{TIERS[tier - 1]}级{STARS[star - 1]}星" for tier in range(1, 5) for star in range(1, 6)},
}


def one(item_id):
    return f"一{MEASURES[item_id]}{NAMES[item_id]}"


def missing(item_id):
    return f"你没有{NAMES[item_id]}，可在家园商店购买。"


def tiers(names):
    return {f"dengji{tier}": name for tier, name in enumerate(names, 1)}


def growing_land(plot, place, measure, young, put_out, weed, water, feed, care_item, open_up, settle, first_sound, theft_sound):
    """The farm and the pasture say the same in their own words."""
    new = f"{open_up}了一{measure}新的{place}"
    return {
        **tiers(f"{tier}{plot}" for tier in PLOTS),
        "build1": f"{open_up}新的{place}",
        "build2": f"升级{place}",
        "build1_ask": f"{UPGRADE_COST}{open_up}一{measure}新的{place}",
        "build2_ask": f"{UPGRADE_COST}升级一{measure}{place}",
        "build1_success": f"恭喜你，成功{new}。",
        "build2_success": f"恭喜你，{place}升级成功。",
        "build_failure": f"{place}升级失败。",
        "build_failure1": f"{place}等级不能超过家园等级，请先提升家园等级。",
        "status1": "，空闲",
        "status2": "，$goodname，还有$time成熟，健康值$hp",
        "status3": "，已成熟，有$num$suffix$goodname",
        "status1_operating1": put_out,
        "status1_operating1_failure": f"适合的{young}不够，可在家园商店购买。",
        "select": f"选择你要{put_out}的{young}",
        "status2_operating1": weed,
        "status2_operating2": "捉虫",
        "status2_operating3": water,
        "status2_operating4": feed,
        "status2_operating5": "放杂草",
        "status2_operating6": "放虫子",
        "status2_operating1_failure": missing(WEEDS),
        "status2_operating2_failure": missing(INSECTS),
        "status2_operating3_failure": f"这{measure}{place}不需要{water}。",
        "status2_operating4_failure": missing(care_item),
        "status2_operating5_failure": f"这{measure}{place}不能再放杂草了。",
        "status2_operating6_failure": f"这{measure}{place}不能再放虫子了。",
        "status2_operating4_ask": f"是否使用{one(care_item)}{feed}",
        "status3_operating1": "收获",
        "status3_operating2": "偷取",
        "status3_operating1_success": "你收获了$num$suffix$goodname。",
        "status3_operating2_success": "你偷到了$num$suffix$goodname。",
        "status3_operating2_failure1": f"这{measure}{place}所剩不多，给主人留一些吧。",
        "status3_operating2_failure2": "偷取失败，你被主人发现了。",
        "status3_operating2_failure3": f"你已经偷取过这{measure}{place}了。",
        "Log": f"查询{place}操作记录",
        "Log_failure": f"没有{place}操作记录",
        "Log_event1": f"你{new}，时间$time",
        "Log_event2": "你将$farmname1，升级为，$farmname2，时间$time",
        "Log_event3": f"你在$farmname{settle}了$goodname，时间$time",
        "Log_event4": "你在$farmname收取了$num$suffix$goodname，时间$time",
        "Log_event5": f"$nickname在你的$farmname帮你{weed}，时间$time",
        "Log_event6": "$nickname在你的$farmname帮你捉虫，时间$time",
        "Log_event7": f"$nickname在你的$farmname给你的$goodname{water}，时间$time",
        "Log_event8": "$nickname在你的$farmname放了一捆杂草，时间$time",
        "Log_event9": "$nickname在你的$farmname放了一只虫子，时间$time",
        "Log_event10": "$nickname在你的$farmname偷走了$num$suffix$goodname，时间$time",
        **{key: f"farm_{number}" for number, key in enumerate(CARE_SOUNDS, first_sound)},
        "status3_operating2_ogg": f"farm_{theft_sound}",
    }


CARE_SOUNDS = ["build1_ogg", "build2_ogg", *(f"status2_operating{operation}_ogg" for operation in range(1, 7))]
FARM = growing_land(plot="土壤", place="土地", measure="块", young="种苗", put_out="播种", weed="除草", water="浇水", feed="施肥",
                    care_item=FERTILIZER, open_up="开垦", settle="种植", first_sound=1, theft_sound=10)
PASTURE = growing_land(plot="兽舍", place="兽舍", measure="间", young="幼崽", put_out="放养", weed="清理杂草", water="喂水",
                       feed="喂养灵兽", care_item=FODDER, open_up="修建", settle="放养", first_sound=13, theft_sound=21)


def work(number, entry, refused, successes, sound):
    """One thing to do with a worker: what is said for each of its three results, in a man's or a woman's voice."""
    key = f"status2_operating{number}"
    return {key: entry, f"{key}_failure": refused, f"{key}_success": successes,
            f"{key}_success_ogg": [f"farm_{sound}m", f"farm_{sound}f"]}


MINE = {
    **tiers(["普通矿脉", "高级矿脉", "太古矿脉", "原初矿脉"]),
    "dengji0_status1": "你现在是自由身",
    "dengji0_status2": "你正在$nickname的矿脉劳作，还剩$time，上滑查看劳作经历",
    "dengji0_status3": "矿主现在是自由身",
    "dengji0_status4": "矿主正在$nickname的矿脉劳作，还剩$time",
    "build1": "开采新的矿脉",
    "build2": "升级矿脉",
    "build1_ask": UPGRADE_COST + "开采一条新的矿脉",
    "build2_ask": UPGRADE_COST + "升级一条矿脉",
    "build1_success": "恭喜你，成功开采了一条新的矿脉。",
    "build2_success": "恭喜你，矿脉升级成功。",
    "build_failure": "矿脉升级失败。",
    "build_failure1": "矿脉等级不能超过家园等级，请先提升家园等级。",
    "build1_ogg": "farm_24",
    "build2_ogg": "farm_25",
    "status1": "，空闲",
    "status2": "，$nickname正在为$nickname2劳作，还剩$time，怨气值$complaintPoint，分成$num",
    "status3": "，劳作已完成，等待收取",
    "status1_operating1": "抓捕好友",
    "status1_operating1_ask1": "是否抓捕$nickname来矿脉劳作",
    "status1_operating1_ask2": "该好友正在为$nickname劳作，是否把他抢过来",
    "status1_operating1_success1": "抓捕成功。",
    "status1_operating1_success2": "抢夺成功。",
    "status1_operating1_failure1": "抓捕失败。",
    "status1_operating1_failure2": "抢夺失败。",
    "status1_operating1_failure3": "好友正在奋力反抗，请等一会吧！",
    "status1_operating1_success1_ogg": "farm_40m",
    "status1_operating1_success2_ogg": "farm_41m",
    "status1_operating1_failure1_ogg": "farm_42m",
    "status1_operating1_failure2_ogg": "farm_43m",
    "status1_operating2": "雇佣童工",
    "status1_operating2_ask": "是否雇佣童工来矿脉劳作",
    "status1_operating2_success": "雇佣成功。",
    "status1_operating2_success_ogg": "farm_44",
    "select": "选择你要抓捕的好友",
    **work(1, "送热茶", "现在还不能送热茶。",
           ["他喝下热茶，精神大振，干得更卖力了。", "他喝完热茶，道了声谢，继续劳作。", "他嫌茶太烫，嘟囔了几句。"], 26),
    **work(2, "督促劳作", "现在还不能督促劳作。",
           ["他不敢怠慢，手里的矿镐挥得飞快。", "他应了一声，不紧不慢地继续劳作。", "他被催得心烦，怨气更重了。"], 27),
    **work(3, "讲笑话", "现在还不能讲笑话。",
           ["他被逗得哈哈大笑，怨气消了大半。", "他客气地笑了笑，继续劳作。", "他没有听懂，一脸茫然地看着你。"], 28),
    **work(4, "延长劳作", missing(CONTRACT),
           ["他爽快地按下手印，答应多劳作两个小时。", "他犹豫片刻，答应多劳作两个小时。",
            "他满腹怨言，还是答应多劳作两个小时。"], 29),
    "status2_operating4_ask": f"是否使用{one(CONTRACT)}，让矿工多劳作两个小时",
    "status3_operating1": "收取",
    "status3_operating1_success": "你收取了$num$suffix$goodname，$num1灵石$otherreward。",
    "status3_operating1_success_ogg": "farm_9",
    "status3_operating2": "偷取",
    "status3_operating2_success1": "你偷到了$num$suffix$goodname，$num1灵石。",
    "status3_operating2_success2": "你击败了守卫，抢到了$num$suffix$goodname，$num1灵石。",
    "status3_operating2_failure1": "这条矿脉所剩不多，给矿主留一些吧。",
    "status3_operating2_failure2": "偷取失败，你被守卫发现了。",
    "status3_operating2_failure3": "你已经偷取过这条矿脉了。",
    "status3_operating2_failure4": "这条矿脉已经被收取了。",
    "guard": "矿脉守卫",
    "set1": "矿脉打手",
    "set2": "自身守卫",
    "Log": "查询矿脉操作记录",
    "Log_failure": "没有矿脉操作记录",
    "Log_event1": "你开采了一条新的矿脉，时间$time",
    "Log_event2": "你将$veinname1，升级为，$veinname2，时间$time",
    "Log_event3": "你安排$nickname在$veinname劳作，时间$time",
    "Log_event4": "你在$veinname收取了$num$suffix$goodname，$num1灵石，时间$time",
    "Log_event5": "你从$nickname手里抢来了$nickname1，安排在$veinname劳作，时间$time",
    "Log_event6": "$nickname在你的矿脉闹着要走，时间$time",
    "Log_event7": "$nickname从你的$veinname抢走了$nickname2，时间$time",
    "Log_event8": "$nickname击败守卫，在你的$veinname抢走了$num$suffix$goodname，$num1灵石，时间$time",
    "Log_event9": "$nickname在你的$veinname偷走了$num$suffix$goodname，$num1灵石，时间$time",
    # The life of a worker is also sent as a mail, which begins a new line at each ";".
    "mailtitle": "你的劳作经历",
    "mailcontent": "$nickname在$nickname1的矿脉劳作的第$time个小时，",
    "live_1": "你被$nickname抓到矿脉劳作，时间$time;",
    "live_2": "你被$nickname从别人手里抢到自己的矿脉劳作，时间$time;",
    "live_3": ["矿主送来热茶，你精神大振，干得更卖力了;", "矿主送来热茶，你道了声谢，继续劳作;", "矿主送来的茶太烫，你嘟囔了几句;"],
    "live_4": ["矿主前来督促，你把矿镐挥得飞快;", "矿主前来督促，你不紧不慢地继续劳作;", "矿主催得你心烦，你的怨气更重了;"],
    "live_5": ["矿主讲了个笑话，逗得你哈哈大笑;", "矿主讲了个笑话，你客气地笑了笑;", "矿主讲了个笑话，你没有听懂;"],
    "live_6": ["你爽快地答应多劳作两个小时;", "你犹豫片刻，答应多劳作两个小时;", "你满腹怨言，还是答应多劳作两个小时;"],
    "live_7": "你闹着要走，被矿主拦了下来;",
    "live_8": "你与矿主$nickname的约定解除，恢复了自由身;",
    "live_9": "你闹着要走，矿主放你离开，你恢复了自由身;",
}


def prop_farm():
    return {0: HOME,
            1: {"name": "仙草阁", "prop": FARM},
            2: {"name": "灵兽园", "prop": PASTURE},
            3: {"name": "元灵矿", "prop": MINE}}
