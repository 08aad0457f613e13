#pragma once

#include "base/src/Game.h"

// What only some accounts may do. A setting of the deployment names them, and the client lists it for them; the server
// judges each request by itself.
enum class AccountRight {
    BanFromChat, // ChatModerators
    ManageWar,   // WarManagers
    ManageGame,  // GameMasters, and everybody in a build for testers
};

bool HasRight(const Game& game, AccountRight right);
