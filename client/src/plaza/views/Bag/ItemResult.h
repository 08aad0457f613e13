#pragma once

#include "base/src/Game.h"

#include <string>

struct c2s_use_item;

// What the player hears once the server has done this with an item. `contents` is what was in a chest.
std::string ItemResult(Game& game, const c2s_use_item& done, const std::string& contents = {});
