#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>
#include <string>

// Everything that makes a hero stronger is one request; parameters that its type does not need are -1.

struct c2s_improve_hero {
    std::int32_t hero_id = 0;
    std::int32_t type = 0;
    std::int32_t param1 = -1;
    std::int32_t param2 = -1;
    FIELDS(hero_id, type, param1, param2)
};

struct s2c_hero_operate_result {
    std::string refresh;
    std::optional<std::int32_t> result; // 0: refused
    FIELDS(refresh, result)
};

struct c2s_get_power {
    std::int32_t hero_id = 0;
    FIELDS(hero_id)
};

struct c2s_set_halo {
    enum Type : std::int32_t { Activate = 1, PutAway };

    std::int32_t type = Activate;
    std::int32_t id = 0;
    FIELDS(type, id)
};

struct c2s_set_leader {
    enum Type : std::int32_t { Dismiss, Appoint };

    std::int32_t type = Dismiss;
    std::int32_t pos = 0;
    std::int32_t hero_id = 0;
    FIELDS(type, pos, hero_id)
};
