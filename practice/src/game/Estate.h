#pragma once

#include "client/src/network/messages/Homeland.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/store/HomelandDataHandle.h"
#include "client/src/plaza/store/HomelandLogs.h"

#include <array>
#include <map>
#include <vector>

namespace practice {

struct Tables;

// What lies on a plot. Its times are moments here, and are told as seconds from now.
struct EstatePlot {
    HomelandPlot shown;
    std::vector<std::int32_t> thieves; // each takes something once
    std::int32_t attempts = 0;         // of thieves whom the owner's luck has kept out
    FIELDS(shown, thieves, attempts)
};

struct EstateLand {
    std::int32_t level = 11;
    std::map<std::int32_t, EstatePlot> plots{};
    std::vector<std::int32_t> upgradeNeed{3101, 3102, 3103};
    std::vector<HomelandLogRow> log{}; // the newest last
    FIELDS(level, plots, upgradeNeed, log)

    HomelandLand rules() const { return {.level = level}; } // which plots there are, and of which tier
    void note(HomelandLogRow row);
};

// The homeland of a player, or of somebody whom he visits.
struct Estate {
    std::int32_t level = 11;
    std::int32_t fame = 0;
    std::int32_t fatigue = 0;
    std::array<EstateLand, 3> lands{}; // by their kind, from 1
    std::map<std::int32_t, std::int32_t> processed{};
    HomelandSlaveState master{}; // for whom the owner works
    std::vector<SlaveLifeRow> life{};
    std::map<std::int32_t, std::int64_t> resisting{}; // friends whom he couldn't capture, until then
    std::int64_t begun = 0;                           // a neighbour's is made anew after some hours
    FIELDS(level, fame, fatigue, lands, processed, master, life, resisting, begun)

    EstateLand& land(std::int32_t farmType) { return lands.at(static_cast<std::size_t>(farmType - 1)); }
};

// So much comes of a healthy plot.
inline constexpr std::int32_t fullHarvest = 10;

EstatePlot sow(const Tables& tables, std::int32_t farmType, std::int32_t plant_id, std::int64_t now);
EstatePlot employ(std::int64_t role_id, const std::string& nickname, std::int64_t now);

// Whatever has grown, withered and been dug up by now.
void grow(Estate& estate, std::int64_t now);

// The plot is free again. Gives what is told of it then.
std::string clear(EstateLand& land, std::int32_t plot);

std::string tellPlot(const EstatePlot& plot, std::int64_t now);
std::string tellLand(Estate& estate, std::int32_t farmType, std::int64_t now);
s2c_homeland_my_info tell(Estate& estate, std::int64_t now);

} // namespace practice
