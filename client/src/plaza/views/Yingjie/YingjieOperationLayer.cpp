#include "client/src/plaza/views/Yingjie/YingjieOperationLayer.h"

#include "base/src/app/SoundEngine.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/plaza/datas/HeroDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/GuideHandle.h"
#include "client/src/plaza/models/yl/Names.h"

#include <cmath>

std::string ArrivalSound(std::int32_t hero_id)
{
    return FormatText("sound/yingjie/%s/onStage.ogg", hero_id);
}

const HeroRecord& YingjieOperationLayer::Yingjie() const
{
    return *game.DataCoreHandle.Heroes.GetHeroByID(YingjieId);
}

void YingjieOperationLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect(ArrivalSound(YingjieId));
    constexpr int attributes = 2;
    ShowMenu({.Num_W = 2, .Num_H = 7, .IsSetItem = attributes}, [this] {
        const int guide = game.GuideHandle.GuideId;
        return Menu{
            {},
            {},
            {Yingjie().name},
            When(guide >= 4, {"属性", [this] { TouchEnterAttribute(); }}),
        };
    });
}

void YingjieOperationLayer::TouchEnterAttribute()
{
    game.NetMgr.send(c2s_get_power{.hero_id = YingjieId});
    ShowSubMenu({.Num_W = 2, .Num_H = 10}, [this] {
        const HeroRecord& hero = Yingjie();
        const std::string experience =
            hero.Lever < ENUM::MAX_VALUE::HEROLEVER
                ? FormatText("经验：%d，升级\n所需经验：%d", hero.Exp.cur, hero.Exp.max - hero.Exp.cur)
                : "经验：0，已满级";
        return Menu{
            {},
            {},
            {hero.name},
            {FormatText("境界：%s", yl::transferBoundry(hero.boundry))},
            {FormatText("星级：%d星", hero.StarGrade)},
            {FormatText("品阶：%s", yl::transferQuality(hero.quality))},
            {FormatText("等级：%d", hero.Lever)},
            {experience},
            {FormatText("战斗力：%s", std::floor(hero.Power))},
            {FormatText("生命：%s", std::floor(hero.hp))},
            {FormatText("物理攻击：%s", std::floor(hero.PAttack))},
            {FormatText("法术攻击：%s", std::floor(hero.MAttack))},
            {FormatText("物理防御：%s", std::floor(hero.PDefense))},
            {FormatText("法术防御：%s", std::floor(hero.MDefense))},
            {FormatText("速度：%s", std::floor(hero.speed))},
        };
    });
}
