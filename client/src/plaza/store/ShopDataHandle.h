#pragma once

#include "client/src/plaza/store/StoreSubject.h"
#include "client/src/prop_data/SharedRows.h"

#include <array>
#include <map>
#include <string>
#include <vector>

namespace prop_data {
struct ShopRow;
}

// Something on sale, with what the player has already bought of it.
struct ShopItemRecord {
    std::int32_t ID = 0; // of the goods
    std::int32_t item_id = 0;
    std::string Name; // the item's, as are the next four
    std::string Quantifier;
    std::string description;
    std::int32_t ItemType = 0;
    std::int32_t ItemLever = 0;
    std::int32_t Num = 0;         // so many at a time
    std::int32_t NeedXianShi = 0; // the price
    std::int32_t PriceLast = 0;   // the currency or item that it is paid with
    std::int32_t NeedVipLever = 0;
    std::int32_t TodayLostBuyCount = 0; // how often it can be bought in a period; 0: as often as wished
    std::int32_t BuyTimes = 0;          // how often he has bought it in this one
    std::int32_t Cycle = 0;             // the period: 1 a day, 2 for all time, 3 a week
    std::string Start_time;             // YYYY-MM-DD, or empty
    std::int32_t LostTime = 0;          // days from then on; 0: no end

    // What a recharge brings on top for some days.
    std::vector<RewardEntry> Extra;
    std::int32_t ExtraTimes = 0;
    std::string ExtraStart_time;
    std::int32_t ExtraDuration = 0;
    bool HasBonusAt(std::int64_t now) const;

    bool IsYuanBao() const;
    bool CanBuy() const { return TodayLostBuyCount == 0 || BuyTimes < TodayLostBuyCount; }
    // How often he still can, where `unlimited` stands for as often as wished.
    std::int32_t TimesLeft(std::int32_t unlimited) const
    {
        return TodayLostBuyCount == 0 ? unlimited : TodayLostBuyCount - BuyTimes;
    }
    enum class Sale { Coming, Open, Over };
    Sale SaleAt(std::int64_t now) const;
};

// The three monthly cards. The highest that the player holds is the one that counts.
struct MonthCardInfo {
    explicit MonthCardInfo(const std::array<std::int32_t, 3>& daysLeft = {});

    std::int32_t Lever = 0;          // 1 to 3, or 0 for none
    std::int32_t CurMCYouXiaoQi = 0; // days left
    std::int64_t toldAt = 0;         // when there were as many, by the server's time
};

// The goods of all shops, each list in the order of its goods' ids. It is made anew whenever the server tells what the
// player has bought.
class ShopDataHandle final : public StoreSubject {
public:
    using List = std::vector<ShopItemRecord>;
    struct Catalogue {
        List XianshiGoodsListItem;
        List MaterialListItem;
        List LinShiShopListItem;
        List QiYunShop;
        List ChongZhiHuoDongListItem;
        List XianShiChongZhiListItem;
        List YUANBAOChongZhiListItem;
        List ChaoZhiYueKaListItem;
        List JingJiShop;
        List LingBaoShop;
        List HomelandShop;
        List XianMenShop;
        List YuanBaoShop;
        List ZhenMingShop;
        List SouthShop;
    };

    explicit ShopDataHandle(Store& store);

    void OnInitData() override;
    void LoadData() override;
    void LoadShopConfig(); // asks the server
    void BeginDay() override;

    std::int32_t BuyTimes(std::int32_t goods_id) const; // in this period

    Catalogue ShopData;
    MonthCardInfo MonthCard;
    std::int32_t NumTold = 0; // how often the server has told what is bought

private:
    void makeCatalogue();
    ShopItemRecord makeRecord(const prop_data::ShopRow& row) const;

    std::map<std::int32_t, std::int32_t> bought; // times, by goods id
    bool isAsking = false;
};
