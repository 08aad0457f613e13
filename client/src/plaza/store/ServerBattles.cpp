#include "client/src/plaza/store/ServerBattles.h"

#include "client/src/network/messages/Battle.h"

#include <utility>

ServerBattles::ServerBattles(Store& store) : StoreSubject(store), pushes(store.Pushes)
{
    store.Pushes.Keep<s2c_battle_start>([this](const s2c_battle_start& start) { BattleStartCallBack(start, {}); });
    store.Pushes.Keep<s2c_battle_reload>([this](const s2c_battle_reload& battle) {
        missed = [this, battle] { BattleStartCallBack(battle, battle.battle_step); };
        if (!pushes.IsAwaitingLogin())
            BeginSession();
    });
}

void ServerBattles::BeginSession()
{
    if (missed)
        std::exchange(missed, nullptr)();
}
