#pragma once

#include "client/src/network/messages/Island.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <optional>

// The battle of the teams on the island: when it opens, and whether the player's team takes part.
class TeamMapBattleData final : public StoreSubject {
public:
    static constexpr std::int64_t window = 1800; // seconds in which teams gather, and in which they fight afterwards

    explicit TeamMapBattleData(Store& store);

    void OnInitData() override { info.reset(); }

    std::int64_t TimeToOpening() const; // negative once it has opened
    std::int64_t TimeToClose() const { return window + TimeToOpening(); }
    bool IsSignedUp() const { return info && info->signup; }

    std::optional<s2c_team_map_info> info;

private:
    void Change(const s2c_team_map_info_change& change);
};
