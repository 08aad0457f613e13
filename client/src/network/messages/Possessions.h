#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <string>

// What the player owns: items, runes and heroes.

struct s2c_role_bags {
    std::int32_t id = 0;
    std::int32_t num = 0;
    FIELDS(id, num)
};

struct s2c_role_rune {
    std::int32_t rune_id = 0;
    std::int32_t hero_id = 0;
    std::int16_t type = 0;
    std::int16_t grade = 0;
    std::array<std::int16_t, 9> level{};
    std::int16_t level_holy = 0;
    std::int16_t on_sale = 0;
    std::int16_t locked = 0;
    FIELDS(rune_id, hero_id, type, grade, level, level_holy, on_sale, locked)
};

struct s2c_rune_status {
    std::int32_t rune_id = 0;
    std::int16_t type = 0;
    FIELDS(rune_id, type)
};

struct s2c_role_hero {
    std::int32_t hero_id = 0;
    std::int32_t level = 0;
    std::int32_t exp = 0;
    std::int32_t star = 0;
    std::int32_t grade = 0;
    std::array<std::uint8_t, 6> unlocked{};
    std::int32_t jingjie = 0;
    std::array<std::int32_t, 2> skill_lv{};
    std::array<std::int32_t, 6> equip_lv{};
    std::int32_t fabao_cur = 0;
    std::array<std::int32_t, 3> fabao_grade{};
    std::array<std::int32_t, 3> fabao_lingqi{};
    std::array<std::int32_t, 3> fabao_lv{};
    // The state of each soul: the open layer in bit 0, its palaces in the next seven, and above them how many layers
    // are complete.
    std::array<std::int32_t, 3> sprite_lv{};
    static constexpr std::int32_t soulLayer = 256;
    std::int32_t horse_blood = 0;
    std::int32_t horse_lv = 0;
    std::int32_t yuanqi = 0;
    std::array<std::int32_t, 20> meridians{};
    std::int32_t get_time = 0;
    FIELDS(hero_id, level, exp, star, grade, unlocked, jingjie, skill_lv, equip_lv, fabao_cur, fabao_grade,
           fabao_lingqi, fabao_lv, sprite_lv, horse_blood, horse_lv, yuanqi, meridians, get_time)
};

// So much of an item, or below 100 of a currency: what was won, found in a chest, or came with a mail.
struct ItemAmount {
    std::int32_t item_id = 0;
    std::int32_t num = 0;
    FIELDS(item_id, num)
};

// `effect` is what is to be done with the item, and `target` what it is to become or the hero who gets it, -1 for none.
struct c2s_use_item {
    std::int32_t item_id = 0;
    std::int32_t effect = 0;
    std::int32_t num = 0;
    std::int32_t target = 0;
    FIELDS(item_id, effect, num, target)
};

struct c2s_use_all_item {
    std::int32_t item_id = 0;
    std::int32_t effect = 0;
    std::int32_t target = 0;
    FIELDS(item_id, effect, target)
};

struct s2c_bag_operate_result {
    std::int32_t result = 0; // 0: refused
    std::string refresh;
    FIELDS(result, refresh)
};

struct s2c_combine_result {
    std::int32_t result = 0; // 0: refused
    std::string refresh;
    std::int32_t item_id = 0;
    std::int32_t num = 0; // 0: it has failed
    FIELDS(result, refresh, item_id, num)
};

struct s2c_baoxiang_result : ItemAmount {};
