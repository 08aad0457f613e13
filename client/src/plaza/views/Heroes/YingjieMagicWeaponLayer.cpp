#include "client/src/plaza/views/Heroes/YingjieMagicWeaponLayer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/GlobalUserItem.h"

#include <algorithm>

namespace {

const MagicWeaponEntry& weaponOf(const HeroStep& step)
{
    return step.hero.FaBaoList.at(step.place());
}

constexpr Improvement useWeapon{
    .type = ENUM::YINGJIEOPERAT::USECURFABAO,
    .wait = "正在启用当前法宝，请稍后...",
    .sound = "UseCurFaBaoSuc.ogg",
    .power = Improvement::Power::Follows,
};

constexpr Improvement upLevel{
    .type = ENUM::YINGJIEOPERAT::UPFABAOLEVEL,
    .wait = "正在提升法宝品级，请稍后...",
    .refusal =
        [](const HeroStep& step) {
            return std::string(step.hero.Lever > weaponOf(step).Lever ? "" : "法宝等级无法超过英杰等级");
        },
    .price =
        [](const HeroStep& step) {
            return Materials{
                step.Material(yl::weaponSand, step.tables().prop_hero_improve->fabaoLevel.at(weaponOf(step).Lever))};
        },
    .question =
        [](const HeroStep&, const Materials& price) {
            return FormatText("是否使用%d%s提升法宝等级？", price.front().num, price.front().name);
        },
    .sound = "UpFaBaoLevelSuc.ogg",
    .power = Improvement::Power::Follows,
};

// On its way to the next grade a weapon asks nothing more of its hero.
std::string gradeGate(const HeroStep& step)
{
    const std::int32_t need = (weaponOf(step).quality - 1) * 20;
    if (weaponOf(step).LingQi != 0 || step.hero.Lever >= need)
        return "";
    const yl::FaBaoQualityLimit limit = *yl::chargeUpFaBaoQuality(step.hero.Lever);
    return FormatText("%s等级不足，升到%s，最低需要%d级", step.hero.name, limit.quality, limit.level);
}

Improvement::Outcome fed(const HeroStep& now, const HeroRecord& before)
{
    const MagicWeaponEntry& weapon = weaponOf(now);
    const MagicWeaponEntry& old = before.FaBaoList.at(now.place());
    if (weapon.quality > old.quality)
        return {"UpFaBaoQualitySuc.ogg",
                FormatText("恭喜，法宝成功升阶到%s！法宝技能的威力有所增强。", yl::transferMWQuality(weapon.quality))};
    return {"UpFaBaoLingQiSuc.ogg",
            FormatText("恭喜，灵气提升%d，法宝当前灵气值：%d。", weapon.LingQi - old.LingQi, weapon.LingQi)};
}

constexpr Improvement upGrade{
    .type = ENUM::YINGJIEOPERAT::UPFABAOPIN,
    .wait = "正在提升法宝品阶，请稍后...",
    .refusal = gradeGate,
    .price =
        [](const HeroStep& step) {
            const auto& pearls = step.tables().prop_hero_improve->fabaoQuality;
            return Materials{step.Material(pearls.at(weaponOf(step).quality).cost, 1)};
        },
    .question =
        [](const HeroStep& step, const Materials& price) {
            return FormatText("是否使用%s提升法宝的品阶？法宝当前灵气值：%d，灵气达到100时法宝自动进阶，",
                              price.front().name, weaponOf(step).LingQi);
        },
    .outcome = fed,
};

constexpr Improvement change{
    .type = ENUM::YINGJIEOPERAT::Change,
    .wait = "正在交换法宝，请稍后...",
    .success = [](const HeroStep&) { return std::string("交换成功"); },
};

} // namespace

void YingjieMagicWeaponLayer::onEnter()
{
    YingjieViewBase::onEnter();
    ShowLayer(Speak::Now);
}

void YingjieMagicWeaponLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    if (std::exchange(IsChange, false))
        ReturnToMenu(); // and on, out of the screen
    YingjieViewBase::OnSlidedDown(focusX, focusY, fingers);
}

