#pragma once

#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/rules/yl/ServerTime.h"
#include "client/src/prop_data/prop_stage.h"
#include "practice/src/game/Tables.h"

#include <span>

namespace practice {

// What a victory brings this time.
std::vector<ItemAmount> rollDrops(std::span<const DropEntry> drops);
// The same for a checkpoint of the campaigns, where some weeks bring more.
std::vector<ItemAmount> rollDrops(const Tables& tables, const yl::ServerTime& time, const prop_data::StageRow& stage);

} // namespace practice
