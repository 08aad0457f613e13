#pragma once

#include "client/src/network/messages/Homeland.h"
#include "client/src/plaza/store/HomelandDataHandle.h"

#include <string>
#include <vector>

// What the player hears when he has done something with a plot.
struct FarmResult {
    std::string text{};
    std::vector<std::string> sounds{}; // their names
    bool isOver = true;                // else he may try something else with it
};

// What can be done with a plot (c2s_homeland_operate), where something grows and in a mine.
namespace FarmOperation {
inline constexpr std::int32_t Weed = 0, CatchInsects = 1, Fertilize = 2, PlantWeeds = 3, ReleaseInsects = 4, Water = 5;
inline constexpr std::int32_t Tea = 0, Urge = 1, Joke = 2, Adjust = 3;
inline constexpr std::int32_t Harvest = 6;
} // namespace FarmOperation

// `plot` is what has become of it.
FarmResult TellOperation(const Game& game, const LandPlace& place, std::int32_t type,
                         const s2c_homeland_operate_result& reply, const HomelandPlot& plot);
FarmResult TellPlanting(const Game& game, const LandPlace& place, std::int32_t id,
                        const s2c_homeland_farm_plant_result& reply, const HomelandPlot& plot);
