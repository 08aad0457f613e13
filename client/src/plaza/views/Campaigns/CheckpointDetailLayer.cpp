#include "client/src/plaza/views/Campaigns/CheckpointDetailLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/views/Battle/AskToSweep.h"
#include "client/src/plaza/views/Battle/BattleLayer.h"
#include "client/src/plaza/views/Battle/BattleResultLayer.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"
#include "client/src/plaza/views/Campaigns/CampaignBattle.h"
#include "client/src/plaza/views/Campaigns/TellStory.h"
#include "client/src/prop_data/prop_stage.h"

#include <algorithm>

namespace {

constexpr std::int32_t sweepingAll = 5; // from this VIP level on

// The first chapter goes along with the tutorial: a checkpoint opens once he is past this guide.
bool isAheadOfGuide(std::int32_t stage_id, std::int32_t GuideId)
{
    static const std::map<std::int32_t, std::int32_t> guides{
        {100102, 7}, {100103, 11}, {100104, 13}, {100105, 15}, {100106, 20}};
    const std::int32_t* guide = prop_data::find(guides, stage_id);
    return guide && GuideId <= *guide;
}

void add(std::vector<ItemAmount>& rewards, const ItemAmount& reward)
{
    const auto known = std::ranges::find(rewards, reward.item_id, &ItemAmount::item_id);
    if (known == rewards.end())
        rewards.push_back(reward);
    else
        known->num += reward.num;
}

} // namespace

StageRecord CheckpointDetailLayer::Stage() const
{
    return game.DataCoreHandle.Battles.GetStageByID(CheckpointID).value_or(StageRecord{});
}

BattleOpening CheckpointDetailLayer::Opening() const
{
    return CampaignBattle(CheckpointID, Stage().CostBody);
}

void CheckpointDetailLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 5}, [this] { return Entries(); });
}

Menu CheckpointDetailLayer::Entries()
{
    const StageRecord stage = Stage();
    const GlobalUserItem& role = game.GlobalUserItem;
    const bool canSweep = stage.IsMastered() && game.GuideHandle.EndShop();
    const bool canSweepAll =
        canSweep && role.vip >= sweepingAll && role.TiLi.cur >= stage.CostBody && stage.LastCount > 0;
    enum : std::int64_t { Enemy = 1, LineUp, Sweep, Battle, SweepAll };
    return {
        {"查看敌方信息", [this] { ShowSubMenu({.Num_H = 3}, [this] { return Enemies(); }); }, Enemy},
        {"选择英杰阵容", [this] { Open<SelectArryLayer>(AtkArrayType(Opening())); }, LineUp},
        When(canSweep,
             {FormatText("扫荡（%d）消耗体力%d", stage.LastCount, stage.CostBody), [this] { TouchSweep(); }, Sweep}),
        {FormatText("开战（%d）消耗体力%d", stage.LastCount, stage.CostBody), [this] { TouchBattle(); }, Battle},
        When(canSweepAll, {"一键扫荡", [this] { TouchSweepAll(); }, SweepAll}),
    };
}

Menu CheckpointDetailLayer::Enemies() const
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const prop_data::StageRow* stage = tables.prop_stage.find(ChapterOf(CheckpointID), CheckpointID);
    if (!stage)
        return {};
    Menu waves;
    for (const EnemyWave* wave : {&stage->wave_group_1, &stage->wave_group_2, &stage->wave_group_3}) {
        std::string text = FormatText("第%d波：", waves.size() + 1);
        for (const auto& [position, enemy] : *wave)
            text += FormatText("%d级%s，%s，%d星%s，", enemy.lv, yl::HeroName(tables, enemy.hero_id),
                               yl::transferBoundry(enemy.jingjie), enemy.star, yl::transferQuality(enemy.grade / 10));
        if (!wave->empty())
            waves.push_back({text});
    }
    return waves;
}

void CheckpointDetailLayer::TouchBattle()
{
    const StageRecord stage = Stage();
    const GlobalUserItem& role = game.GlobalUserItem;
    if (stage.LimitLevel > role.Lever)
        return showToast(game, FormatText("闯此关需要等级%d，您当前等级为%d", stage.LimitLevel, role.Lever));
    if (isAheadOfGuide(CheckpointID, game.GuideHandle.GuideId)) {
        showToast(game, "请先回到大厅完成引导");
        return game.Teacher.TellGoal();
    }
    if (stage.LastCount == 0)
        return showToast(game, "已达今日最大闯关次数，提高vip等级可获得更多闯关次数");
    if (role.TiLi.cur < stage.CostBody)
        return showToast(game, "体力不足");
    if (!hasHeroes(game.DataCoreHandle.Battles.MyArrayData(AtkArrayType(Opening()))))
        return showToast(game, "请选择出战英杰");

    const auto launch = [this] {
        if (!isInterrupted())
            LaunchBattle(*this, c2s_battle_launch{c2s_battle_launch::Fight, CheckpointID}, Opening());
    };
    // A duel that begins ends the story first, and is there a step later.
    const auto afterStory = [this, launch] { after(0, launch); };
    if (Opening().type == BattleType::ZhuoLan && stage.CurStar == s2c_battle_stage::notFought)
        TellStory(*this, {stage.CheckpointBeginOgg}, afterStory);
    else
        launch();
}

void CheckpointDetailLayer::TouchSweep()
{
    AskToSweep(*this, Opening(), [this](const s2c_battle_end& end) {
        Open<BattleResultLayer>(BattleResult{.opening = Opening(), .end = end, .canSweepAgain = true});
    });
}

void CheckpointDetailLayer::TouchSweepAll()
{
    const StageRecord stage = Stage();
    std::int64_t times = stage.LastCount;
    if (stage.CostBody > 0)
        times = std::min(times, game.GlobalUserItem.TiLi.cur / stage.CostBody);
    AskToConfirm(*this, FormatText("扫荡%d次，消耗体力%d", times, times * stage.CostBody), [this, times] {
        // The passes are counted here, one by one, so that the result is that of no single checkpoint.
        oneKeyMopup(times,
                    {.opening = CampaignBattle(ChapterOf(CheckpointID)), .end = {.star = s2c_battle_end::swept}});
    });
}

void CheckpointDetailLayer::oneKeyMopup(std::int64_t times, const BattleResult& before, const std::string& level)
{
    const auto answer = [this, times, before, level](const s2c_battle_end& end) {
        std::string& newLevel = game.DataCoreHandle.UserLeverChangeDescription;
        if (newLevel.empty())
            newLevel = level; // which an earlier sweep has brought
        game.DataCoreHandle.Battles.FlushChapterInfo(CheckpointID, end.star);
        const std::int32_t cost = Stage().CostBody;
        BattleResult all = before;
        all.opening.Cost += cost;
        for (const ItemAmount& reward : end.reward)
            add(all.end.reward, reward);
        if (times > 1 && game.GlobalUserItem.TiLi.cur >= cost)
            oneKeyMopup(times - 1, all, newLevel);
        else
            Open<BattleResultLayer>(all);
    };
    const auto refused = [this, gained = before]() mutable {
        gained.isCutShort = true;
        if (!gained.end.reward.empty())
            Open<BattleResultLayer>(gained);
    };
    RequestSweep(*this, CheckpointID, answer, refused);
}
