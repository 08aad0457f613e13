#pragma once

#include "client/src/plaza/models/yl/Lookup.h"
#include "client/src/prop_data/prop_hero_improve.h"
#include "client/src/prop_data/szCurList.h"

#include <optional>
#include <string>
#include <string_view>

// What raising a hero costs, what it needs and what it adds. The server decides; these rules tell the player
// beforehand. Heroes, equipment and bag lists are the store's own records.
namespace yl {

inline constexpr std::string_view YingjieOperatEffectPath = "sound/operation/Yingjie/";

constexpr bool isUpBoundry(std::int32_t item_id)
{
    return item_id >= 3031 && item_id <= 3041;
}

constexpr bool isUpEquipLever(std::int32_t item_id)
{
    return item_id >= 3001 && item_id <= 3009;
}

// Bonuses to a hero's attributes in percent. A quality and its steps that do not exist have none to give.
std::optional<std::int32_t> transferQualityAdd(std::int32_t quality, std::int32_t steps);
std::int32_t transferStarAdd(std::int32_t star);
std::int32_t mountAttrAdd(std::int32_t level, bool active);

// Spirit stones for the next level of a skill; nothing for one that has reached the top.
std::optional<std::int32_t> getLSForUpSkill(std::int32_t level);

struct FaBaoQualityLimit {
    std::string_view quality;
    std::int32_t level;
};

// The quality that magic weapons can reach at a hero level below 80, and the level that ends this limit.
std::optional<FaBaoQualityLimit> chargeUpFaBaoQuality(std::int32_t heroLevel);

// The parameter that an item has for one of its effects.
std::optional<std::int32_t> getEffectValue(const szCurList& tables, std::int32_t item_id, std::int32_t effect);

// The refusal that the player hears before he frees the part that would take a hero beyond his level. Empty if he may.
std::string chargeUpQuality(const std::string& name, std::int32_t level, std::int32_t quality);

template <class Hero>
std::string chargeUpQuality(const Hero& hero)
{
    constexpr std::int32_t allButOne = 5;
    return hero.ZhengTuoNum == allButOne ? chargeUpQuality(hero.name, hero.Lever, hero.quality) : "";
}

// An equipment that has gone through its stages can rise a grade, if the hero is ahead of it.
template <class Hero, class Equipment>
bool judgeUpEquipLevel(const Hero& hero, const Equipment& equipment)
{
    return hero.Lever > equipment.Lever * 10 + equipment.quality && equipment.Lever < 9 && equipment.quality == 10;
}

std::string ItemName(const szCurList& tables, std::int32_t item_id, std::string_view unknown);

// How much of a material a step needs, its name, and what the player has of it: null for none.
template <class BagItem>
struct Material {
    std::int32_t num = 0;
    std::string name;
    const BagItem* owned = nullptr;
};

template <class BagItem>
Material<BagItem> getUpStarInfo(const szCurList& tables, const auto& hero, const std::vector<BagItem>& SoulStartItems)
{
    const std::int32_t* need = prop_data::find(tables.prop_hero_improve->star, hero.StarGrade);
    const std::int32_t* item = prop_data::find(tables.prop_hero_improve->soulStar, hero.ID);
    const std::int32_t id = item ? *item : 0;
    return {need ? *need : 0, ItemName(tables, id, "没有此星魂"), TableFindByID(SoulStartItems, id)};
}

template <class BagItem>
Material<BagItem> getUpBoundryInfo(const szCurList& tables, const auto& hero, const std::vector<BagItem>& MaterialItems)
{
    const std::int32_t* item = prop_data::find(tables.prop_hero_improve->realm, hero.boundry);
    const std::int32_t id = item ? *item : 0;
    return {1, ItemName(tables, id, "没有此物品"), TableFindByID(MaterialItems, id)};
}

// Nothing for the last grade.
template <class BagItem>
std::optional<Material<BagItem>> getUpEquipInfo(const szCurList& tables, std::int32_t grade,
                                                const std::vector<BagItem>& MaterialItems)
{
    const prop_data::ImproveCost* step = prop_data::find(tables.prop_hero_improve->equipGrade, grade);
    if (!step)
        return std::nullopt;
    return Material<BagItem>{step->num, ItemName(tables, step->cost, ""), TableFindByID(MaterialItems, step->cost)};
}

} // namespace yl
