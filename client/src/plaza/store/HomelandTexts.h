#pragma once

#include "client/src/plaza/store/HomelandDataHandle.h"
#include "client/src/prop_data/prop_item.h"

#include <string>

// What the player hears of a homeland and its lands, as they are now.

std::string HomelandSound(const std::string& name);

std::string HomelandLevel(const Game& game, std::int32_t level); // such as "黄级一星"
std::string HomeLoadConfig(const Game& game);                    // his own homeland
std::string HomelandUpgradeQuestion(const Game& game);

// What the plots of a tier are called; empty for one that there isn't.
std::string PlotTier(const Game& game, std::int32_t farmType, std::int32_t tier);
std::string PlotName(const Game& game, const LandPlace& place, std::int32_t plot);
std::string PlotText(const Game& game, const LandPlace& place, std::int32_t plot);
std::string MineOwnerText(const Game& game, HomelandOf owner); // in whose mine he works

// What a seed or a young beast grows into.
prop_data::ItemRow ProductOf(const Game& game, std::int32_t farmType, std::int32_t plant_id);

// What the player owns enough of, and may be put out on a plot of this tier now.
std::vector<std::int32_t> SeedsFor(const Game& game, std::int32_t farmType, std::int32_t tier, std::int64_t num = 1);

std::string LandUpgradeQuestion(const Game& game, std::int32_t farmType);
std::string MissingMaterials(const Game& game, std::int32_t farmType); // empty if the player has them all
