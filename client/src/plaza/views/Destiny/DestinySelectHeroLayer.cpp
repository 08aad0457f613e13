/*
 * Takes the player through picking heroes and spreading points, one stage after another, at the
 * pace of the server. A touch only sends a request. The answers heard in onEnter lead to
 * BeginStage, which notes the stage in shownStage, closes an open points layer, shows the menu and
 * plays the stage's cue. When a request fails, AskHowFar asks for the state, and he moves on if
 * the stage turns out to have changed. At the ready stage the layer returns to the screen that
 * opened it.
 */
#include "client/src/plaza/views/Destiny/DestinySelectHeroLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Arena/TimeCues.h"

namespace {

constexpr std::string_view loading = "正在加载，请稍后。";

} // namespace

void DestinySelectHeroLayer::onEnter()
{
    PlazaViewBase::onEnter();
    const auto begin = [this] { BeginStage(); }; // also at an answer for which he no longer waits
    Hear<s2c_arena_choose_hero_result>(begin);
    Hear<s2c_arena_choose_hero_finish>(begin);
    Hear<s2c_arena_add_point_result>(begin);
    // This answer can come without any progress. Only another stage than the one shown begins
    // anew; otherwise the cue would play again and an open points layer would close.
    Hear<s2c_arena_my_info>([this] {
        const DestinyData& arena = game.DataCoreHandle.DestinyData;
        if (arena.state == DestinyData::NotBought)
            ReturnToOpener(); // the day is over
        else if (arena.CurProgress() != shownStage)
            BeginStage();
    });
    BeginStage();
}

void DestinySelectHeroLayer::BeginStage()
{
    shownStage = game.DataCoreHandle.DestinyData.CurProgress();
    if (pointsLayer)
        pointsLayer->removeFromParent();
    // Silent, because the entry is told after the cue. At the ready stage no new menu is built.
    if (shownStage != DestinyData::ready)
        ShowMenu({.Is_Speek = Speak::Silent}, [this] { return Entries(); });
    // Looks at shownStage when it is run, not when it is made, so it goes by the stage that holds
    // at the end of the cue.
    const auto begin = [this] { shownStage == DestinyData::ready ? ReturnToOpener() : TellEntry(); };
    PlayCue(*this, FormatText("sound/destiny/destiny_%d.ogg", shownStage), begin, CanSkipCues(game));
}

// What the server refuses or leaves unanswered it may have taken before.
void DestinySelectHeroLayer::AskHowFar()
{
    game.NetMgr.send(c2s_arena_my_info{});
}

Menu DestinySelectHeroLayer::Entries()
{
    DestinyData& arena = game.DataCoreHandle.DestinyData;
    if (arena.CurProgress() == DestinyData::ready)
        return {}; // he is back in the arena
    Menu menu;
    // Stages below firstStage are for picking heroes, those from there on for spreading points.
    if (arena.CurProgress() < HeroPoints::firstStage) {
        for (const std::int32_t hero : arena.SelectHeroList)
            menu.push_back(
                {yl::HeroName(game.GlobalUserItem.szCurList, hero), [this, hero] { TouchHero(hero); }, hero});
        // With no hero to pick he can't get further, so OnSlidedDown lets him leave in this very
        // case.
        return menu.empty() ? Menu{{"没有英杰"}} : menu;
    }
    HeroPoints& points = arena.UserSetHeroAddList;
    for (const HeroPointConfig& hero : points.heroes)
        menu.push_back({PointsText(game, points, hero) + std::string(points.Stage().hint),
                        [this, &points, id = hero.ID] { pointsLayer = Open<PointsLayer>(points, id); }, hero.ID});
    menu.push_back({"完成", [this] { TouchFinish(); }});
    return menu;
}

void DestinySelectHeroLayer::TouchHero(std::int32_t hero_id)
{
    // Keeps the stage of the touch as a copy and compares it with the member later: a pick made in
    // stage 2 has had its effect once stage 3 is shown.
    const auto hasGoneOn = [this, before = shownStage] { return shownStage != before; };
    RequestChange(
        c2s_arena_choose_hero{hero_id}, loading, hasGoneOn, [] {}, [this] { AskHowFar(); });
}

void DestinySelectHeroLayer::TouchFinish()
{
    const HeroPoints& points = game.DataCoreHandle.DestinyData.UserSetHeroAddList;
    const PointStage& stage = points.Stage();
    static constexpr std::array<std::string_view, 3> refusals{
        "掌控者，请将所有英杰的坐骑和法宝等级分配完毕后再点击完成",
        "掌控者，请将所有技能点数分配完毕后再点击完成",
        "掌控者，请将所有次数分配完毕后再点击完成",
    };
    // One hero with points left is enough to refuse. The refusal is chosen by the distance from
    // firstStage, so the second stage takes entry 1.
    if (std::ranges::any_of(points.heroes, [&points](const auto& hero) { return points.Left(hero) > 0; }))
        return showToast(game, refusals.at(static_cast<std::size_t>(points.CurProgress - HeroPoints::firstStage)));
    std::vector<PointAllocationItem> items;
    // Each hero gets an item for every type of the stage, even with zero steps: five heroes and
    // types 1 to 2 make ten items.
    for (const HeroPointConfig& hero : points.heroes)
        for (std::int32_t type = stage.first; type <= stage.last; ++type)
            items.push_back({hero.ID, type, stage.Steps(hero, type)});
    // Nothing to do on success here, as the handler from onEnter hears the same answer and begins
    // the next stage.
    Request<s2c_arena_add_point_result>(
        c2s_arena_add_point{.type = 1, .content = records::toJson(items)}, loading, [] {}, [this] { AskHowFar(); });
}

void DestinySelectHeroLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    const DestinyData& arena = game.DataCoreHandle.DestinyData;
    const bool isStuck = arena.CurProgress() < HeroPoints::firstStage && arena.SelectHeroList.empty();
    if (isStuck)
        PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
    else
        game.SoundEngine.SoundSlidedBorder();
}
