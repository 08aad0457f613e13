#include "client/src/plaza/datas/ZuDuiData.h"

#include "client/src/network/NetMgr.h"
#include "client/src/plaza/datas/SocialDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"

#include <utility>

ZuDuiData::ZuDuiData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_arena_t_my_info>([this](const s2c_arena_t_my_info& info) {
        setServerData(info);
        if (std::exchange(isStarting, false) && team_id > 0)
            game.DataCoreHandle.SocialData.queryMissed(ChatChannel::Team, team_id);
    });
}

void ZuDuiData::askServer()
{
    isStarting = true;
    game.NetMgr.send(c2s_arena_t_my_info{});
}

void ZuDuiData::setServerData(const s2c_arena_t_my_info& info)
{
    team_id = info.team_id;
    leader = info.leader;
    state = info.state;
    BattleCount = info.battle_count;
    BattleState = info.battle_state;
    Score = info.score;
    members = info.members;
    applylist = info.applylist;
}
