#include "practice/src/game/Estate.h"

#include "base/src/records/Json.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/prop_data/prop_farm_effect.h"
#include "practice/src/game/Tables.h"

#include <algorithm>

namespace practice {

namespace {

struct Process {
    std::int32_t draw_id;
    std::int32_t times;
    FIELDS(draw_id, times)
};

constexpr std::int32_t healthy = 100;
constexpr std::int32_t minute = 60;
constexpr std::int32_t betweenTroubles = 2 * minute;

void growPlot(EstatePlot& plot, std::int64_t now)
{
    constexpr std::int32_t harm = 10;
    constexpr std::int32_t mostOfEach = 3;
    HomelandPlot& shown = plot.shown;
    if (shown.role_id != 0) {
        if (shown.HasWorker() && shown.SecondsToWork(now) <= 0)
            shown.role_id = HomelandPlot::workDone;
        return;
    }
    if (shown.state == HomelandPlot::ripe)
        return;
    for (; shown.update_time <= std::min(now, shown.mature_time); shown.update_time += betweenTroubles) {
        std::int32_t& trouble =
            shown.disaster.at(static_cast<std::size_t>(shown.update_time / betweenTroubles) % shown.disaster.size());
        trouble = std::min(trouble + 1, mostOfEach);
        shown.health = std::max(shown.health - harm, harm);
    }
    if (now < shown.mature_time)
        return;
    shown.state = HomelandPlot::ripe;
    shown.num = std::max(1, (fullHarvest + (shown.fertilize_time ? 2 : 0)) * shown.health / healthy);
    shown.fertilize_time = 0; // else nobody could bring in what he has fertilized
}

HomelandPlot shownAt(const EstatePlot& plot, std::int64_t now)
{
    HomelandPlot shown = plot.shown;
    if (shown.role_id == 0) {
        shown.mature_time = std::max<std::int64_t>(0, shown.mature_time - now);
        shown.update_time = std::max<std::int64_t>(0, shown.update_time - now);
    }
    return shown;
}

} // namespace

void EstateLand::note(HomelandLogRow row)
{
    constexpr std::size_t most = 50;
    log.push_back(std::move(row));
    if (log.size() > most)
        log.erase(log.begin());
}

EstatePlot sow(const Tables& tables, std::int32_t farmType, std::int32_t plant_id, std::int64_t now)
{
    const prop_data::SeedRow* seed = tables.prop_farm_effect->Seed(farmType, plant_id);
    const std::int32_t tier = seed ? seed->farm_lv : 1;
    return {.shown = {.plant_id = plant_id,
                      .mature_time = now + 5 * minute * tier,
                      .update_time = now + betweenTroubles,
                      .health = healthy,
                      .health_max = healthy}};
}

EstatePlot employ(std::int64_t role_id, const std::string& nickname, std::int64_t now)
{
    return {.shown = {.update_time = now, .role_id = role_id, .nickname = nickname, .start_time = now, .divide = 1}};
}

void grow(Estate& estate, std::int64_t now)
{
    for (EstateLand& land : estate.lands)
        for (auto& [number, plot] : land.plots)
            growPlot(plot, now);
    if (estate.master.role_id != nobody && SecondsToWork(estate.master.start_time, estate.master.adjusted, now) <= 0)
        estate.master = {};
}

std::string clear(EstateLand& land, std::int32_t plot)
{
    HomelandPlot gone = land.plots.at(plot).shown;
    land.plots.erase(plot);
    (gone.role_id != 0 ? gone.role_id : gone.mature_time) = HomelandPlot::nothingLeft;
    gone.state = HomelandPlot::nothingLeft;
    return records::toJson(gone);
}

std::string tellPlot(const EstatePlot& plot, std::int64_t now)
{
    return records::toJson(shownAt(plot, now));
}

std::string tellLand(Estate& estate, std::int32_t farmType, std::int64_t now)
{
    const EstateLand& land = estate.land(farmType);
    HomelandLand told{.level = land.level, .upgradeNeed = land.upgradeNeed, .mySlaveState = estate.master};
    for (const auto& [number, plot] : land.plots)
        told.block[number] = shownAt(plot, now);
    return records::toJson(told);
}

s2c_homeland_my_info tell(Estate& estate, std::int64_t now)
{
    std::vector<Process> processes;
    for (const auto& [recipe, times] : estate.processed)
        processes.push_back({recipe, times});
    grow(estate, now);
    return {.level = estate.level,
            .fame = estate.fame,
            .fatigue = estate.fatigue,
            .farm = tellLand(estate, FarmType::Farm, now),
            .pasture = tellLand(estate, FarmType::Pasture, now),
            .vein = tellLand(estate, FarmType::Mine, now),
            .process_info = records::toJson(processes)};
}

} // namespace practice
