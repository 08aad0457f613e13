#pragma once

#include "base/src/records/Fields.h"
#include "client/src/plaza/models/StoreSubject.h"

#include <array>
#include <map>
#include <string>
#include <vector>

struct s2c_homeland_my_info;

// A plot with something on it. In the farm and the pasture it grows, in the mine somebody works.
struct HomelandPlot {
    std::int32_t plant_id = 0;
    std::int32_t state = 0;       // 1: to be harvested
    std::int64_t mature_time = 0; // seconds until then
    std::int64_t update_time = 0;
    std::int32_t health = 0;
    std::int32_t health_max = 0;
    std::array<std::int32_t, 3> disaster{}; // weeds, insects, dryness
    std::int32_t num = 0;
    std::int64_t fertilize_time = 0;

    std::int64_t role_id = 0; // the worker; -7777 a hired one, -2 the work is done
    std::string nickname;
    std::int64_t start_time = 0;
    std::int32_t adjusted = 0;
    double threat = 0;
    double divide = 0;
    FIELDS(plant_id, state, mature_time, update_time, health, health_max, disaster, num, fertilize_time, role_id,
           nickname, start_time, adjusted, threat, divide)
};

// In whose mine the owner of a land works himself.
struct HomelandSlaveState {
    std::int64_t role_id = -1; // -1: nobody's
    std::string nickname_o;
    std::int64_t start_time = 0;
    std::int32_t adjusted = 0;
    FIELDS(role_id, nickname_o, start_time, adjusted)
};

struct HomelandLand {
    std::int32_t level = 0;                     // tier x 10 + stars
    std::map<std::int32_t, HomelandPlot> block; // by plot, from 1; free ones are missing
    std::vector<std::int32_t> upgradeNeed;      // items
    HomelandSlaveState mySlaveState;
    FIELDS(level, block, upgradeNeed, mySlaveState)
};

// The player's estate: its level and fame, and his three lands.
class HomelandDataHandle final : public StoreSubject {
public:
    explicit HomelandDataHandle(Store& store);

    void OnInitData() override;

    std::int32_t HomeladnTrueLever = 0;
    std::string HomeladnLever; // the level's name
    std::int32_t HomeladnMingQi = 0;
    std::int32_t HomelandPiLao = 0;
    HomelandLand HomeladnFarm;
    HomelandLand HomeladnPasture;
    HomelandLand HomeladnVein;

private:
    void BindHomeLandData(const s2c_homeland_my_info& info);
};
