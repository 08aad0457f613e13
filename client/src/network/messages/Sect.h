#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <string>

struct c2s_club_info {
    FIELDS()
};

struct s2c_club_info {
    std::int32_t club_id = 0;
    std::string name;
    std::string name_leader;
    std::int32_t power = 0;
    std::int32_t saint_type = 0;
    double saint_dmg = 0;
    std::uint8_t donated = 0;
    std::int32_t role_id_leader = 0;
    std::int32_t num = 0;
    std::int32_t Kylin = 0;
    std::int32_t KylinExp = 0;
    std::int32_t AzureDragon = 0;
    std::int32_t AzureDragonExp = 0;
    std::int32_t WhiteTiger = 0;
    std::int32_t WhiteTigerExp = 0;
    std::int32_t VermilionBird = 0;
    std::int32_t VermilionBirdExp = 0;
    std::int32_t BlackTortoise = 0;
    std::int32_t BlackTortoiseExp = 0;
    std::int32_t creator = 0;
    std::string name_creator;
    std::int32_t create_at = 0;
    std::string declare;
    std::string notice;
    std::array<std::int32_t, 5> hero_donate{};
    FIELDS(club_id, name, name_leader, power, saint_type, saint_dmg, donated, role_id_leader, num, Kylin, KylinExp,
           AzureDragon, AzureDragonExp, WhiteTiger, WhiteTigerExp, VermilionBird, VermilionBirdExp, BlackTortoise,
           BlackTortoiseExp, creator, name_creator, create_at, declare, notice, hero_donate)
};
