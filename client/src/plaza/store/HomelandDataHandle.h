#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <array>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct s2c_homeland_my_info;

// The kinds of land, as the server numbers them.
namespace FarmType {
inline constexpr std::int32_t Farm = 1;
inline constexpr std::int32_t Pasture = 2;
inline constexpr std::int32_t Mine = 3;
} // namespace FarmType

// A plot with something on it. In the farm and the pasture it grows, in the mine somebody works.
struct HomelandPlot {
    static constexpr std::int32_t ripe = 1;         // its state
    static constexpr std::int64_t hired = -7777;    // its worker: nobody whom the player knows
    static constexpr std::int64_t workDone = -2;    // he has gone, and left what he has found
    static constexpr std::int32_t nothingLeft = -1; // as state or worker: the plot is free now

    std::int32_t plant_id = 0;
    std::int32_t state = 0;
    std::int64_t mature_time = 0; // seconds from when it was told
    std::int64_t update_time = 0; // the same until something befalls it; in the mine, when the worker was last seen to
    std::int32_t health = 0;
    std::int32_t health_max = 0;
    std::array<std::int32_t, 3> disaster{}; // weeds, insects, dryness
    std::int32_t num = 0;
    std::int64_t fertilize_time = 0;

    std::int64_t role_id = 0; // the worker
    std::string nickname;
    std::int64_t start_time = 0;
    std::int32_t adjusted = 0; // he works longer
    double threat = 0;
    double divide = 0;
    FIELDS(plant_id, state, mature_time, update_time, health, health_max, disaster, num, fertilize_time, role_id,
           nickname, start_time, adjusted, threat, divide)

    std::int64_t told = 0; // when, by the server's time

    std::int64_t SecondsToGrow(std::int64_t now) const { return mature_time - (now - told); }
    bool HasTrouble() const;
    bool HasRunOut(std::int64_t now) const; // only the server knows what has come of it
    bool IsReady(std::int64_t now) const;   // to be brought in

    bool HasWorker() const { return role_id > 0 || role_id == hired; }
    std::int64_t SecondsToWork(std::int64_t now) const;
    bool IsWorkerDue(std::int64_t now) const; // to be seen to again
};

// What a mine has brought: shares of ore and spirit stones, and what lay beside them.
struct MineYield {
    std::int64_t role_id = 0; // as the plot's from now on
    std::int64_t yuanshi = 0;
    std::int64_t lingshi = 0;
    std::int64_t steal_times = 0;
    std::int64_t success_time = 0;
    std::vector<ItemAmount> reward;
    FIELDS(role_id, yuanshi, lingshi, steal_times, success_time, reward)

    std::int64_t OwnShares() const { return steal_times + 4 - success_time; }
};

// In whose mine the owner of a land works himself.
struct HomelandSlaveState {
    std::int64_t role_id = nobody;
    std::string nickname_o;
    std::int64_t start_time = 0;
    std::int32_t adjusted = 0;
    FIELDS(role_id, nickname_o, start_time, adjusted)
};

// Seconds until somebody's work in a mine is over.
std::int64_t SecondsToWork(std::int64_t start_time, std::int32_t adjusted, std::int64_t now);

struct HomelandLand {
    static constexpr std::int32_t highest = 45; // level, as of a whole homeland
    static constexpr std::int32_t allPlots = 5;

    std::int32_t level = 0;                     // tier x 10 + stars
    std::map<std::int32_t, HomelandPlot> block; // by plot, from 1; free ones are missing
    std::vector<std::int32_t> upgradeNeed;      // items
    HomelandSlaveState mySlaveState;
    FIELDS(level, block, upgradeNeed, mySlaveState)

    std::int32_t PlotCount() const;
    std::int32_t TierOf(std::int32_t plot) const;
    std::vector<std::int32_t> FreePlots() const;
    const HomelandPlot* Plot(std::int32_t plot) const; // null for a free one
};

// An estate: the player's own, or that of a friend. The friend's lands are known once the player has gone there.
struct Homeland {
    std::int32_t ID = 0; // the owner's role
    std::string Name;    // his nickname
    std::int32_t HomeladnTrueLever = 0;
    std::int32_t HomeladnMingQi = 0; // fame
    HomelandLand HomeladnFarm;
    HomelandLand HomeladnPasture;
    HomelandLand HomeladnVein;

    HomelandLand& Land(std::int32_t farmType) { return this->*landOf(farmType); }
    const HomelandLand& Land(std::int32_t farmType) const { return this->*landOf(farmType); }

private:
    static HomelandLand Homeland::*landOf(std::int32_t farmType);
};

enum class HomelandOf { Player, Friend };

// By which a screen names the land that it shows.
struct LandPlace {
    std::int32_t farmType = FarmType::Farm;
    HomelandOf owner = HomelandOf::Player;

    bool IsOther() const { return owner == HomelandOf::Friend; }
};

// The player's homeland, and the one that he visits.
class HomelandDataHandle final : public StoreSubject {
public:
    explicit HomelandDataHandle(Store& store);

    void OnInitData() override;

    const Homeland& Of(const LandPlace& place) const { return place.IsOther() ? Visited : Own; }
    const HomelandLand& Land(const LandPlace& place) const { return Of(place).Land(place.farmType); }

    // Whoever has asked tells where the answers belong.
    void KeepLand(const LandPlace& place, std::string_view land);
    HomelandPlot KeepPlot(const LandPlace& place, std::int32_t plot, std::string_view plant);
    void Upgrade(std::int32_t farmType, std::int32_t level, std::string_view upgradeNeed);
    void TendVisited(std::int32_t farmType); // the player has helped with all there is to do

    Homeland Own;
    Homeland Visited;
    std::int32_t HomelandPiLao = 0;                            // the player is tired of stealing
    std::map<std::int32_t, std::int32_t> HomeladnProcess_info; // how often he has run each recipe of the workshop

private:
    void BindHomeLandData(const s2c_homeland_my_info& info);
    std::optional<HomelandLand> read(std::string_view land) const;
};
