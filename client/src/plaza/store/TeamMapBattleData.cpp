#include "client/src/plaza/store/TeamMapBattleData.h"

#include "client/src/plaza/store/DataCoreHandle.h"

TeamMapBattleData::TeamMapBattleData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_team_map_info>([this](const s2c_team_map_info& now) { info = now; });
    store.Pushes.Keep<s2c_team_map_info_change>([this](const s2c_team_map_info_change& change) {
        if (info)
            Change(change);
    });
    store.Pushes.Keep<s2c_team_map_close>([this] {
        if (info)
            info->signup = false;
    });
}

void TeamMapBattleData::Change(const s2c_team_map_info_change& change)
{
    if (change.key == "count")
        info->count = change.value;
    else if (change.key == "signup")
        info->signup = change.value != 0;
    else if (change.key == "start")
        info->start = change.value;
    if (change.key == "start" && (change.value == 0 || change.value == 1))
        info->signup = change.value == 1;
}

std::int64_t TeamMapBattleData::TimeToOpening() const
{
    return info && info->opentime != 0 ? info->opentime - game.DataCoreHandle.time().now : 0;
}
