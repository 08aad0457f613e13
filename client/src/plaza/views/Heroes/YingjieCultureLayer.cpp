#include "client/src/plaza/views/Heroes/YingjieCultureLayer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/views/Heroes/YingjieShenHun.h"

#include <algorithm>

namespace {

constexpr Improvement upBoundry{
    .type = ENUM::YINGJIEOPERAT::UPBOUNDRY,
    .wait = "正在突破境界，请稍后...",
    .price = [](const HeroStep& step) { return Materials{yl::getUpBoundryInfo(step.tables(), step.hero)}; },
    .question =
        [](const HeroStep& step, const Materials& price) {
            return FormatText("是否突破当前境界？当前境界：%s，下一境界：%s。突破消耗一颗%s?",
                              yl::transferBoundry(step.hero.boundry), yl::transferBoundry(step.hero.boundry + 1),
                              price.front().name);
        },
    .sound = "UpBoundrySuc.ogg",
    .success =
        [](const HeroStep& now) {
            return FormatText("恭喜，英杰晋升为%s强者。", yl::transferBoundry(now.hero.boundry));
        },
};

constexpr Improvement upStar{
    .type = ENUM::YINGJIEOPERAT::UPSTAR,
    .wait = "正在提升星级，请稍后...",
    .price = [](const HeroStep& step) { return Materials{yl::getUpStarInfo(step.tables(), step.hero)}; },
    .question =
        [](const HeroStep& step, const Materials& price) {
            return FormatText("是否提升当前星级？当前星级：%d星，提升后星级：%d星。提升消耗%d个%s,",
                              step.hero.StarGrade, step.hero.StarGrade + 1, price.front().num, price.front().name);
        },
    .sound = "UpStarSuc.ogg",
    .success = [](const HeroStep& now) { return FormatText("恭喜，英杰提升到%d星。", now.hero.StarGrade); },
    .power = Improvement::Power::Follows,
};

const prop_data::ImproveCost& partCost(const HeroStep& step)
{
    return step.tables().prop_hero_improve->bodyPart.at(step.hero.quality);
}

Improvement::Outcome freed(const HeroStep& now, const HeroRecord& before)
{
    if (now.hero.quality != before.quality)
        return {"UpQualitySuc.ogg", FormatText("恭喜，英杰成功提升到%s。", yl::transferQuality(now.hero.quality))};
    if (now.hero.Part.at(now.place()) != 0)
        return {"ZhengTuoSuc.ogg", "恭喜，英杰成功挣脱此部位的天地枷锁，英杰的实力又增强了。"};
    return {"ZhengTuoFail.ogg", "很遗憾，挣脱失败，请再接再厉"};
}

constexpr Improvement breakFree{
    .type = ENUM::YINGJIEOPERAT::UPPINJIE,
    .wait = "正在挣脱，请稍后...",
    .refusal =
        [](const HeroStep& step) {
            const bool hasNext = step.tables().prop_hero_improve->bodyPart.contains(step.hero.quality);
            return hasNext ? yl::chargeUpQuality(step.hero) : "已达当前品阶限制，无法升级。";
        },
    .price = [](const HeroStep& step) { return Materials{step.Material(partCost(step).cost, partCost(step).num)}; },
    .question =
        [](const HeroStep& step, const Materials& price) {
            return FormatText("是否挣脱此部位的天地枷锁？需要消耗%d颗%s，成功几率%d%%,", price.front().num,
                              price.front().name, partCost(step).percent);
        },
    .outcome = freed,
    .power = Improvement::Power::Follows,
};

constexpr std::array<std::string_view, 6> parts{"头部", "胸部", "左臂", "右臂", "左腿", "右腿"};

bool isFullyTrained(const HeroRecord& hero)
{
    const auto isComplete = [](const HeroEquipmentEntry& piece) { return piece.Lever == 9 && piece.quality == 10; };
    return hero.Lever >= ENUM::MAX_VALUE::HEROLEVER && hero.StarGrade == ENUM::MAX_VALUE::HERO_STAR &&
           hero.quality == 15 && hero.ZhengTuoNum == std::ssize(parts) &&
           std::ranges::all_of(hero.EquipmentList, isComplete);
}

} // namespace

void YingjieCultureLayer::onEnter()
{
    YingjieViewBase::onEnter();
    ShowMenu({.Num_H = 7, .IsSetKey = first == Rank::Stars ? upStar.type : upBoundry.type}, [this] {
        const HeroRecord& hero = Yingjie();
        return Menu{
            {},
            When(hero.boundry < ENUM::MAX_VALUE::HERO_BOUNDRY,
                 {"境界突破", [this] { Improve(upBoundry, 1); }, upBoundry.type}),
            When(hero.StarGrade < ENUM::MAX_VALUE::HERO_STAR,
                 {"英杰升星", [this] { Improve(upStar, 1); }, upStar.type}),
            {"品阶提升", [this] { TouchUpQuality(); }},
            When(isFullyTrained(hero), {"神魂修炼", [this] { Open<YingjieShenHun>(YingjieId); }}),
        };
    });
}

void YingjieCultureLayer::TouchUpQuality()
{
    ShowSubMenu({.Num_H = 7}, [this] {
        Menu entries{{"当前品阶：" + yl::transferQuality(Yingjie().quality)}};
        for (std::size_t part = 0; part < parts.size(); ++part) {
            const std::string name(parts[part]);
            const auto number = static_cast<std::int32_t>(part);
            if (Yingjie().Part[part] != 0)
                entries.push_back({name + "已超脱", {}, number + 1});
            else
                entries.push_back({name + "未挣脱", [this, number] { Improve(breakFree, number); }, number + 1});
        }
        return entries;
    });
}
