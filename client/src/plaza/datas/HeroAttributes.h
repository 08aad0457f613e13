#pragma once

#include "client/src/plaza/datas/HeroRecord.h"
#include "client/src/plaza/datas/RuneRecord.h"

#include <span>
#include <string_view>

struct s2c_club_info;

// How strong a hero is. Battles are decided by the server; these are the numbers that the player hears, and by which
// his heroes are sorted.
namespace HeroAttributes {

inline constexpr AttributeSet unchanged{1, 1, 1, 1, 1, 1};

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

// What its first layer adds, and how much more each further one.
struct Soul {
    std::string_view name;
    double first;
    double step;

    double LayerAdd(std::int32_t layer) const { return first + (layer - 1) * step; }
    double AllAdd(std::int32_t layers) const { return layers * first + layers * (layers - 1) * step / 2; }
};

inline constexpr std::array<Soul, 3> souls{{{"天魂", 2.5, 0.5}, {"地魂", 1.25, 0.25}, {"命魂", 3, 0.5}}};

// A hero's own runes. `percent` and `additive` join his multiplier, `fixed` his final values.
struct FuWenAdd {
    AttributeSet percent;
    AttributeSet fixed;
    AttributeSet additive;
};

// What strengthens a hero beside his own training. Arena heroes have none of it.
struct OutsideAdd {
    AttributeSet XianMen = unchanged; // factors of the sect's halls
    double halo = 0;
    double meridians = 0;
    FuWenAdd FuWen;
};

double getLevelAdd(std::int32_t level);
double GetAllAdd(const std::array<std::int32_t, 3>& soulLayers);
AttributeSet getSecondMulti(const HeroRecord& hero, std::span<const AttributeSet> equipment);
AttributeSet getXianMenAdd(const s2c_club_info& sect);
double getMeridiansAdd(const std::array<std::int32_t, 20>& opened);
// False for a holy rune of a level or grade that has no factor: its bonuses count as those of a common one.
bool addFuWen(const RuneRecord& rune, FuWenAdd& sum);

// From `columns`, the hero's row of the hero table, and the bonuses of his equipment.
void SetBase(HeroRecord& hero, const AttributeSet& columns, double levelAdd, std::span<const AttributeSet> equipment);
void OnShuXingAdd(HeroRecord& hero, const OutsideAdd& outside);

// The strongest first.
bool isBefore(const HeroRecord& left, const HeroRecord& right);

} // namespace HeroAttributes
