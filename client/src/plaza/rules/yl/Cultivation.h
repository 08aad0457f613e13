#pragma once

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/prop_data/prop_hero_improve.h"
#include "client/src/prop_data/szCurList.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>

// What raising a hero costs, what it needs and what it adds. The server decides; these rules tell the player
// beforehand. Heroes, equipment and bag lists are the store's own records.
namespace yl {

inline constexpr std::string_view YingjieOperatEffectPath = "sound/operation/Yingjie/";

inline constexpr std::int32_t mountContract = 3061;
inline constexpr std::int32_t exchangeFruit = 3071;
inline constexpr std::int32_t weaponSand = 4000;
inline constexpr std::int32_t firstBead = 3621; // one kind for each palace of a soul

struct Meridian {
    std::string_view name;
    double life; // in percent, each time that it is opened
};

inline constexpr std::array<Meridian, 20> meridians{{
    {"手太阴肺经", 1},   {"手阳明大肠经", 1}, {"足阳明胃经", 1}, {"足太阴脾经", 1},   {"手少阴心经", 1},
    {"手太阳小肠经", 1}, {"足太阳膀胱经", 1}, {"足少阴肾经", 1}, {"手厥阴心包经", 1}, {"手少阳三焦经", 1},
    {"足少阳胆经", 1},   {"足厥阴肝经", 1},   {"阴维脉", 1.5},   {"阳维脉", 1.5},     {"阴跷脉", 1.5},
    {"阳跷脉", 1.5},     {"冲脉", 1.5},       {"带脉", 1.5},     {"任脉", 2},         {"督脉", 2},
}};

inline constexpr std::int32_t mostOpenings = 10; // of a meridian

// What the next opening takes of a hero's energy.
constexpr std::int32_t EnergyForOpening(std::int32_t timesOpened)
{
    return (timesOpened + 1) * 10;
}

// A soul's first layer. Each further one costs as much more, and adds a step more.
struct Soul {
    std::string_view name;
    double first;
    double step;
    std::int32_t item; // 0: the hero's own soul stars
    std::int64_t items;
    std::int32_t currency;
    std::int64_t amount;

    double LayerAdd(std::int32_t layer) const { return first + (layer - 1) * step; }
    double AllAdd(std::int32_t layers) const { return layers * first + layers * (layers - 1) * step / 2; }
};

inline constexpr std::array<Soul, 3> souls{{
    {"天魂", 2.5, 0.5, 0, 200, ENUM::OPEARTTYPE::LINGSHI, 100'000'000},
    {"地魂", 1.25, 0.25, 3009, 500, ENUM::OPEARTTYPE::LBSP, 20'000},
    {"命魂", 3, 0.5, 3015, 2000, ENUM::OPEARTTYPE::QIYUN, 50'000},
}};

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
std::string HeroName(const szCurList& tables, std::int32_t hero_id); // also of one whom the player doesn't have

// What a step needs: the item, how much of it, and its name.
struct Material {
    std::int32_t id = 0;
    std::int64_t num = 0;
    std::string name;
};

Material getUpStarInfo(const szCurList& tables, const auto& hero)
{
    const std::int32_t* need = prop_data::find(tables.prop_hero_improve->star, hero.StarGrade);
    const std::int32_t* item = prop_data::find(tables.prop_hero_improve->soulStar, hero.ID);
    const std::int32_t id = item ? *item : 0;
    return {id, need ? *need : 0, ItemName(tables, id, "没有此星魂")};
}

Material getUpBoundryInfo(const szCurList& tables, const auto& hero)
{
    const std::int32_t* item = prop_data::find(tables.prop_hero_improve->realm, hero.boundry);
    const std::int32_t id = item ? *item : 0;
    return {id, 1, ItemName(tables, id, "没有此物品")};
}

// Nothing for the last grade.
std::optional<Material> getUpEquipInfo(const szCurList& tables, std::int32_t grade);

} // namespace yl
