#pragma once

#include "client/src/common/Format.h"
#include "client/src/plaza/store/ShopDataHandle.h"

// What the player hears of goods, and parts of it that may be empty.
std::string GoodsText(const Game& game, const ShopItemRecord& goods, const std::string& timesLeft);
std::string VipText(const ShopItemRecord& goods);
std::string TimesLeftToday(const ShopItemRecord& goods);
std::string SaleDates(const ShopItemRecord& goods);

// Whether they are on sale now, and for this player.
bool IsOffered(const Game& game, const ShopItemRecord& goods);
bool IsOfferedOrComing(const Game& game, const ShopItemRecord& goods); // also before their first day

// One shop: what it sells, how the player hears of it and how he pays. ShopBaseLayer needs to know no more. What a shop
// leaves out here is as in most of them.
struct ShopKind {
    using Goods = ShopItemRecord;

    ShopDataHandle::List ShopDataHandle::Catalogue::*goods;
    std::int32_t coin = 0;      // pays for everything here, if he has enough; 0: the goods say what they cost
    std::string_view balance{}; // is told first, with how much of the coin he has
    int columns = 1;            // so that a finger finds each of many goods

    bool (*isOffered)(const Game& game, const Goods& goods) = IsOffered;
    std::string (*text)(const Game& game, const Goods& goods) = [](const Game& game, const Goods& goods) {
        return GoodsText(game, goods, TimesLeftToday(goods));
    };

    // What he hears when he cannot buy the goods any more in this period; empty if he can.
    std::string_view (*usedUp)(const Goods& goods) = [](const Goods& goods) -> std::string_view {
        return goods.CanBuy() ? "" : "今日购买次数已用完， 请明日再来购买";
    };
    std::string_view amount = "购买数量"; // he chooses it; empty: one at a time
    std::int32_t (*most)(const Goods& goods, std::int32_t place) = [](const Goods& goods, std::int32_t) {
        return goods.TimesLeft(10'000);
    };
    std::string_view tooLittle = "%s不足，无法购买!";
    std::string (*question)(const Goods& goods, std::int32_t num, std::int64_t price, const std::string& currency) =
        [](const Goods& goods, std::int32_t num, std::int64_t price, const std::string& currency) {
            return FormatText("是否使用%d%s购买%s：%d%s，", price, currency, goods.Name, std::int64_t{num} * goods.Num,
                              goods.Quantifier);
        };
    bool tellsPlatform = false; // the server wants to know where he buys
    bool isToldAgain = false;   // he hears the goods once more when he has bought them
};
