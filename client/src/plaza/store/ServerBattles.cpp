#include "client/src/plaza/store/ServerBattles.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/Format.h"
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
    store.Pushes.Keep<s2c_role_attr>([this](const s2c_role_attr& hero) {
        showToast(game, FormatText("物攻 ： %s， 物防： %s， 法攻： %s， 法防：%s， 速度： %s", hero.atkP, hero.defP,
                                   hero.atkM, hero.defM, hero.speed));
    });
}

void ServerBattles::BeginSession()
{
    if (missed)
        std::exchange(missed, nullptr)();
}
