/*
 * Leads a player through the stages in which he spreads points over his own heroes, as the
 * contest's stored points stand. OnPoints compares their stage with CurProgress, closes a points
 * layer that no longer fits, and shows the menu that PointEntries builds. From there TouchHero
 * opens the layer for one hero, and TouchFinish sends the whole stage in a single message.
 * CurProgress and pointsLayer tie these together: they tell a repeated answer from the start of a
 * stage.
 */
#include "client/src/plaza/views/Contest/ZuDuiMainLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/packages/mvc/WhenClosed.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/GlobalUserItem.h"

// The last part of a match before the battle: each player spreads points over those heroes of the team that are his.

void ZuDuiMainLayer::AskForPoints()
{
    Request<s2c_arena_t_hero_point>(c2s_arena_t_hero_point{}, "正在获取详情，请稍后...", [] {});
}

void ZuDuiMainLayer::OnPoints()
{
    NextStep();
    const HeroPoints& points = contest().Points;
    // The same stage once more: the menu is only renewed, so that a layer he is working in stays
    // open, unless his points have been saved by now.
    if (part == ZuDuiData::AddPoint && CurProgress == points.CurProgress) {
        if (!pointsLayer || !contest().progressAddPointAdd())
            return RenewMenu();
        pointsLayer->removeFromParent(); // the server has spread them for him, and waits for others
        return TellEntry(Told());
    }
    CurProgress = points.CurProgress;
    if (pointsLayer)
        pointsLayer->removeFromParent();
    // With nothing for him to spread, the finish is reported without a touch, and PointEntries
    // shows one line that asks him to wait.
    if (!contest().Points.IsSpreading()) {
        StopTimer();
        game.NetMgr.send(c2s_arena_t_action{.action = ENUM::ArenaTActionType::AddPoint,
                                            .action_type = c2s_arena_t_action::Finished});
    } else if (!contest().progressAddPointAdd()) {
        static constexpr std::array<std::string_view, 3> prompts{
            "掌控者，请提升或降低坐骑和法宝等级", "掌控者，请提升或降低技能等级", "掌控者，请提升或降低法宝品阶"};
        // The stage's distance from firstStage picks the prompt: the first stage takes entry 0,
        // the third entry 2. For a stage beyond these, at() throws.
        showToast(game, prompts.at(static_cast<std::size_t>(points.CurProgress - HeroPoints::firstStage)));
    }
    part = ZuDuiData::AddPoint;
    ShowMenu({.Num_H = 7, .Is_Speek = contest().Points.IsSpreading() ? Told() : Spoken()},
             [this] { return PointEntries(); });
}

Menu ZuDuiMainLayer::PointEntries()
{
    if (!contest().Points.IsSpreading())
        return {{"请等待对方分配"}};
    HeroPoints& points = contest().Points;
    Menu menu;
    for (const ContestHeroPointRow& hero : contest().heros) {
        // Only his own heroes are looked up in the points. A teammate's hero gets its text from
        // its row, and no hint.
        const HeroPointConfig* own = hero.role_id == game.GlobalUserItem.role_id ? points.find(hero.hero_id) : nullptr;
        menu.push_back(
            {PointsText(game, points, own ? *own : PointsOf(hero)) + std::string(own ? points.Stage().hint : ""),
             [this, hero] { TouchHero(hero); }, hero.hero_id});
    }
    menu.push_back(When(!contest().progressAddPointAdd(), {"完成", [this] { TouchFinish(); }}));
    return menu;
}

void ZuDuiMainLayer::TouchHero(const ContestHeroPointRow& hero)
{
    if (hero.role_id != game.GlobalUserItem.role_id)
        return showToast(game, "掌控者，您只能分配您的英杰属性");
    if (contest().progressAddPointAdd())
        return showToast(game, "掌控者，您已经保存了点数分配");
    pointsLayer = Open<PointsLayer>(contest().Points, hero.hero_id);
    WhenClosed(*pointsLayer.get(), [this] { StopTimer(); });
}

void ZuDuiMainLayer::TouchFinish()
{
    const HeroPoints& points = contest().Points;
    const PointStage& stage = points.Stage();
    const auto hasLeft = [&points](const HeroPointConfig& hero) { return points.Left(hero) > 0; };
    // Two measures of being done: where points belong to a hero, one hero with points left is
    // enough to refuse. Otherwise only an untouched budget is refused: of 10 points, spreading 1
    // passes.
    if (stage.ofHero && std::ranges::any_of(points.heroes, hasLeft))
        return showToast(game, "掌控者，请将所有英杰的坐骑和法宝等级分配完毕后再点击完成");
    if (!stage.ofHero && points.Spread() == 0 && points.budget > 0)
        return showToast(game, "掌控者，请将技能点数分配完毕后再点击完成");
    c2s_arena_t_add_point message{.type = 1, .content = {{}}};
    // Types with zero steps are sent too: two heroes and types 3 to 4 give four items.
    for (const ContestHeroPointRow& row : contest().heros)
        if (const HeroPointConfig* hero =
                row.role_id == game.GlobalUserItem.role_id ? contest().Points.find(row.hero_id) : nullptr)
            for (std::int32_t type = stage.first; type <= stage.last; ++type)
                message.content.push_back({row.pos, type, stage.Steps(*hero, type)});
    StopTimer();
    Request<s2c_arena_t_hero_point>(message, "正在加载，请稍后。", [] {});
}
