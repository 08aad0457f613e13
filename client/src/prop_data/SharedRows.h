#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <map>
#include <vector>

// One reward or cost: so much of an item, or below 100 of a currency.
struct RewardEntry {
    std::int32_t product = 0;
    std::int64_t num = 0;

    // Some tables call the id `item_id`.
    template <class Self, class Visitor>
    static void visit(Self& self, Visitor&& visitor)
    {
        visitor(std::string_view("product"), self.product);
        visitor(std::string_view("item_id"), self.product);
        visitor(std::string_view("num"), self.num);
    }
};

// One step of a cumulative goal: the count that it needs, and what it pays.
struct RewardTierRow {
    std::int64_t reach = 0;
    std::vector<RewardEntry> reward;
    FIELDS(reach, reward)
};

// One random drop, rolled by the server. `num` is the least and the most.
struct DropEntry {
    std::int32_t percent = 0;
    std::int32_t product = 0;
    std::array<std::int64_t, 2> num{};
    FIELDS(percent, product, num)
};

// The six attributes of a hero.
struct AttributeSet {
    double hp = 0;
    double atkP = 0;
    double atkM = 0;
    double defP = 0;
    double defM = 0;
    double speed = 0;
    FIELDS(hp, atkP, atkM, defP, defM, speed)
};

// Attributes that rise with each step: a stage of an equipment, a level of a magic weapon.
struct GrowingAttributes : AttributeSet {
    double hp_g = 0;
    double atkP_g = 0;
    double atkM_g = 0;
    double defP_g = 0;
    double defM_g = 0;
    double speed_g = 0;
    FIELDS(hp, hp_g, atkP, atkP_g, atkM, atkM_g, defP, defP_g, defM, defM_g, speed, speed_g)

    AttributeSet At(std::int32_t step) const
    {
        return {hp + step * hp_g,     atkP + step * atkP_g, atkM + step * atkM_g,
                defP + step * defP_g, defM + step * defM_g, speed + step * speed_g};
    }
};

// One fighter of an enemy wave.
struct EnemyWaveEntry {
    std::int32_t hero_id = 0;
    std::int32_t lv = 0;
    std::int32_t star = 1;
    std::int32_t grade = 10;
    std::int32_t jingjie = 1;
    std::int32_t skill_lv = 0;
    std::int32_t equip_lv = 0;
    std::int32_t fabao_cur = 0;
    std::int32_t fabao_grade = 1;
    std::int32_t fabao_lv = 0;
    std::int32_t horse_lv = 0;
    FIELDS(hero_id, lv, star, grade, jingjie, skill_lv, equip_lv, fabao_cur, fabao_grade, fabao_lv, horse_lv)
};

// By line-up position, 1 to 6: front left, middle, right, then the back row.
using EnemyWave = std::map<std::int32_t, EnemyWaveEntry>;
