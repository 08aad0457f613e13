/*
 * Builds the menu in which a hero's points are spread over the values of the current stage, and
 * the sentences that tell of them. The stage sets the range of types, their limits and the step,
 * so one loop in Entries serves whatever stage the points are in. Change writes straight into the
 * HeroPoints that the opener handed over, which therefore has to outlive this layer.
 */
#include "client/src/plaza/views/Arena/PointsLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"

using enum HeroPointConfig::Type;

namespace {

std::string GradeText(const Game& game, const HeroPointConfig& hero)
{
    return FormatText("%s，法宝当前品阶：%s", yl::HeroName(game.GlobalUserItem.szCurList, hero.ID),
                      yl::transferMWQuality(hero[PinJie]));
}

std::string SkillText(const Game& game, const HeroPointConfig& hero, std::int32_t type)
{
    // A hero missing from the table leaves this null; an empty Skills then stands in for his own.
    const prop_data::HeroRow* config = game.GlobalUserItem.szCurList.prop_hero.find(hero.ID);
    const std::array levels{hero[FirstSkill], hero[SecondSkill]};
    // Both levels go in together and two entries come back in the same order: index 0 for
    // FirstSkill, 1 for whatever other type is passed.
    const HeroSkillEntry skill = game.DataCoreHandle.Heroes.onSaveHeroSkillData(
        config ? config->skill : prop_data::HeroRow::Skills{}, levels)[type == FirstSkill ? 0 : 1];
    return FormatText("%s，%d级，%s", skill.name, hero[type], skill.description);
}

std::string ValueText(const Game& game, const HeroPointConfig& hero, std::int32_t type)
{
    switch (type) {
    case MountLevel:
        return FormatText("坐骑等级：%d级", hero[type]);
    case FaBaoLevel:
        return FormatText("法宝等级%d级", hero[type]);
    case PinJie:
        return GradeText(game, hero);
    default:
        return SkillText(game, hero, type);
    }
}

} // namespace

std::string PointsText(const Game& game, const HeroPoints& points, const HeroPointConfig& hero)
{
    const PointStage& stage = points.Stage();
    // A grade is told by its name, not as a count of points, so it never reaches Spread.
    if (stage.first == PinJie)
        return GradeText(game, hero);
    const std::string_view text = stage.first == MountLevel ? "%s当前已提升%d级" : "%s当前技能已分配%d点";
    return FormatText(text, yl::HeroName(game.GlobalUserItem.szCurList, hero.ID), stage.Spread(hero));
}

void PointsLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] { return Entries(); });
}

Menu PointsLayer::Entries()
{
    const HeroPointConfig* hero = points.find(hero_id);
    if (!hero)
        return {}; // nor is there anything to stay for
    const PointStage& stage = points.Stage();
    const bool hasLeft = points.Left(*hero) > 0;
    Menu menu{{LeftText(*hero)}};
    for (std::int32_t type = stage.first; type <= stage.last; ++type) {
        const std::int32_t value = (*hero)[type];
        menu.push_back({ValueText(game, *hero, type)});
        // The keys stay distinct across types: type 3 has 6 for lowering and 7 for raising, type 4
        // has 8 and 9.
        menu.push_back(
            When(value > stage.least, {std::string(stage.lower), [this, type] { Change(type, -1); }, 2 * type}));
        menu.push_back(When(hasLeft && value < stage.most,
                            {std::string(stage.raise), [this, type] { Change(type, 1); }, 2 * type + 1}));
    }
    menu.push_back({"完成", [this] { ReturnToOpener(); }});
    return menu;
}

std::string PointsLayer::LeftText(const HeroPointConfig& hero) const
{
    return FormatText("当前剩余可分配点数：%d", points.Left(hero));
}

void PointsLayer::Change(std::int32_t type, std::int32_t steps)
{
    HeroPointConfig& hero = *points.find(hero_id);
    const PointStage& stage = points.Stage();
    // `steps` gives the direction and the stage the size: with a step of 5, -1 takes off 5. No
    // limit is checked here; that is left to the conditions in Entries.
    hero[type] += steps * stage.step;
    game.SoundEngine.stopEffects();
    game.SoundEngine.playEffect(std::string(yl::YingjieOperatEffectPath) + std::string(stage.sound));
    game.SpeecherEngine.speak(LeftText(hero)); // first, for whoever raises it quickly
    TellEntry(Speak::Append);
}
