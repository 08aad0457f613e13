#pragma once

#include "client/src/plaza/rules/HeroRecord.h"

#include <span>

struct SectListEntry;

// How strong a hero is. Battles are decided by the server; these are the numbers that the player hears, and by which
// his heroes are sorted.
namespace HeroAttributes {

inline constexpr AttributeSet unchanged{1, 1, 1, 1, 1, 1};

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
AttributeSet getXianMenAdd(const SectListEntry& sect);
double getMeridiansAdd(const std::array<std::int32_t, 20>& opened);

// From `columns`, the hero's row of the hero table, and the bonuses of his equipment.
void SetBase(HeroRecord& hero, const AttributeSet& columns, double levelAdd, std::span<const AttributeSet> equipment);
void OnShuXingAdd(HeroRecord& hero, const OutsideAdd& outside);

// The strongest first.
bool isBefore(const HeroRecord& left, const HeroRecord& right);

} // namespace HeroAttributes