void YingjieMagicWeaponLayer::ShowLayer(Speak IsSpeak)
{
    ShowMenu({.Num_H = 7, .Is_Speek = IsSpeak},
             [this] { return Weapons([this](std::int32_t place) { ShowOperations(place); }); });
}

Menu YingjieMagicWeaponLayer::Weapons(const std::function<void(std::int32_t place)>& touch, std::int32_t without) const
{
    const HeroRecord& hero = Yingjie();
    const auto isWorn = [&hero](const MenuEntry& entry) { return entry.key == hero.CurFaBaoId; };
    Menu weapons;
    for (std::int32_t place = 0; place < std::ssize(hero.FaBaoList); ++place) {
        const MagicWeaponEntry& weapon = hero.FaBaoList[static_cast<std::size_t>(place)];
        const std::string text = FormatText("%s，%d级，%s，当前灵气值：%d%s", weapon.name, weapon.Lever,
                                            yl::transferMWQuality(weapon.quality), weapon.LingQi,
                                            weapon.ID == hero.CurFaBaoId ? "，当前使用" : "");
        weapons.push_back(When(place != without, {text, [touch, place] { touch(place); }, weapon.ID}));
    }
    std::ranges::sort(weapons, {}, [&](const MenuEntry& entry) { return std::pair(!isWorn(entry), entry.key); });
    weapons.insert(weapons.begin(), MenuEntry{});
    return weapons;
}

void YingjieMagicWeaponLayer::ShowOperations(std::int32_t place)
{
    ShowSubMenu({.Num_H = 7, .tellsWayBack = true}, [this, place] {
        const prop_data::HeroImproveTable& costs = *game.GlobalUserItem.szCurList.prop_hero_improve;
        const HeroRecord& hero = Yingjie();
        const MagicWeaponEntry& weapon = hero.FaBaoList.at(static_cast<std::size_t>(place));
        const auto use = [this, place] {
            Improve(useWeapon, place, none, [this, place] {
                LeaveMenu();
                ShowOperations(place);
            });
        };
        return Menu{
            {},
            When(weapon.ID != hero.CurFaBaoId, {"启用当前法宝", use}),
            {"查看属性", [this, place] { TouchShowAttribute(place); }},
            When(costs.fabaoLevel.contains(weapon.Lever), {"法宝升级", [this, place] { Improve(upLevel, place); }}),
            When(costs.fabaoQuality.contains(weapon.quality), {"提升品阶", [this, place] { Improve(upGrade, place); }}),
            When(hero.FaBaoList.size() > 1, {"交换法宝等级和品阶", [this, place] { TouchChange(place); }}),
        };
    });
}

void YingjieMagicWeaponLayer::TouchShowAttribute(std::int32_t place)
{
    ShowSubMenu({.Num_H = 7}, [this, place] {
        const HeroRecord& hero = Yingjie();
        const MagicWeaponEntry& weapon = hero.FaBaoList.at(static_cast<std::size_t>(place));
        return Menu{
            {},
            {FormatText("物理攻击：%d", weapon.PAttack * hero.BPAttack)},
            {FormatText("法术攻击：%d", weapon.MAttack * hero.BMAttack)},
            {FormatText("物理防御：%d", weapon.PDefense * hero.BPDefense)},
            {FormatText("法术防御：%d", weapon.MDefense * hero.BMDefense)},
            {"法宝技能"},
            {FormatText("%s,%s", weapon.SkillName, weapon.SkillDescription)},
        };
    });
}

void YingjieMagicWeaponLayer::TouchChange(std::int32_t place)
{
    const auto exchange = [this, place](std::int32_t other) {
        Improve(change, place, other, [this] {
            IsChange = false;
            ShowLayer(Speak::Append);
        });
    };
    IsChange = true;
    const bool hasNext = place + 1 < std::ssize(Yingjie().FaBaoList);
    ShowSubMenu({.Num_H = 7, .IsSetItem = hasNext ? place + 1 : 1},
                [this, place, exchange] { return Weapons(exchange, place); });
}
