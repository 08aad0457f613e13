#include "client/src/plaza/models/ServerBattles.h"

#include "base/src/app/appdf.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/models/Invitations.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

ServerBattles::ServerBattles(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_battle_start>([this](const s2c_battle_start& start) { open(start.battle_type); });
    store.Pushes.Keep<s2c_battle_reload>([this](const s2c_battle_reload& start) { open(start.battle_type); });
}

void ServerBattles::open(std::int32_t battle_type)
{
    enum Type : std::int32_t {
        QieCuo = 4,
        Destiny = 7,
        WanXian = 8,
        ZhenMing = 9,
        ZhenMingToo = 10,
        TeamMapBattle = 12
    };
    constexpr std::array types{QieCuo, Destiny, WanXian, ZhenMing, ZhenMingToo, TeamMapBattle};
    if (battle_type == QieCuo)
        game.appdf.stopTimer(sparringTimer);
    if (std::ranges::find(types, battle_type) != types.end()) // any other is its challenger's
        game.platform.log(fmt::format("the server begins a battle of type {}", battle_type));
}
