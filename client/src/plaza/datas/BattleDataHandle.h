#pragma once

#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/models/StoreSubject.h"

#include <array>
#include <cstdint>
#include <map>
#include <span>

// The heroes whom the player sends into one kind of battle, by their positions: front left, middle and right, then the
// back row. An empty position has no hero: 0.
using FormationRecord = std::array<std::int32_t, 6>;

bool hasHeroes(const FormationRecord& formation);

// The player's line-ups (ENUM.ARRAYTYPE).
class BattleDataHandle final : public StoreSubject {
public:
    explicit BattleDataHandle(Store& store);

    void OnInitData() override;

    FormationRecord MyArrayData(std::int32_t type) const; // without heroes until the server has told it
    bool hasSetBattleTeam(std::int32_t type) const;       // the server has told it, heroes or none

private:
    void OnHandleMyArrayData(std::span<const s2c_battle_team> rows);

    std::map<std::int32_t, FormationRecord> formations;
};
