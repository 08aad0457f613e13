#pragma once

#include "base/src/Game.h"
#include "client/src/common/Format.h"
#include "client/src/prop_data/SharedRows.h"

#include <string>

// A reward as the player hears it, wherever he gets one. The amount may be a text, such as a share of something. Empty
// for what is neither an item nor a currency.
std::string GetRewardInfoByID(Game& game, std::int32_t id, const FormatValue& num, std::string_view quantifier = {});

// Several of them, each with a comma after it.
std::string GetRewardInfo(Game& game, const std::vector<RewardEntry>& rewards);

// The name of an item or a currency, and how much of it the player has to spend.
std::string GetNameByID(const Game& game, std::int32_t id);
std::int64_t NumOwned(const Game& game, std::int32_t id);
