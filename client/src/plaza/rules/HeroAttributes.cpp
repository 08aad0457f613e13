/*
 * Computes a hero's six attributes and the power by which heroes are sorted. `SetBase` stores the
 * base values and the hero's own multiplier, then `OnShuXingAdd` joins them with the outside
 * bonuses, so it has to run second. It starts from the stored base each time and can therefore be
 * repeated when those bonuses change. The `attributes` table ties a column to its base and final
 * fields, so one loop serves all six.
 */
#include "client/src/plaza/rules/HeroAttributes.h"

#include "client/src/network/messages/Sect.h"
#include "client/src/plaza/rules/yl/Cultivation.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <tuple>

namespace HeroAttributes {

namespace {

struct Attribute {
    double AttributeSet::*column;
    double HeroRecord::*base;
    double HeroRecord::*value;
};

constexpr std::array<Attribute, 6> attributes{{
    {&AttributeSet::hp, &HeroRecord::BHp, &HeroRecord::hp},
    {&AttributeSet::atkP, &HeroRecord::BPAttack, &HeroRecord::PAttack},
    {&AttributeSet::atkM, &HeroRecord::BMAttack, &HeroRecord::MAttack},
    {&AttributeSet::defP, &HeroRecord::BPDefense, &HeroRecord::PDefense},
    {&AttributeSet::defM, &HeroRecord::BMDefense, &HeroRecord::MDefense},
    {&AttributeSet::speed, &HeroRecord::BSpeed, &HeroRecord::speed},
}};

} // namespace

double getLevelAdd(std::int32_t level)
{
    // Growth is 5% a level up to 120 and 10% beyond, cut to two decimals: level 2 gives 1.1025,
    // which becomes 1.10.
    constexpr std::int32_t soulLevel = 120;
    double factor = std::pow(1.05, std::min(level, soulLevel));
    if (level > soulLevel)
        factor *= std::pow(1.1, level - soulLevel);
    return std::floor(factor * 100) / 100;
}

double GetAllAdd(const std::array<std::int32_t, 3>& soulLayers)
{
    // Layers 5, 1 and 1 count as 2, 1 and 1.
    const std::int32_t most = std::ranges::min(soulLayers) + 1; // no soul counts further ahead of the others
    double sum = 0;
    for (std::size_t soul = 0; soul < yl::souls.size(); ++soul)
        sum += yl::souls[soul].AllAdd(std::min(soulLayers[soul], most));
    return sum;
}

AttributeSet getSecondMulti(const HeroRecord& hero, std::span<const AttributeSet> equipment)
{
    constexpr std::int32_t allParts = 6;
    std::optional<std::int32_t> quality = yl::transferQualityAdd(hero.quality, hero.ZhengTuoNum);
    if (!quality && hero.ZhengTuoNum == allParts) // freed, but not yet raised to the next quality
        quality = yl::transferQualityAdd(hero.quality, allParts - 1);
    const auto worn = std::ranges::find(hero.FaBaoList, hero.CurFaBaoId, &MagicWeaponEntry::ID);
    // In percentage points: a worn weapon of level 10 gives 100, and none gives 0.
    const double weapon = worn == hero.FaBaoList.end() ? 0 : 50 + 5 * worn->Lever;
    const double mount = yl::mountAttrAdd(hero.MountItem.Lever, hero.MountItem.blood != 0);
    // `allShenHunAdd` is a fraction, hence the 100 to bring it to percentage points like the rest.
    const double training = quality.value_or(0) + yl::transferStarAdd(hero.StarGrade) + 100 * hero.allShenHunAdd;

    AttributeSet multi;
    for (const Attribute& attribute : attributes) {
        // The mount strengthens life and speed, the weapon the four attack and defence values.
        const bool isOfMount = attribute.column == &AttributeSet::hp || attribute.column == &AttributeSet::speed;
        double points = training + (isOfMount ? mount : weapon);
        for (const AttributeSet& piece : equipment)
            points += piece.*attribute.column;
        multi.*attribute.column = 1 + points / 100;
    }
    return multi;
}

AttributeSet getXianMenAdd(const SectListEntry& sect)
{
    // A level adds more in each higher tier of 100, without a jump between them: level 99 gives
    // 1.99, 100 gives 2, 101 gives 2.02, and 250 gives 1 + 3 * 150 / 100 = 5.5.
    const auto factor = [](std::int32_t level, double weight) {
        const std::int32_t tier = level / 100;
        return 1 + (tier + 1) * weight * (50 * tier + level % 100) / 100;
    };
    const double attack = factor(sect.WhiteTiger, 1);
    const double defence = factor(sect.BlackTortoise, 1);
    // Filled by position, so the values must follow the order of the fields in `AttributeSet`.
    return {factor(sect.AzureDragon, 1.5), attack, attack, defence, defence, factor(sect.VermilionBird, 1)};
}

double getMeridiansAdd(const std::array<std::int32_t, 20>& opened)
{
    double sum = 0;
    for (std::size_t index = 0; index < opened.size(); ++index)
        sum += opened[index] * yl::meridians[index].life;
    return sum / 100;
}

void SetBase(HeroRecord& hero, const AttributeSet& columns, double levelAdd, std::span<const AttributeSet> equipment)
{
    for (const Attribute& attribute : attributes)
        hero.*attribute.base = columns.*attribute.column * levelAdd;
    // Reads quality, freed parts, stars, weapons, mount and `allShenHunAdd`, which must be filled
    // in before.
    hero.secondMuti = getSecondMulti(hero, equipment);
}

void OnShuXingAdd(HeroRecord& hero, const OutsideAdd& outside)
{
    AttributeSet factors = outside.XianMen;
    // Meridians raise life alone, as a fraction beside the sect's factor.
    factors.hp += outside.meridians;
    for (const auto& [column, base, value] : attributes) {
        // With an own multiplier of 2, a sect factor of 1.5, 0.1 percent runes, a halo of 0.1 and
        // 0.05 additive, this is 2 * 1.6 + 0.15 = 3.35. A base of 1000 then becomes 3350 before
        // the fixed part.
        const double multi = hero.secondMuti.*column * (factors.*column + outside.FuWen.percent.*column) +
                             outside.halo + outside.FuWen.additive.*column;
        hero.*value = hero.*base * multi + outside.FuWen.fixed.*column;
    }
    hero.Power =
        0.1 * hero.hp + 0.375 * (hero.PAttack + hero.MAttack) + 0.5 * (hero.PDefense + hero.MDefense) + 4 * hero.speed;
    // Also catches NaN, which would break the ordering in `isBefore`.
    if (!std::isfinite(hero.Power)) // levels beyond the tables
        hero.Power = 0;
}

bool isBefore(const HeroRecord& left, const HeroRecord& right)
{
    // Negated fields put the larger first. The smaller id settles a tie, so heroes with different
    // ids have a fixed order.
    return std::tuple(-left.Power, -left.Lever, -left.boundry, left.ID) <
           std::tuple(-right.Power, -right.Lever, -right.boundry, right.ID);
}

} // namespace HeroAttributes
