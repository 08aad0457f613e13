#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// The player's heroes go by their hero id. Where heroes of several players stand side by side, each goes by role id *
// 10000 + hero id.
constexpr std::int32_t HeroOf(std::int64_t id)
{
    return static_cast<std::int32_t>(id % 10'000);
}

struct HeroSkillEntry {
    std::int32_t ID = 0;
    std::optional<std::int32_t> SkillPosition; // as upgrades name it; the passive skill has none
    std::optional<std::int32_t> Lever;
    std::string name;
    std::int32_t type = 0; // 0 active, 1 rage, 2 passive
    std::int32_t priority = 0;
    std::string description;
};

// Bonuses are here as the player hears them.
struct HeroEquipmentEntry {
    std::int32_t ID = 0;
    std::int32_t Lever = 0;   // grade, 0 to 9
    std::int32_t quality = 0; // stage within the grade, 0 to 10
    std::string name;
    std::int32_t type = 0;
    std::string TypeString;
    std::int32_t part = 0;
    double hp = 0;
    double PAttack = 0;
    double MAttack = 0;
    double PDefense = 0;
    double MDefense = 0;
    double speed = 0;
};

struct MagicWeaponEntry {
    std::int32_t ID = 0;
    std::int32_t Lever = 0;
    std::int32_t quality = 0;
    std::int32_t LingQi = 0;
    std::string name;
    std::int32_t SkillId = 0;
    std::string SkillName;
    std::string SkillDescription;
    double PAttack = 0;
    double MAttack = 0;
    double PDefense = 0;
    double MDefense = 0;
};

// One hero as the player knows him: who he is, how far he has come, and how strong that makes him. It is built whole
// from the server's row and the tables; only the strength that others lend him changes in place.
struct HeroRecord {
    struct Experience {
        std::int64_t cur = 0;
        std::int64_t max = 0; // -1 at the top
    };
    struct Mount {
        std::string name;
        std::int32_t blood = 0; // 0: not active
        std::int32_t Lever = 0;
    };

    std::int32_t ID = 0;
    std::string name;
    std::int32_t type = 0; // 0 strikes, 1 casts
    std::int32_t Lever = 0;
    Experience Exp;
    std::int32_t yuanqi = 0;
    std::int32_t StarGrade = 0;
    std::int32_t quality = 0;
    std::int32_t boundry = 0;
    std::array<std::uint8_t, 6> Part{}; // 1 for each part that is freed
    std::int32_t ZhengTuoNum = 0;       // how many are
    std::array<std::int32_t, 6> equip_lv{};
    std::array<HeroEquipmentEntry, 6> EquipmentList; // by part
    std::array<HeroSkillEntry, 3> SkillList;         // two active ones, then the passive
    std::vector<MagicWeaponEntry> FaBaoList;
    std::int32_t CurFaBaoId = 0;
    Mount MountItem;
    std::array<std::int32_t, 20> meridians{};

    // Souls of heaven, earth and life: completed layers, whether the next one is open, and its seven palaces.
    std::array<std::int32_t, 3> ShenHun_lv{};
    std::array<std::uint8_t, 3> CurOpen{};
    std::array<std::array<std::uint8_t, 7>, 3> CurLever{};
    double allShenHunAdd = 0;

    double ExtraAllAdd = 0; // what the halos add, as a fraction
    double BHp = 0;
    double BPAttack = 0;
    double BMAttack = 0;
    double BPDefense = 0;
    double BMDefense = 0;
    double BSpeed = 0;
    AttributeSet secondMuti;
    double hp = 0;
    double PAttack = 0;
    double MAttack = 0;
    double PDefense = 0;
    double MDefense = 0;
    double speed = 0;
    double Power = 0;
};
