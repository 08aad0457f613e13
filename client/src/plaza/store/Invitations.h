#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <string_view>

struct s2c_qiecuo_invite;

// Runs while a friend waits for the answer to his invitation.
inline constexpr std::string_view sparringTimer = "WaitQieCuoTimeId";

// Other players ask the player for something, wherever he is: a friendly duel, to join a team, to skip a battle.
class Invitations final : public StoreSubject {
public:
    explicit Invitations(Store& store);

private:
    void askToSpar(const s2c_qiecuo_invite& invitation);
    void tellSparringResult(std::int32_t result);
};
