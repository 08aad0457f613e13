#pragma once

#include "client/src/network/messages/Runes.h"
#include "client/src/plaza/rules/HeroAttributes.h"
#include "client/src/plaza/rules/RuneRecord.h"

#include <algorithm>
#include <numeric>
#include <optional>
#include <string>
#include <string_view>

// The rules of runes, for the client and the practice server. A rune strengthens three attributes, each in three ways,
// and every successful step adds to one of these nine lines. Lines are counted from 1, attribute by attribute.
namespace FangShiData {

inline constexpr std::int32_t firstLevel = 40;   // of the player: before that he has no runes
inline constexpr std::int32_t voidMark = 6005;   // clears a line
inline constexpr std::int32_t holyMark = 6008;   // for holy steps
inline constexpr std::int32_t essenceLevel = 40; // from here on essences can keep a rune from falling
inline constexpr std::int32_t holyLevel = 50;    // from here on a rune can become holy,
inline constexpr std::int32_t holyLine = 20;     // with one line that was added so often
inline constexpr std::int32_t combineLevel = 11; // the holy level from which two can become one
inline constexpr std::int32_t lastGrade = 5;

constexpr std::int32_t mostLevels(std::int32_t grade)
{
    return 50 + 10 * grade;
}

// On the market a gift pack, with one of each kind, is a kind of its own.
inline constexpr std::int32_t giftPack = 7;
std::string KindName(std::int32_t type);
std::string LotName(std::int32_t type); // with its number

// Players sell runes to each other for so many seconds. The first of these are told to those who look.
inline constexpr std::int64_t listingTime = 604'800;
inline constexpr std::int64_t displayTime = 600;
inline constexpr std::int32_t leastPrice = 200;
// What the next purchase costs besides, after as many in this month.
constexpr std::int64_t calExtraYuanbao(std::int32_t times)
{
    return times < 10 ? 0 : (times - times % 5) * std::int64_t{100};
}

// All additions of a rune, wherever it lies.
constexpr std::int32_t LevelOf(const auto& rune)
{
    return std::accumulate(rune.level.begin(), rune.level.end(), 0);
}

// What keeps a rune from falling; ten of them come out of one rune.
constexpr std::int32_t essenceOf(std::int32_t type)
{
    return 6010 + type;
}

struct RuneAttribute {
    std::string_view name;
    double AttributeSet::*column;
    double HeroRecord::*base;
    std::array<double, 3> ratio; // of one addition: a fixed amount, a multiple of his own value, a percentage of it
};

// The three of the runes of this type.
const std::array<RuneAttribute, 3>& AttributesOf(std::int32_t type);
std::string LineName(std::int32_t type, std::int32_t line); // empty for one that doesn't exist

// What the player hears of a rune, by GetRatio and HolyAdd, are not the numbers that his hero's power counts by, in
// addFuWen: he hears of more magic defence, and of less for the grade of a holy rune.
double GetRatio(std::int32_t Qtype, std::int32_t SType, std::int32_t type);
// False for a holy rune of a level or grade that has no factor: its bonuses count as those of a common one.
bool addFuWen(const RuneRecord& rune, HeroAttributes::FuWenAdd& sum);

// In percent, on all lines. Nothing for a holy level or grade that doesn't exist.
std::optional<double> HolyAdd(std::int32_t level_holy, std::int32_t grade);
std::int32_t HolyChance(std::int32_t level_holy); // to reach this level
std::int32_t HolyFall(std::int32_t level_holy);   // where a failed step leads from here

constexpr std::int32_t HolyCost(std::int32_t level_holy, std::int32_t grade)
{
    return (level_holy + 1) * (grade + 1);
}

// What a step is made with.
struct Stone {
    std::string_view name;
    std::int32_t item;
    std::int32_t type;  // as requests name it
    std::int32_t below; // the level from which on it does nothing
    std::int32_t (*chance)(std::int32_t level);
};

inline constexpr std::array<Stone, 2> stones{{
    {"法则道纹", 6004, 1, INT32_MAX, [](std::int32_t level) { return 100 - std::min(level, 50); }},
    {"残缺道纹", 6003, 0, 40, [](std::int32_t level) { return std::max(100 - 2 * level, 0); }},
}};

// What keeps one attribute, or one way in which they grow, out of a step.
constexpr std::int32_t banItem(std::int32_t banType)
{
    return banType == c2s_rune_strengthen::Attribute ? 6006 : 6007;
}

// What keeps a failed step from costing all levels.
struct Protection {
    std::int32_t from; // this level on
    std::array<std::int32_t, 2> items;
    std::string_view name;
    std::int32_t worst; // levels lost
};

// Null where none is needed yet.
const Protection* ProtectionAt(std::int32_t level);

} // namespace FangShiData
