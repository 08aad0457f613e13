#pragma once

#include "base/src/Game.h"
#include "base/src/packages/mvc/Menu.h"

#include <string_view>

// What those who manage the sect war may order (AccountRight::ManageWar), and how it stands.
Menu WarOrders(Game& game);
MenuEntry WarOrder(Game& game, std::string_view name, std::int32_t type);
MenuEntry WarModes(const Game& game);
