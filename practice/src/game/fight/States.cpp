/*
 * Holds the table of what each state is called and which actions it stops, and looks rules up in
 * it by number.
 */
#include "practice/src/game/fight/States.h"

#include <algorithm>
#include <stdexcept>

namespace practice::fight {

namespace {

constexpr StateRule stops(std::int32_t state, std::string_view name)
{
    return {.state = state, .name = name, .stopsAttack = true, .stopsSkills = true, .stopsWeapon = true};
}

// Entries with just a number and a name stop nothing by themselves; their effect lies in code that
// asks for the state, as Fight::perform() does for Blind. The numbers have gaps, so a place in the
// table is not the number of its state.
constexpr StateRule rules[] = {
    {Charmed, "魅惑"},
    {.state = 2, .name = "麻痹", .stopsAttack = true},
    {Confused, "混乱"},
    stops(4, "眩晕"),
    {.state = 5, .name = "迷茫", .stopsSkills = true},
    {.state = 6, .name = "法宝封印", .stopsWeapon = true},
    {.state = Reflects, .name = "反弹", .isGood = true},
    stops(8, "定身"),
    {Bleeding, "流血"},
    {TiedUp, "缠斗"},
    {.state = Guards, .name = "格挡", .isGood = true},
    {.state = 15, .name = "中计", .stopsSkills = true},
    {.state = 16, .name = "听信谗言", .stopsAttack = true},
    {.state = 17, .name = "飞头纠缠", .stopsSkills = true},
    stops(18, "沉溺酒池肉林"),
    {Poisoned, "中毒"},
    {Dismounted, "落马"},
    {Burning, "灼烧"},
    {Blind, "致盲"},
    stops(24, "被遁龙桩锁住"),
    {Unhealable, "禁疗"},
    {.state = Unerring, .name = "必中", .isGood = true},
    {.state = 27, .name = "陷入黄河阵", .stopsSkills = true},
    stops(28, "被放逐"),
    {.state = Hidden, .name = "隐身", .isGood = true},
    stops(31, "被收入四海瓶"),
    stops(32, "被赤锁缚住"),
    {.state = ImmuneToBlows, .name = "免疫物理伤害", .isGood = true},
    {.state = ImmuneToSpells, .name = "免疫法术伤害", .isGood = true},
    {.state = RisesAgain, .name = "复生", .isGood = true},
};

} // namespace

const StateRule& ruleOf(std::int32_t state)
{
    // Fight::choose() asks this for the states a fighter is under, so a state missing here throws
    // in the middle of a fight. Dead has no rule either. The reference stays valid, as the table
    // is static.
    const auto* rule = std::ranges::find(rules, state, &StateRule::state);
    if (rule == std::end(rules))
        throw std::invalid_argument("a skill brings a state that has no rule");
    return *rule;
}

} // namespace practice::fight
