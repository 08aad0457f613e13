#include "client/src/plaza/store/SouthData.h"

#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/prop_data/prop_monster.h"

#include <algorithm>
#include <utility>

SouthData::SouthData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_battle_monster_info>([this](const Received<s2c_battle_monster_info>& beasts) {
        if (std::exchange(areOfYesterday, false))
            MonsterData.clear();
        for (const s2c_battle_monster_info& beast : beasts) {
            const auto known = std::ranges::find(MonsterData, beast.type, &s2c_battle_monster_info::type);
            if (known == MonsterData.end())
                MonsterData.push_back(beast);
            else
                *known = beast;
        }
    });
}

bool SouthData::CanFight(const yl::ServerTime& time)
{
    constexpr std::int32_t morning = 9, evening = 21;
    return time.now >= yl::getTodayTimeStamp(time, morning) && time.now <= yl::getTodayTimeStamp(time, evening);
}

bool SouthData::IsOut(const prop_data::MonsterRow& beast) const
{
    return std::ranges::count(beast.weeks, yl::getCurWeek(game.DataCoreHandle.time())) > 0;
}
