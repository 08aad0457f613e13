#include "client/src/plaza/views/Heroes/YingjieOperationLayer.h"

#include "base/src/app/SoundEngine.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/views/Heroes/HeroEntries.h"
#include "client/src/plaza/views/Heroes/YingjieCultureLayer.h"
#include "client/src/plaza/views/Heroes/YingjieEquipmentLayer.h"
#include "client/src/plaza/views/Heroes/YingjieJingMaiLayer.h"
#include "client/src/plaza/views/Heroes/YingjieMagicWeaponLayer.h"
#include "client/src/plaza/views/Heroes/YingjieMountLayer.h"
#include "client/src/plaza/views/Heroes/YingjieSkillLayer.h"

#include <cmath>

namespace {

std::string otherName(const HeroStep& step)
{
    return step.game.DataCoreHandle.Heroes.GetHeroByID(step.param1)->name;
}

constexpr Improvement exchangeAll{
    .type = ENUM::YINGJIEOPERAT::TRANSFER_ATTR,
    .wait = "正在交换属性，请稍后...",
    .price = [](const HeroStep& step) { return Materials{step.Material(yl::exchangeFruit, 1)}; },
    .question =
        [](const HeroStep& step, const Materials&) {
            return FormatText("你确认要使用1颗迷天换命果交换%s与%s的属性加成吗。", otherName(step), step.hero.name);
        },
    .sound = "TransferAttr.ogg",
    .success =
        [](const HeroStep& now) {
            return FormatText("迷天换命，大功告成，恭喜掌控者，您的英杰%s已成功和%s交换了属性加成。", now.hero.name,
                              otherName(now));
        },
    .failure = "交换失败，请将能交换的相关星魂下架。",
};

} // namespace

std::string ArrivalSound(std::int32_t hero_id)
{
    return FormatText("sound/yingjie/%s/onStage.ogg", hero_id);
}

void YingjieOperationLayer::onEnter()
{
    constexpr int attributes = 2;
    YingjieViewBase::onEnter();
    game.SoundEngine.playEffect(ArrivalSound(YingjieId));
    ShowMenu({.Num_W = 2, .Num_H = 7, .IsSetItem = attributes}, [this] { return Operations(); });
}

Menu YingjieOperationLayer::Operations()
{
    constexpr std::int32_t meridianLevel = 20;
    const int guide = game.GuideHandle.GuideId;
    const HeroRecord::Mount& mount = Yingjie().MountItem;
    return {
        {},
        {},
        {Yingjie().name},
        When(guide >= 4, {"属性", [this] { TouchEnterAttribute(); }}),
        When(guide >= 4, {"培养", [this] { Open<YingjieCultureLayer>(YingjieId); }}),
        When(guide >= 4, {"技能", [this] { Open<YingjieSkillLayer>(YingjieId); }}),
        When(game.GlobalUserItem.Lever >= meridianLevel, {"经脉", [this] { Open<YingjieJingMaiLayer>(YingjieId); }}),
        When(guide >= 13, {"装备", [this] { Open<YingjieEquipmentLayer>(YingjieId); }}),
        When(guide >= 15, {"法宝", [this] { Open<YingjieMagicWeaponLayer>(YingjieId); }}),
        When(guide >= 31, {FormatText("坐骑：%s，等级：%d", mount.name, mount.Lever),
                           [this] { Open<YingjieMountLayer>(YingjieId); }}),
        When(guide >= 33, {"使用1颗迷天换命果与其他英杰交换属性加成", [this] { TouchShowChangeAttr(); }}),
    };
}

void YingjieOperationLayer::TouchEnterAttribute()
{
    game.NetMgr.send(c2s_get_power{.hero_id = YingjieId});
    ShowSubMenu({.Num_W = 2, .Num_H = 10}, [this] { return Attributes(); });
}

Menu YingjieOperationLayer::Attributes() const
{
    const HeroRecord& hero = Yingjie();
    const std::string experience =
        hero.Lever < ENUM::MAX_VALUE::HEROLEVER
            ? FormatText("经验：%d，升级\n所需经验：%d", hero.Exp.cur, hero.Exp.max - hero.Exp.cur)
            : "经验：0，已满级";
    constexpr std::ptrdiff_t afterLevel = 5;
    Menu sheet = HeroSheet(hero);
    sheet.insert(sheet.begin() + afterLevel, {experience});
    sheet.insert(sheet.begin(), 2, {}); // the first row stays empty
    return sheet;
}

void YingjieOperationLayer::TouchShowChangeAttr()
{
    ShowSubMenu({.Num_H = 3, .tellsWayBack = true}, [this] {
        return Menu{
            {},
            {"请选择要交换属性加成的英杰。说明，使用迷天换命果可以与其他英杰交换所有的属性加成，例如，等级、境界、"
             "星级、品阶、装备好的符文等，需要注意的是，若选择的英杰有多个法宝，只交换英杰当前使用的法宝的等级和品阶,"
             "此外，英杰升星所需星魂的数量也会交换。",
             [this] { TouchEnterChangeAttr(); }},
        };
    });
}

void YingjieOperationLayer::TouchEnterChangeAttr()
{
    std::vector<std::int64_t> others = ownHeroes.heroes(game);
    std::erase(others, YingjieId);
    const auto exchange = [this](std::int64_t other) {
        Improve(exchangeAll, HeroOf(other), none, [this] { // he is back among his heroes, at the first one
            auto& opener = dynamic_cast<ViewBase&>(*parent());
            removeFromParent();
            opener.RenewMenu();
            opener.SetItemSel(opener.GetItemSelByID(1), Speak::Append);
        });
    };
    ShowSubMenu(heroGrid, [this, others, exchange] { return HeroEntries(game, others, exchange); });
}
