/*
 * Answers what a rune is called, what its additions are worth and how its holy steps go.
 * AttributesOf picks one of two tables by rune type, and LineName, GetRatio and addFuWen read them
 * in the same order: three attributes, each with its three ways. isHoly decides which holy levels
 * and grades count, both for the hero's sums and for HolyAdd.
 */
#include "client/src/plaza/rules/FangShiData.h"

#include "client/src/plaza/rules/ENUM.h"

#include <algorithm>

namespace FangShiData {

namespace {

constexpr std::array<std::string_view, 3> ways{"增加", "加成", "百分比"};

constexpr std::array<RuneAttribute, 3> attack{{
    {"速度", &AttributeSet::speed, &HeroRecord::BSpeed, {4000, 1, 12}},
    {"物理攻击", &AttributeSet::atkP, &HeroRecord::BPAttack, {100000, 1, 12}},
    {"法术攻击", &AttributeSet::atkM, &HeroRecord::BMAttack, {100000, 1, 12}},
}};

constexpr std::array<RuneAttribute, 3> defence{{
    {"生命", &AttributeSet::hp, &HeroRecord::BHp, {1000000, 2.5, 30}},
    {"物理防御", &AttributeSet::defP, &HeroRecord::BPDefense, {75000, 1.5, 18}},
    {"法术防御", &AttributeSet::defM, &HeroRecord::BMDefense, {75000, 1.5, 18}},
}};

constexpr std::int32_t lastHolyLevel = 38;
constexpr std::array<double, 17> LevelAdd{5, 10, 15, 20, 25, 30, 36, 42, 50, 80, 130, 180, 300, 500, 900, 2000, 5000};
constexpr std::array<double, 6> GradeAdd{1, 1.5, 2.3, 3.5, 5.3, 8};

// The last value goes on for all further levels.
auto valueOf(const auto& values, std::int32_t level)
{
    // Level 1 reads the first value; in LevelAdd, 17 and 38 both read 5000. The level must not be
    // 0, as the index would wrap around.
    return values[std::min(static_cast<std::size_t>(level), values.size()) - 1];
}

bool isHoly(std::int32_t level_holy, std::int32_t grade)
{
    return level_holy >= 1 && level_holy <= lastHolyLevel && grade >= 0 && grade <= lastGrade;
}

} // namespace

std::string KindName(std::int32_t type)
{
    // The gift pack is tested first, since FuWen has six kinds and would call 7 unknown.
    return std::string(type == giftPack ? "符文大礼包" : ENUM::FuWen[type]);
}

std::string LotName(std::int32_t type)
{
    return type == giftPack ? KindName(type) : "一颗" + KindName(type);
}

const std::array<RuneAttribute, 3>& AttributesOf(std::int32_t type)
{
    return type <= 3 ? attack : defence;
}

std::string LineName(std::int32_t type, std::int32_t line)
{
    constexpr std::int32_t lines = 9;
    if (line < 1 || line > lines)
        return {};
    const auto index = static_cast<std::size_t>(line - 1);
    return std::string(AttributesOf(type)[index / 3].name).append(ways[index % 3]);
}

double GetRatio(std::int32_t Qtype, std::int32_t SType, std::int32_t type)
{
    // Qtype and type run from 1 to 3; for other values at() throws std::out_of_range.
    return AttributesOf(SType).at(static_cast<std::size_t>(Qtype - 1)).ratio.at(static_cast<std::size_t>(type - 1));
}

bool addFuWen(const RuneRecord& rune, HeroAttributes::FuWenAdd& sum)
{
    if (rune.type < 1 || rune.type > 6)
        return true;
    const bool hasFactor = isHoly(rune.level_holy, rune.grade);
    // Holy level 3 of grade 1 gives (100 + 15) / 100 * 1.5 = 1.725. Here the grade multiplies the
    // whole, while HolyAdd applies it to the 15 alone and gives 22.5.
    const double factor =
        hasFactor ? (100 + valueOf(LevelAdd, rune.level_holy)) / 100 * GradeAdd[static_cast<std::size_t>(rune.grade)]
                  : 1;
    const auto& attributes = AttributesOf(rune.type);
    for (std::size_t index = 0; index < attributes.size(); ++index) {
        constexpr double magicDefence = 50000;
        const auto& [name, column, base, ratio] = attributes[index];
        const std::int16_t* added = &rune.level[index * 3];
        sum.fixed.*column += added[0] * factor * (column == &AttributeSet::defM ? magicDefence : ratio[0]);
        sum.additive.*column += added[1] * factor * ratio[1];
        sum.percent.*column += added[2] * factor * ratio[2] / 100;
    }
    // A level of 0 or below is a common rune and no failure.
    return hasFactor || rune.level_holy <= 0;
}

std::optional<double> HolyAdd(std::int32_t level_holy, std::int32_t grade)
{
    if (!isHoly(level_holy, grade))
        return std::nullopt;
    return valueOf(LevelAdd, level_holy) * GradeAdd[static_cast<std::size_t>(grade)];
}

std::int32_t HolyChance(std::int32_t level_holy)
{
    static constexpr std::array LevelAddPer{100, 100, 100, 100, 80, 70, 60, 70, 60, 50, 40, 30, 20};
    return valueOf(LevelAddPer, level_holy);
}

std::int32_t HolyFall(std::int32_t level_holy)
{
    constexpr std::int32_t safe = 6, lastCaught = 8;
    // 6 stays 6, 7 and 8 fall to 6, and from 9 on all holy levels are lost.
    return level_holy <= lastCaught ? std::min(level_holy, safe) : 0;
}

const Protection* ProtectionAt(std::int32_t level)
{
    constexpr std::int32_t spirit = 6001, crystal = 6002;
    static constexpr std::array<Protection, 3> protections{{
        {40, {crystal, spirit}, "星魂精魄，1颗星魂结晶", 2},
        {30, {crystal}, "星魂结晶", 2},
        {20, {spirit}, "星魂精魄", 1},
    }};
    // The highest threshold comes first, so level 35 finds the entry of 30. Below 20 there is
    // none.
    const auto* found = std::ranges::find_if(protections, [level](const auto& each) { return level >= each.from; });
    return found == protections.end() ? nullptr : found;
}

} // namespace FangShiData
