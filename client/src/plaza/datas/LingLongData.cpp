#include "client/src/plaza/datas/LingLongData.h"

#include "base/src/records/Json.h"
#include "client/src/network/messages/Tower.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/plaza/models/yl/Calendar.h"
#include "client/src/plaza/models/yl/Cultivation.h"
#include "platform/Platform.h"

#include <algorithm>

namespace {

using Positions = std::array<std::int32_t, LingLongData::mostSpaces>;

std::optional<Positions> readPositions(const std::string& text)
{
    if (text.empty())
        return Positions{};
    const auto list = records::fromJson<std::vector<std::int32_t>>(text);
    if (!list || list->size() < LingLongData::mostSpaces)
        return std::nullopt;
    Positions positions;
    std::copy_n(list->begin(), positions.size(), positions.begin());
    return positions;
}

} // namespace

LingLongData::LingLongData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_exquisite_my_info>([this](const s2c_exquisite_my_info& info) { setServerData(info); });
}

void LingLongData::OnInitData()
{
    setServerData({});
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
    space = std::clamp<std::int32_t>(info.space, 0, mostSpaces);
    floor = info.floor;
    heros = *newHeros;
    start = *newStart;
    time = *newTime;
    for (std::int32_t index = 1; index <= static_cast<std::int32_t>(mostSpaces); ++index)
        getSpaceState(index);
}

std::string LingLongData::getSpaceState(std::int32_t index)
{
    constexpr std::int64_t durationStep = 3 * 3600;
    const auto position = static_cast<std::size_t>(index - 1);
    Space& state = SpaceState.at(position);
    if (heros[position] == 0) {
        state = Space::Free;
        return "空闲";
    }
    const std::string name = yl::HeroName(game.GlobalUserItem.szCurList, heros[position]);
    const std::int64_t end = start[position] + durationStep * time[position];
    const std::int64_t now = game.DataCoreHandle.time().now;
    if (now < end) {
        state = Space::Practising;
        return name + "正在塔内修炼，距离修炼结束还有" + yl::secondsToTime(end - now);
    }
    state = Space::Finished;
    return name + "已修炼完成，上滑出塔";
}

std::int32_t LingLongData::getFloorSell() const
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
    return 3 + 3 * std::clamp(floor / 3, 0, 3);
}
