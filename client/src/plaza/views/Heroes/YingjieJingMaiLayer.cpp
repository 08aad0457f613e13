#include "client/src/plaza/views/Heroes/YingjieJingMaiLayer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/HeroAttributes.h"

#include <algorithm>

namespace {

std::int32_t timesOpened(const HeroStep& step)
{
    return step.hero.meridians.at(step.place());
}

std::string objection(const HeroStep& step)
{
    if (step.hero.yuanqi < yl::EnergyForOpening(timesOpened(step)))
        return "元气不足";
    const std::int32_t times = timesOpened(step);
    const bool isAhead = std::ranges::min(step.hero.meridians) < times;
    return isAhead ? FormatText("有经脉还没有打通过%d次，无法再次打通该经脉。", times) : "";
}

constexpr Improvement openMeridian{
    .type = ENUM::YINGJIEOPERAT::UP_JINGMAI,
    .wait = "正在提升经脉，请稍后...",
    .refusal =
        [](const HeroStep& step) {
            return std::string(timesOpened(step) < yl::mostOpenings ? "" : "当前已达到突破上限");
        },
    .question =
        [](const HeroStep& step, const Materials&) {
            return FormatText("是否利用吸收的天地元气打通经脉？本次打通经脉需要%s点元气。",
                              yl::EnergyForOpening(timesOpened(step)));
        },
    .objection = objection,
    .sound = "UpSkillLevelSuc.ogg",
    .success =
        [](const HeroStep& now) {
            const auto& [name, life] = yl::meridians.at(now.place());
            return FormatText("恭喜掌控者，英杰%s已成功利用元气打通一次%s，%s在战斗时生命增加了%s%%。", now.hero.name,
                              name, now.hero.name, life);
        },
};

} // namespace

void YingjieJingMaiLayer::onEnter()
{
    YingjieViewBase::onEnter();
    ShowMenu({.Is_Speek = Speak::Append}, [this] {
        const HeroRecord& hero = Yingjie();
        Menu entries{{FormatText("当前元气值：%s。当前累积生命加成：%s%%", hero.yuanqi,
                                 HeroAttributes::getMeridiansAdd(hero.meridians) * 100)}};
        for (std::size_t place = 0; place < hero.meridians.size(); ++place) {
            const auto& [name, life] = yl::meridians[place];
            const auto number = static_cast<std::int32_t>(place);
            entries.push_back(
                {FormatText("%s：当前已成功打通%s次。每打通一次，生命增加%s%%", name, hero.meridians[place], life),
                 [this, number] { Improve(openMeridian, number); }});
        }
        return entries;
    });
}
