#include "client/src/plaza/store/HomelandDataHandle.h"

#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Homeland.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/Table.h"
#include "platform/Platform.h"

#include <algorithm>

namespace {

constexpr std::int64_t hour = 3600;

struct ProcessRecord {
    std::int32_t draw_id = 0; // the recipe
    std::int32_t times = 0;
    FIELDS(draw_id, times)
};

// They come as a list, or by recipe.
std::map<std::int32_t, std::int32_t> readProcesses(std::string_view text)
{
    std::map<std::int32_t, std::int32_t> processes;
    if (const auto list = records::fromJson<std::vector<ProcessRecord>>(text); list && !list->empty()) {
        for (const ProcessRecord& process : *list)
            processes[process.draw_id] = process.times;
    } else if (const auto byRecipe = records::fromJson<std::map<std::int32_t, ProcessRecord>>(text)) {
        for (const auto& [recipe, process] : *byRecipe)
            processes[process.draw_id ? process.draw_id : recipe] = process.times;
    }
    return processes;
}

} // namespace

std::int64_t SecondsToWork(std::int64_t start_time, std::int32_t adjusted, std::int64_t now)
{
    constexpr std::int64_t shift = 8 * hour, longer = 2 * hour;
    return start_time + shift + (adjusted == 1 ? longer : 0) - now;
}

std::int64_t HomelandPlot::SecondsToWork(std::int64_t now) const
{
    return ::SecondsToWork(start_time, adjusted, now);
}

bool HomelandPlot::IsWorkerDue(std::int64_t now) const
{
    constexpr std::int64_t patience = 3 * hour;
    return role_id > 0 && (update_time == 0 || update_time + patience < now);
}

bool HomelandPlot::HasTrouble() const
{
    return health < health_max || std::ranges::any_of(disaster, [](std::int32_t count) { return count > 0; });
}

bool HomelandPlot::HasRunOut(std::int64_t now) const
{
    if (role_id != 0)
        return HasWorker() && SecondsToWork(now) <= 0;
    return state == 0 && (SecondsToGrow(now) <= 0 || update_time < now - told);
}

bool HomelandPlot::IsReady(std::int64_t now) const
{
    if (role_id != 0)
        return role_id == workDone;
    return state == ripe || (state == 0 && SecondsToGrow(now) <= 0);
}

std::int32_t HomelandLand::PlotCount() const
{
    constexpr std::int32_t secondTier = 20; // until then each star opens a plot
    return level >= secondTier ? allPlots : level % 10;
}

std::int32_t HomelandLand::TierOf(std::int32_t plot) const
{
    return level / 10 - (plot > level % 10 ? 1 : 0);
}

std::vector<std::int32_t> HomelandLand::FreePlots() const
{
    std::vector<std::int32_t> plots;
    for (std::int32_t plot = 1; plot <= PlotCount(); ++plot)
        if (!Plot(plot))
            plots.push_back(plot);
    return plots;
}

const HomelandPlot* HomelandLand::Plot(std::int32_t plot) const
{
    return prop_data::find(block, plot);
}

HomelandLand Homeland::*Homeland::landOf(std::int32_t farmType)
{
    if (farmType == FarmType::Mine)
        return &Homeland::HomeladnVein;
    return farmType == FarmType::Pasture ? &Homeland::HomeladnPasture : &Homeland::HomeladnFarm;
}

HomelandDataHandle::HomelandDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_homeland_my_info>([this](const s2c_homeland_my_info& info) { BindHomeLandData(info); });
    store.Pushes.Keep<s2c_homeland_upgrade_result>([this](const s2c_homeland_upgrade_result& reply) {
        if (reply.result == 1)
            Own.HomeladnTrueLever = reply.level;
    });
    store.Pushes.Keep<s2c_homeland_process_result>([this](const s2c_homeland_process_result& reply) {
        if (reply.result == 1)
            HomeladnProcess_info[reply.draw_id] += reply.num;
    });
}

void HomelandDataHandle::OnInitData()
{
    Own = Visited = {};
    HomelandPiLao = 0;
    HomeladnProcess_info.clear();
}

std::optional<HomelandLand> HomelandDataHandle::read(std::string_view text) const
{
    std::optional<HomelandLand> land = readJsonText<HomelandLand>(text);
    if (!land)
        game.platform.log("a land of a homeland cannot be read");
    else
        for (auto& [number, plot] : land->block)
            plot.told = game.DataCoreHandle.time().now;
    return land;
}

void HomelandDataHandle::BindHomeLandData(const s2c_homeland_my_info& info)
{
    auto farm = read(info.farm);
    auto pasture = read(info.pasture);
    auto vein = read(info.vein);
    if (!farm || !pasture || !vein)
        return;
    Own = {.ID = game.GlobalUserItem.role_id,
           .Name = game.GlobalUserItem.nickname,
           .HomeladnTrueLever = info.level,
           .HomeladnMingQi = info.fame,
           .HomeladnFarm = *std::move(farm),
           .HomeladnPasture = *std::move(pasture),
           .HomeladnVein = *std::move(vein)};
    HomelandPiLao = info.fatigue;
    HomeladnProcess_info = readProcesses(info.process_info);
}

void HomelandDataHandle::KeepLand(const LandPlace& place, std::string_view text)
{
    if (auto land = read(text))
        (place.IsOther() ? Visited : Own).Land(place.farmType) = *std::move(land);
}

HomelandPlot HomelandDataHandle::KeepPlot(const LandPlace& place, std::int32_t number, std::string_view plant)
{
    auto plot = plant.empty() ? std::nullopt : records::fromJson<HomelandPlot>(plant);
    if (!plot)
        return {};
    plot->told = game.DataCoreHandle.time().now;
    auto& block = (place.IsOther() ? Visited : Own).Land(place.farmType).block;
    const bool isFree = (place.farmType == FarmType::Mine ? plot->role_id : plot->state) == HomelandPlot::nothingLeft;
    if (isFree)
        block.erase(number);
    else
        block[number] = *plot;
    return *plot;
}

void HomelandDataHandle::Upgrade(std::int32_t farmType, std::int32_t level, std::string_view upgradeNeed)
{
    HomelandLand& land = Own.Land(farmType);
    land.level = level;
    land.upgradeNeed = readJsonText<std::vector<std::int32_t>>(upgradeNeed).value_or(std::vector<std::int32_t>());
}

void HomelandDataHandle::TendVisited(std::int32_t farmType)
{
    for (auto& [number, plot] : Visited.Land(farmType).block) {
        plot.health = plot.health_max;
        plot.disaster = {};
    }
}
