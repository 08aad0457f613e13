#pragma once

#include "client/src/network/messages/Beasts.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <vector>

namespace prop_data {
struct MonsterRow;
}
namespace yl {
struct ServerTime;
}

// The beasts of the south, and how often the player has fought each of them today.
class SouthData final : public StoreSubject {
public:
    static constexpr std::int32_t contribution = 53; // an item, which the fights earn

    explicit SouthData(Store& store);

    void OnInitData() override { MonsterData.clear(); }
    void BeginDay() override { areOfYesterday = true; }

    static bool CanFight(const yl::ServerTime& time);     // between nine in the morning and nine in the evening
    bool IsOut(const prop_data::MonsterRow& beast) const; // today
    bool IsKnown() const { return !MonsterData.empty() && !areOfYesterday; } // the server has told today's fights

    std::vector<s2c_battle_monster_info> MonsterData;

private:
    bool areOfYesterday = false;
};
