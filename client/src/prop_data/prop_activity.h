#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace prop_data {

struct GradedMulti {
    struct Rule {
        std::int32_t limit = 0;
        double multi = 1;
        FIELDS(limit, multi)
    };

    std::vector<Rule> rule;
    std::vector<std::int32_t> allow_id;
    std::vector<std::int32_t> ban_id;
    FIELDS(rule, allow_id, ban_id)
};

struct StageEvent {
    struct Drop {
        std::int32_t item_id = 0;
        std::int32_t num = 0;
        std::int32_t rate = 0;
        std::array<std::int32_t, 2> chapter{}; // first and last
        FIELDS(item_id, num, rate, chapter)
    };

    double timesMulti = 1; // of a stage's fights a day, once timesExtra has been added
    std::int32_t timesExtra = 0;
    std::optional<double> starSoulRateMulti;
    std::optional<double> starSoulMulti; // so spelled for the fortune contest
    std::optional<GradedMulti> stageMulti;
    std::vector<Drop> extraDrop;
    FIELDS(timesMulti, timesExtra, starSoulRateMulti, starSoulMulti, stageMulti, extraDrop)
};

// What a week gives more of. Only the campaign's part matters to the client; the server applies the rest.
struct ActivityRow {
    struct Stage {
        std::optional<StageEvent> all; // stands for both campaigns
        std::optional<StageEvent> zl;  // the story
        std::optional<StageEvent> qy;  // the fortune contest
        FIELDS(all, zl, qy)
    };
    struct Feature {
        double multi = 1;
        FIELDS(multi)
    };
    struct Vein {
        struct Drop {
            std::int32_t hour = 0;
            std::int32_t item_id = 0;
            std::int32_t num = 0;
            FIELDS(hour, item_id, num)
        };

        double multi = 1;
        std::vector<Drop> extraDrop;
        FIELDS(multi, extraDrop)
    };

    std::optional<Stage> stage;
    std::optional<Feature> farm;
    std::optional<Feature> beihai;
    std::optional<Feature> dongtian;
    std::optional<Feature> saint;
    std::optional<Feature> rank;
    std::optional<Vein> vein;
    FIELDS(stage, farm, beihai, dongtian, saint, rank, vein)
};

} // namespace prop_data
