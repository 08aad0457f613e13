#include "client/src/plaza/datas/BattleDataHandle.h"

#include "client/src/plaza/datas/HeroDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>

bool hasHeroes(const FormationRecord& formation)
{
    return std::ranges::any_of(formation, [](std::int32_t hero_id) { return hero_id != 0; });
}

BattleDataHandle::BattleDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_battle_team>([this](const Received<s2c_battle_team>& rows) { OnHandleMyArrayData(rows); });
}

void BattleDataHandle::OnInitData()
{
    formations.clear();
}

void BattleDataHandle::OnHandleMyArrayData(std::span<const s2c_battle_team> rows)
{
    for (const s2c_battle_team& row : rows) {
        if (row.type < ENUM::ARRAYTYPE::JUQING || row.type > ENUM::ARRAYTYPE::TeamMapBattle) {
            game.platform.log(fmt::format("a line-up of the unknown type {}", row.type));
            continue;
        }
        FormationRecord& formation = formations[row.type] = row.hero_ids;
        for (std::int32_t& hero_id : formation) {
            if (hero_id == 0 || game.DataCoreHandle.Heroes.GetHeroByID(hero_id))
                continue;
            game.platform.log(fmt::format("line-up {} has a hero whom the player doesn't: {}", row.type, hero_id));
            hero_id = 0;
        }
    }
}

FormationRecord BattleDataHandle::MyArrayData(std::int32_t type) const
{
    const auto formation = formations.find(type);
    return formation == formations.end() ? FormationRecord{} : formation->second;
}

bool BattleDataHandle::hasSetBattleTeam(std::int32_t type) const
{
    return formations.contains(type);
}
