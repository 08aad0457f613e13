#include "client/src/plaza/store/StarSoulExchangeDataHandle.h"

#include "client/src/common/JsonText.h"
#include "client/src/network/messages/StarSouls.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_vip.h"
#include "platform/Platform.h"

std::int32_t StarSoulExchangeData::ExchangedNum() const
{
    std::int32_t sum = 0;
    for (const auto& [item_id, num] : DailySSItems)
        sum += num;
    return sum;
}

std::int32_t StarSoulExchangeData::MostOfOneKind() const
{
    constexpr std::int32_t share = 3;
    return (TotalNum + share - 1) / share;
}

void StarSoulExchangeDataHandle::BeginDay()
{
    Own.DailySSItems.clear();
    Friend.DailySSItems.clear();
}

void StarSoulExchangeDataHandle::StarSoulDataHandle(const s2c_switch_starsoul_info& info)
{
    const prop_data::VipRow* level = game.GlobalUserItem.szCurList.prop_vip.find(game.GlobalUserItem.vip);
    keep(info, Own);
    Own.TotalNum = StarSoulExchangeData{}.TotalNum + (level ? level->extraSsSwitchTimes : 0);
}

void StarSoulExchangeDataHandle::FriendStarSoulDataHandle(const s2c_switch_starsoul_info& info)
{
    keep(info, Friend);
    Friend.TotalNum = info.totalTimes;
}

void StarSoulExchangeDataHandle::keep(const s2c_switch_starsoul_info& info, StarSoulExchangeData& data) const
{
    data.DailySSItems = read(info.daily, data.DailySSItems);
    data.WannaStarSoulItems = readKnown(info.wanna, data.WannaStarSoulItems);
    data.StarSoulShelvesItems = readKnown(info.shelves, data.StarSoulShelvesItems);
}

StarSouls StarSoulExchangeDataHandle::read(const std::string& text, const StarSouls& before) const
{
    if (text.empty())
        return before;
    if (auto souls = readJsonText<StarSouls>(text))
        return *std::move(souls);
    game.platform.log("star souls that cannot be read: " + text);
    return before;
}

StarSouls StarSoulExchangeDataHandle::readKnown(const std::string& text, const StarSouls& before) const
{
    StarSouls souls = read(text, before);
    std::erase_if(souls,
                  [this](const auto& soul) { return !game.GlobalUserItem.szCurList.prop_item.find(soul.first); });
    return souls;
}
