#include "client/src/plaza/rules/yl/Cultivation.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/prop_data/prop_hero.h"
#include "client/src/prop_data/prop_item.h"

#include <algorithm>
#include <array>

namespace yl {

std::optional<std::int32_t> transferQualityAdd(std::int32_t quality, std::int32_t steps)
{
    struct Bonus {
        std::int32_t base;
        std::int32_t step;
    };
    static constexpr std::array<Bonus, 15> bonuses{{{0, 1},
                                                    {10, 2},
                                                    {30, 2},
                                                    {50, 3},
                                                    {80, 3},
                                                    {110, 3},
                                                    {140, 4},
                                                    {180, 4},
                                                    {220, 4},
                                                    {260, 4},
                                                    {300, 5},
                                                    {350, 5},
                                                    {400, 5},
                                                    {450, 5},
                                                    {500, 5}}};
    constexpr std::int32_t last = bonuses.size();
    if (quality == last && steps == 6)
        return 550;
    if (quality < 1 || quality > last || steps < 0 || steps > 5)
        return std::nullopt;
    const Bonus& bonus = bonuses[static_cast<std::size_t>(quality - 1)];
    return bonus.base + steps * bonus.step;
}

std::int32_t transferStarAdd(std::int32_t star)
{
    static constexpr std::array<std::int32_t, 6> bonuses{0, 0, 50, 150, 300, 500};
    return star >= 0 && star < std::ssize(bonuses) ? bonuses[static_cast<std::size_t>(star)] : 0;
}

std::int32_t mountAttrAdd(std::int32_t level, bool active)
{
    return active ? 50 + 5 * level : 0;
}

std::optional<std::int32_t> getLSForUpSkill(std::int32_t level)
{
    if (level < 0 || level > 99)
        return std::nullopt;
    const std::int32_t band = level / 10;
    return (level % 10 + 1) * (band + 1) * 1000 + 5000 * band * (band + 1);
}

std::optional<FaBaoQualityLimit> chargeUpFaBaoQuality(std::int32_t heroLevel)
{
    for (std::int32_t band = 1; band <= 4; ++band) {
        if (heroLevel < band * 20)
            return FaBaoQualityLimit{transferMWQuality(band + 2), band * 20};
    }
    return std::nullopt;
}

std::string chargeUpQuality(const std::string& name, std::int32_t level, std::int32_t quality)
{
    static constexpr std::array<std::int32_t, 4> gates{1, 3, 6, 10}; // the last quality of each colour
    const auto gate = std::ranges::find(gates, quality);
    const auto need = static_cast<std::int32_t>(gate - gates.begin() + 1) * 20;
    if (gate == gates.end() || level >= need)
        return "";
    return FormatText("%s等级不足，升到%s，最低需要%d级", name, transferQuality(quality + 1), need);
}

std::optional<std::int32_t> getEffectValue(const szCurList& tables, std::int32_t item_id, std::int32_t effect)
{
    const prop_data::ItemRow* item = tables.prop_item.find(item_id);
    if (!item)
        return std::nullopt;
    const auto position = std::ranges::find(item->effect, effect) - item->effect.begin();
    if (position >= std::ssize(item->effect) || position >= std::ssize(item->value))
        return std::nullopt;
    return item->value[static_cast<std::size_t>(position)];
}

std::string ItemName(const szCurList& tables, std::int32_t item_id, std::string_view unknown)
{
    const prop_data::ItemRow* item = tables.prop_item.find(item_id);
    return item ? item->name : std::string(unknown);
}

std::string HeroName(const szCurList& tables, std::int32_t hero_id)
{
    const prop_data::HeroRow* hero = tables.prop_hero.find(hero_id);
    return hero ? hero->name : "";
}

std::optional<Material> getUpEquipInfo(const szCurList& tables, std::int32_t grade)
{
    const prop_data::ImproveCost* step = prop_data::find(tables.prop_hero_improve->equipGrade, grade);
    if (!step)
        return std::nullopt;
    return Material{step->cost, step->num, ItemName(tables, step->cost, "")};
}

} // namespace yl
