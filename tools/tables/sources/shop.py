"""What every shop sells, and for how much."""
from sources.homeland_items import HOMELAND_ITEMS, KINDS, YOUNG_PRICE, growing
from sources.rewards import rewards

YUAN, INGOTS, IMMORTAL_STONES, SPIRIT_STONES, ARENA_POINTS, FORTUNE, FRAGMENTS = 9, 4, 5, 6, 7, 8, 21
SECT, ZHENMING, SOUTH, TOKEN = 51, 52, 53, 3166
CYCLES = {"day": 0, "ever": 1, "week": 2, "month": 3}

# Shop, sub-shop and what it is paid in; then a line for each goods: number, item and amount, price, and if need be how
# often it can be bought and the VIP level that it takes. The numbers are the order in which the goods are heard.
SHOPS = [
    (1, 1, IMMORTAL_STONES, """
1: 3000*1 200 3/day
2: 3000*1 200 3/day vip1
3: 3000*1 200 3/day vip5
4: 3000*1 200 3/day vip9
5: 3000*1 200 3/day vip12
6: 3000*1 200 3/day vip15
11: 2013*1 16 50/day
12: 2014*1 120 20/day
21: 2021*1 10 60/day
22: 2022*1 20 50/day
23: 2022*1 20 50/day vip5
24: 2022*1 20 50/day vip10
25: 2022*1 20 50/day vip15
"""),
    (1, 2, IMMORTAL_STONES, """
101: 3991*1 5
102: 4000*10 10 100/day
103: 3001*50 10 50/day
104: 3002*50 20 50/day
105: 3003*50 40 50/day
106: 3011*50 10 50/day
107: 3012*50 20 50/day
108: 3013*50 40 50/day
109: 3021*5 10 50/day
110: 3022*5 20 50/day
111: 3023*5 40 50/day
112: 3061*1 300 5/day
113: 3062*10 20 50/day
114: 3066*10 20 50/day
115: 3098*1 30 20/day
116: 3996*1 200
117: 3995*1 500
"""),
    (1, 3, TOKEN, """
151: 2022*5 10 5/week
152: 4000*100 10 5/week
153: 3012*200 15 5/week
154: 3022*20 20 5/week
155: 3000*1 30 3/week
156: 3098*5 40 3/week
157: 3071*1 300 1/week
158: 3608*1 500 1/week
"""),
    (3, 2, YUAN, """
4012: 2052*1 10 1/day
"""),
    # The first, thirteenth and fourteenth goods can be bought by the thousand, the others by the hundred.
    (2, 1, FORTUNE, """
201: 4000*1 5
202: 3031*1 50
203: 3032*1 100
204: 3033*1 200
205: 3034*1 400
206: 3035*1 800
207: 3036*1 1500
208: 3037*1 3000
209: 3038*1 5000
210: 3039*1 8000
211: 3040*1 12000
212: 3041*1 20000
213: 3001*1 1
214: 3011*1 1
215: 3098*1 300 10/day
216: 3061*1 2000 5/day
"""),
    # The shop says that one purchase gives three pieces, and allows one a day.
    (7, 1, ARENA_POINTS, """
301: 2021*3 60 1/day
302: 2013*3 60 1/day
303: 3021*3 60 1/day
304: 4001*3 200 1/day
305: 4003*3 200 1/day
306: 4004*3 200 1/day
307: 4005*3 200 1/day
308: 4010*3 200 1/day
309: 4011*3 200 1/day
310: 4020*3 200 1/day
311: 4021*3 200 1/day
312: 4022*3 200 1/day
313: 3098*3 400 1/day
"""),
    # This shop names no amounts: every purchase gives one piece.
    (8, 1, FRAGMENTS, """
331: 4000*1 20
332: 3003*1 20
333: 3013*1 20
334: 3022*1 100
335: 6003*1 300 20/day
336: 6004*1 3000 20/day
337: 4015*1 500 20/day
338: 4023*1 500 20/day
339: 4028*1 500 20/day
340: 3098*1 1000 20/day
341: 3061*1 5000 5/day
"""),
    (10, 1, SECT, """
501: 3136*1 200 5/day
502: 2022*1 50 5/day
503: 3062*10 50 10/day
504: 3066*10 50 10/day
505: 4016*1 50 10/day
506: 4024*1 50 10/day
507: 4025*1 50 10/day
508: 4026*1 50 10/day
509: 4027*1 50 10/day
510: 3098*1 100 10/day
511: 3061*1 1000 1/day
512: 3608*1 20000 1/day
"""),
    (11, 1, INGOTS, """
531: 6001*1 40
532: 6002*1 120
533: 6003*1 10
534: 6004*1 100
535: 6005*1 80
536: 6006*1 150
537: 6007*1 150
538: 6017*1 20
539: 3613*1 60 20/day
540: 3071*1 1000 5/week
541: 3608*1 2000 1/week
"""),
    (12, 1, ZHENMING, """
561: 4012*1 50 10/day
562: 4040*1 50 10/day
563: 4045*1 50 10/day
564: 4048*1 50 10/day
565: 4049*1 50 10/day
566: 3014*20 50 10/day
567: 3024*2 50 10/day
568: 3098*1 100 10/day
569: 6004*1 200 10/day
570: 3071*1 5000 1/day
"""),
    (13, 1, SOUTH, """
591: 4035*1 50 10/day
592: 4036*1 50 10/day
593: 4042*1 50 10/day
594: 4043*1 50 10/day
595: 3063*10 50 10/day
596: 3067*10 50 10/day
597: 3015*10 100 10/day
598: 3009*5 100 10/day
599: 3098*1 100 10/day
600: 3613*1 300 5/day
601: 3608*1 20000 1/day
602: 3621*1 100 10/day
603: 3622*1 100 10/day
604: 3623*1 100 10/day
605: 3624*1 100 10/day
606: 3625*1 100 10/day
607: 3626*1 100 10/day
608: 3627*1 100 10/day
"""),
]


