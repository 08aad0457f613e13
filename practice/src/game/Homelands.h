#pragma once

#include "practice/src/game/Player.h"

namespace practice {

// What `result` says where the client has its own words for a refusal.
namespace HomelandResult {
inline constexpr std::int32_t Done = 1, Fought = 2, Caught = 103, Tired = 107, Failed = 120;
inline constexpr std::int32_t TakenBefore = 101, TooLittle = 102, Emptied = 105, Ripe = 106;
inline constexpr std::int32_t Resists = 105, NoFighters = 110; // a friend whom he wants to capture
} // namespace HomelandResult

// Somebody in a homeland, his own or another's.
struct Guest {
    Player& player;
    Estate& estate;
    std::int32_t owner; // whose it is
    std::int32_t farmType;

    bool isOwn() const { return owner == player.role.role_id; }
    EstateLand& land() const { return estate.land(farmType); }
    // For the log: what he has done with a plot, and to what is on it.
    HomelandLogRow deed(std::int32_t type, std::int32_t plot) const;
};

// As it is by now; null if there is no such person.
Estate* estateOf(Player& player, std::int32_t role_id);
bool isGuarded(std::int32_t role_id); // nobody takes anything from him

void operate(Player& player, const c2s_homeland_operate& request);
void capture(const Guest& owner, std::int32_t plot, std::int32_t role_id);
void sendWorkers(Player& player, const c2s_get_friend_vein_info& request); // his friends, and whom they work for
void comeBy(World& world);                                                 // what neighbours do by themselves

} // namespace practice
