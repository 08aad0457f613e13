/*
 * Lists a hero's passive skills and then his active ones, both by priority, and puts an upgrade
 * entry under an active skill that still has a price. Touching it hands upSkill to Improve with
 * the skill's position, from which levelOf finds the skill again in the hero as he is by then.
 */
#include "client/src/plaza/views/Heroes/YingjieSkillLayer.h"

#include "client/src/plaza/rules/ENUM.h"

#include <algorithm>

namespace {

// A skill without a level counts as level 0, as it does in the menu. The position must lie within
// SkillList, since at() throws otherwise.
std::int32_t levelOf(const HeroStep& step)
{
    return step.hero.SkillList.at(step.place()).Lever.value_or(0);
}

constexpr Improvement upSkill{
    .type = ENUM::YINGJIEOPERAT::UPSKILL,
    .wait = "正在提升技能等级，请稍后...",
    .refusal =
        [](const HeroStep& step) {
            return std::string(step.hero.Lever > levelOf(step) ? "" : "技能等级无法超过英杰等级");
        },
    .price =
        [](const HeroStep& step) {
            // The price is dereferenced unchecked, which relies on the menu offering the entry
            // only where getLSForUpSkill gives one.
            return Materials{step.Material(ENUM::OPEARTTYPE::LINGSHI, *yl::getLSForUpSkill(levelOf(step)))};
        },
    .sound = "UpSkillLevelSuc.ogg",
};

} // namespace

void YingjieSkillLayer::onEnter()
{
    constexpr std::int32_t active = 0, passive = 2;
    YingjieViewBase::onEnter();
    ShowMenu({.Num_H = 8}, [this] {
        // A copy is sorted, since positions index the hero's own list and its order has to stay.
        // Skills of equal priority keep the order they had there.
        auto skills = Yingjie().SkillList;
        std::ranges::stable_sort(skills, {}, &HeroSkillEntry::priority);
        Menu entries{{"被动技能"}};
        for (const HeroSkillEntry& skill : skills) {
            if (skill.type == passive)
                entries.push_back({skill.name + "，" + skill.description});
        }
        entries.push_back({"主动技能"});
        for (const HeroSkillEntry& skill : skills) {
            if (skill.type != active || !skill.SkillPosition)
                continue;
            const std::int32_t level = skill.Lever.value_or(0);
            entries.push_back({FormatText("%s，等级%s，%s", skill.name, level, skill.description)});
            if (const std::optional<std::int32_t> price = yl::getLSForUpSkill(level))
                entries.push_back({FormatText("升级技能：%d灵石", *price),
                                   [this, position = *skill.SkillPosition] { Improve(upSkill, position); }, skill.ID});
        }
        return entries;
    });
}