def goods(store, sub_shop, currency, lines):
    rows = {}
    for line in lines.strip().splitlines():
        number, rest = line.split(": ")
        item, price, *terms = rest.split()
        row = {"goods_id": int(number), "store_id": store, "shop_id": sub_shop,
               "item_id": rewards(item)[0]["product"], "num": rewards(item)[0]["num"], "price": int(price),
               "currency": currency, "vip_limit": 0, "times_limit": 0, "cycle": 0, "start_time": "", "duration": 0}
        for term in terms:
            if term.startswith("vip"):
                row["vip_limit"] = int(term[3:])
            else:
                times, cycle = term.split("/")
                row.update(times_limit=int(times), cycle=CYCLES[cycle])
        rows[int(number)] = row
    return rows


def homeland_goods():
    """All that is put out or used in a homeland; the young ones first, from the cheapest."""
    worth = {item["id"]: item["price"] for item in HOMELAND_ITEMS}
    prices = [(young, worth[grown] * YOUNG_PRICE) for kind in KINDS for young, grown, _ in growing(kind)]
    prices += [(item, 2 * worth[item]) for item in (*range(3291, 3296), *range(2061, 2067))] + [(3081, 100000)]
    return goods(9, 1, SPIRIT_STONES, "\n".join(f"{400 + n}: {item}*1 {price}" for n, (item, price) in enumerate(prices, 1)))


def prop_charge():
    """What is sold for money."""
    rows = {
        **goods(3, 1, YUAN, "4001: 2031*1 3 1/day\n4002: 2032*1 15 1/week\n4003: 2033*1 30 1/month"),
        **goods(3, 2, YUAN, "4011: 2041*1 20 1/day"),
        **goods(3, 3, YUAN, "4021: 2051*1 1 1/ever"),
        **goods(4, 1, YUAN, "4031: 5011*1 6\n4032: 5012*1 30\n4033: 5013*1 68"),
        **goods(5, 1, YUAN, "\n".join(f"{4051 + n}: {10 * yuan}仙石 {yuan}"
                                      for n, yuan in enumerate((6, 30, 68, 128, 258, 648)))),
    }
    rows[4011].update(start_time="2021-01-01", duration=31)
    return rows


def prop_shop():
    ingots = goods(6, 1, YUAN, "\n".join(f"{4041 + n}: {10 * yuan}元宝 {yuan}"
                                         for n, yuan in enumerate((6, 30, 68, 128, 328, 648, 1000))))
    rows = homeland_goods() | prop_charge() | ingots
    for shop in SHOPS:
        rows |= goods(*shop)
    return rows


def prop_shop_extra():
    """What comes on top of a recharge for a week."""
    def bonus(number, start, items):
        return {"goods_id": number, "start_time": start, "duration": 7, "times": -1, "extra_item": rewards(items)}

    ingots = ["6元宝 3015*2", "30元宝 3009*18", "3613*1", "3613*3", "3613*7", "3613*20", "3613*20"]
    rows = {number: bonus(number, "2022-02-04", items) for number, items in enumerate(ingots, 4041)}
    for number, row in prop_charge().items():
        if row["store_id"] == 5:
            rows[number] = bonus(number, "2023-02-17", f"{row['num']}仙石 {1000 * row['price']}灵石")
    return rows
