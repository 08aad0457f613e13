#pragma once

#include "client/src/plaza/models/StoreSubject.h"

struct s2c_qiecuo_invite;

// Other players ask the player for something, wherever he is: a friendly duel, to join a team, to skip a battle.
class Invitations final : public StoreSubject {
public:
    explicit Invitations(Store& store);

private:
    void askToSpar(const s2c_qiecuo_invite& invitation);
    void tellSparringResult(std::int32_t result);
};
