#include "client/src/plaza/views/Battle/BattleSides.h"

#include "base/src/records/Json.h"
#include "client/src/common/Format.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/prop_data/prop_hero.h"
#include "client/src/prop_data/prop_skill.h"

#include <algorithm>

namespace {

constexpr std::array<std::string_view, 6> labels{"前排左:", "前排中:", "前排右:", "后排左:", "后排中:", "后排右:"};

constexpr std::array<std::string_view, 32> states{
    "死亡",     "魅惑",     "麻痹",     "混乱",     "眩晕",     "迷茫",   "封印",     "反弹",
    "定身",     "流血",     "冷静",     "缠斗",     "格挡",     "鱼标记", "饵标记",   "诡计多端",
    "巧舌如簧", "飞头标记", "酒池肉林", "中毒",     "夺魂标记", "落马",   "煅烧标记", "致盲",
    "遁龙桩",   "禁疗",     "必中",     "黄河标记", "放逐标记", "隐身",   "雌雄标记", "四海瓶"};

constexpr std::array<std::string_view, 18> furtherStates{
    "赤锁",     "邪气标记", "物免",     "魔免",     "青色神光", "赤色神光", "黄色神光", "白色神光", "黑色神光",
    "决死标记", "复生标记", "仙衣标记", "如意羽衣", "紫绶羽衣", "空色标记", "清净标记", "日月标记", "冥顽不灵"};

template <std::size_t Count>
std::string describe(std::int64_t bits, const std::array<std::string_view, Count>& names)
{
    std::string text;
    for (std::size_t bit = 0; bit < Count; ++bit) {
        if (bits >> bit & 1)
            text += std::string(names[bit]) + "，";
    }
    return text;
}

using Team = std::array<std::optional<FighterState>, 6>;

bool isEmpty(const Team& team)
{
    return std::ranges::none_of(team, [](const auto& fighter) { return fighter.has_value(); });
}

void update(BattleSides::Side& side, const Team& team)
{
    for (std::size_t position = 0; position < side.size(); ++position) {
        BattleFighter& fighter = side[position];
        fighter.isOnField = team[position].has_value();
        if (fighter.isOnField)
            static_cast<FighterState&>(fighter) = *team[position];
    }
}

} // namespace

void BattleSides::Read(std::string_view heros_info)
{
    for (BattleFighter& fighter : mine)
        fighter.LastNuQi = fighter.nuqi;
    const auto teams = records::fromJson<BattleTeamsInfo>(heros_info);
    if (!teams || (isEmpty(teams->atkTeam) && isEmpty(teams->defTeam)))
        return;
    update(mine, isAttacker ? teams->atkTeam : teams->defTeam);
    update(enemy, isAttacker ? teams->defTeam : teams->atkTeam);
}

std::vector<std::int32_t> BattleSides::FindWeapons()
{
    std::vector<std::int32_t> justReady;
    for (BattleFighter& fighter : mine) {
        const prop_data::HeroRow* hero = fighter.isOnField ? tables.prop_hero.find(fighter.hero_id) : nullptr;
        const auto weapon = static_cast<std::size_t>(fighter.fabao_cur);
        const bool hasWeapon = hero && weapon < hero->fabao.size();
        const prop_data::SkillRow* skill = hasWeapon ? tables.prop_skill.find(hero->fabao[weapon]) : nullptr;
        if (!skill)
            continue;
        if (fighter.hp <= 0) {
            fighter.canReleaseFaBao = false;
        } else if (fighter.nuqi >= skill->cooldown) {
            fighter.canReleaseFaBao = !fighter.fabaoPrepared;
            if (fighter.LastNuQi < skill->cooldown)
                justReady.push_back(fighter.hero_id);
        }
    }
    return justReady;
}

const BattleFighter* BattleSides::Find(std::int32_t brole_id) const
{
    for (const Side* side : {&mine, &enemy}) {
        const auto found = std::ranges::find_if(*side, [brole_id](const BattleFighter& fighter) {
            return fighter.brole_id == brole_id && fighter.hero_id != 0;
        });
        if (found != side->end())
            return &*found;
    }
    return nullptr;
}

bool BattleSides::IsMine(const BattleFighter* fighter) const
{
    return std::ranges::any_of(mine, [fighter](const BattleFighter& each) { return &each == fighter; });
}

std::string BattleSides::Describe(const Side& side, std::size_t position) const
{
    const BattleFighter& fighter = side[position];
    const std::string label(labels[position]);
    if (!fighter.isOnField)
        return label + "空";
    return FormatText("%s%s\n%s，\n境界：%s,\n生命：%s,\n怒气：%s", label,
                      describe(fighter.status, states) + describe(fighter.status2, furtherStates),
                      yl::HeroName(tables, fighter.hero_id), yl::transferBoundry(fighter.jingjie), fighter.hp,
                      fighter.nuqi);
}
