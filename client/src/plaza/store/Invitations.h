#pragma once

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

struct s2c_qiecuo_invite;

// Runs while a friend waits for the answer to his invitation.
inline constexpr std::string_view sparringTimer = "WaitQieCuoTimeId";

// Other players ask the player for something, wherever he is: a friendly duel, to join a team, to skip a battle.
class Invitations final : public StoreSubject {
public:
    explicit Invitations(Store& store);

private:
    using Open = NodePointer<ViewBase>;

    // Not while the same question of the same friend is open: whoever sends hundreds is heard once.
    bool ask(Open& open, const std::string& message, DialogAnswer answer, QueryType queryType = QueryType::Question);
    void askToSpar(const s2c_qiecuo_invite& invitation);
    void tellSparringResult(std::int32_t result);

    std::map<std::int32_t, Open> sparring;         // by who asks
    std::map<std::string, Open> contestTeam, team; // his name
    Open skipping;
};
