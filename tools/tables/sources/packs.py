"""What is bought for money and lies in the bag, or is shown there: gift packs with their contents, and monthly cards."""
from sources.rewards import rewards

GIFTBAG = 16

PACKS = {
    2031: ("每日礼包", "30仙石 30000灵石 2013*2 4000*20"),
    2032: ("每周礼包", "150仙石 200000灵石 3000*1 2022*3"),
    2033: ("每月礼包", "300仙石 500000灵石 3000*2 3098*10"),
    2041: ("新年礼包", "200仙石 200000灵石 2013*10 3098*5"),
    2051: ("一元礼包", "60仙石 50000灵石 3000*1"),
    2052: ("角色转移礼包", "3997*1"),  # the login screen sends players here for it
}
MONTH_CARDS = {
    5011: ("人级月卡", "充值后获得30仙石，此后每天获得20仙石，持续30天。"),
    5012: ("地级月卡", "充值后获得200仙石，此后每天获得100仙石，持续30天。"),
    5013: ("天级月卡", "充值后获得500仙石，80元宝，此后每天获得200仙石，20元宝，持续30天。"),
}

GIFT_BAGS = {item_id: rewards(contents) for item_id, (_, contents) in PACKS.items()}


def row(item_id, name, quantifier, description, effect, value):
    return {"id": item_id, "name": name, "description": description, "level": 1, "price": 0, "quantifier": quantifier,
            "type": 0, "wav_dir": "", "effect": effect, "value": value}


PACK_ITEMS = [
    *(row(item_id, name, "个", "打开后获得礼包内的全部物品。", [GIFTBAG], [item_id]) for item_id, (name, _) in PACKS.items()),
    *(row(item_id, name, "张", text, [], []) for item_id, (name, text) in MONTH_CARDS.items()),
]
