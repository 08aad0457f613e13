#include "client/src/plaza/store/LingLongData.h"

#include "base/src/records/Json.h"
#include "client/src/network/messages/Tower.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "platform/Platform.h"

#include <algorithm>

LingLongData::LingLongData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_exquisite_my_info>([this](const s2c_exquisite_my_info& info) { setServerData(info); });
}

void LingLongData::OnInitData()
{
    setServerData({});
}

std::optional<LingLongData::Positions> LingLongData::readPositions(const std::string& text)
{
    if (text.empty())
        return Positions{};
    const auto list = records::fromJson<std::vector<std::int32_t>>(text);
    if (!list || list->size() < mostSpaces)
        return std::nullopt;
    Positions positions;
    std::copy_n(list->begin(), positions.size(), positions.begin());
    return positions;
}

void LingLongData::setServerData(const s2c_exquisite_my_info& info)
{
    const std::optional<Positions> newHeros = readPositions(info.heros);
    const std::optional<Positions> newStart = readPositions(info.start);
    const std::optional<Positions> newTime = readPositions(info.time);
    if (!newHeros || !newStart || !newTime) {
        game.platform.log("s2c_exquisite_my_info: a list of positions is too short");
        return;
    }
    space = std::clamp(info.space, 0, mostSpaces);
    floor = info.floor;
    heros = *newHeros;
    start = *newStart;
    time = *newTime;
}

std::string LingLongData::HeroName(std::int32_t index) const
{
    return yl::HeroName(game.GlobalUserItem.szCurList, HeroAt(index));
}

std::int64_t LingLongData::TimeLeft(std::int32_t index) const
{
    constexpr std::int64_t step = hoursOfStep * 3600;
    const auto position = static_cast<std::size_t>(index - 1);
    const std::int64_t length = step * time.at(position);
    // The server's clock may be a moment ahead.
    return std::min(start.at(position) + length - game.DataCoreHandle.time().now, length);
}

LingLongData::Space LingLongData::SpaceState(std::int32_t index) const
{
    if (HeroAt(index) == 0)
        return Space::Free;
    return TimeLeft(index) > 0 ? Space::Practising : Space::Finished;
}

std::string LingLongData::getSpaceState(std::int32_t index) const
{
    switch (SpaceState(index)) {
    case Space::Practising:
        return HeroName(index) + "正在塔内修炼，距离修炼结束还有" + yl::secondsToTime(TimeLeft(index));
    case Space::Finished:
        return HeroName(index) + "已修炼完成，上滑出塔";
    case Space::Free:
        break;
    }
    return "空闲";
}

std::int32_t LingLongData::getFloorSell(std::int32_t floor)
{
    return 10 + 5 * (floor - 1);
}

std::int32_t LingLongData::getUpFloorSell(std::int32_t floor)
{
    return std::min((floor - 1) * 100, 500);
}

std::int32_t LingLongData::getUpFloorRote(std::int32_t floor)
{
    return 55 - (floor - 1) * 5;
}

std::int32_t LingLongData::getMaxTime(std::int32_t floor)
{
    return hoursOfStep * (1 + std::clamp(floor / 3, 0, 3));
}

std::int64_t LingLongData::getQuitSell(std::int64_t seconds)
{
    constexpr std::int64_t step = hoursOfStep * 3600;
    constexpr std::array prices{0, 150, 260, 330, 400};
    const std::int64_t steps = (std::max<std::int64_t>(seconds, 0) + step - 1) / step;
    return steps < std::ssize(prices) ? prices.at(static_cast<std::size_t>(steps)) : 0;
}
