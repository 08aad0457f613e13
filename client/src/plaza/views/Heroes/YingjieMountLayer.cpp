#include "client/src/plaza/views/Heroes/YingjieMountLayer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/prop_data/prop_item.h"

namespace {

constexpr Improvement activate{
    .type = ENUM::YINGJIEOPERAT::ACTIVE_MOUNT,
    .wait = "正在激活坐骑，请稍后...",
    .price = [](const HeroStep& step) { return Materials{step.Material(yl::mountContract, 1)}; },
    .question = [](const HeroStep& step,
                   const Materials&) { return FormatText("确认要激活%s的坐骑属性加成吗？", step.hero.name); },
    .success = [](const HeroStep&) { return std::string("激活成功!"); },
    .power = Improvement::Power::WithText,
};

const std::map<std::int32_t, prop_data::ImproveCost>& costsOf(const szCurList& tables, const HeroRecord& hero)
{
    return hero.type == 0 ? tables.prop_hero_improve->mountOfStriker : tables.prop_hero_improve->mountOfCaster;
}

Materials feed(const HeroStep& step)
{
    const auto& [cost, num, percent] = costsOf(step.tables(), step.hero).at(step.hero.MountItem.Lever);
    return {step.Material(cost, num)};
}

constexpr Improvement upLevel{
    .type = ENUM::YINGJIEOPERAT::MOUNT_UP_LEVER,
    .wait = "正在提升坐骑等级，请稍后...",
    .refusal =
        [](const HeroStep& step) {
            const HeroRecord::Mount& mount = step.hero.MountItem;
            if (mount.blood == 0)
                return std::string("你的坐骑还没有激活，请先激活坐骑属性加成再来升级。");
            return std::string(step.hero.Lever > mount.Lever ? "" : "坐骑等级无法超过英杰等级");
        },
    .price = feed,
    .question =
        [](const HeroStep& step, const Materials& price) {
            const yl::Material& food = price.front();
            const prop_data::ItemRow* item = step.tables().prop_item.find(food.id);
            const std::string quantifier = item ? item->quantifier : "";
            return FormatText("是否使用%d%s%s将坐骑的等级提升到%d级？你目前有%d%s%s", food.num, quantifier, food.name,
                              step.hero.MountItem.Lever + 1, NumOwned(step.game, food.id), quantifier, food.name);
        },
    .sound = "UpFaBaoLevelSuc.ogg",
    .power = Improvement::Power::WithText,
};

} // namespace

void YingjieMountLayer::onEnter()
{
    YingjieViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] {
        const HeroRecord::Mount& mount = Yingjie().MountItem;
        const bool canRise = costsOf(game.GlobalUserItem.szCurList, Yingjie()).contains(mount.Lever);
        return Menu{
            {},
            When(mount.blood == 0,
                 {"激活坐骑，消耗" + GetRewardInfoByID(game, yl::mountContract, 1), [this] { Improve(activate); }}),
            {"查看属性", [this] { TouchShowAttribute(); }},
            When(canRise, {"坐骑升级", [this] { Improve(upLevel); }}),
        };
    });
}

void YingjieMountLayer::TouchShowAttribute()
{
    ShowSubMenu({.Num_H = 7}, [this] {
        const HeroRecord& hero = Yingjie();
        const std::string_view text = hero.MountItem.blood == 0 ? "激活后%s加：%d" : "%s：%d";
        const double share = yl::mountAttrAdd(hero.MountItem.Lever, true) / 100.0;
        return Menu{
            {},
            {FormatText(text, "生命", hero.BHp * share)},
            {FormatText(text, "速度", hero.BSpeed * share)},
        };
    });
}
