/*
 * Shows the stages of one chapter as a menu, and below them a sweep of the whole chapter and a
 * replay of its story. The chapter is looked up in the store whenever a menu is built, so a
 * rebuilt menu has the current stars and attempts. On entry a new story chapter tells its preface
 * first, and the menu follows from the callback of that telling. A sweep goes from the
 * confirmation through the request to the result screen.
 */
#include "client/src/plaza/views/Campaigns/CheckpointLayer.h"

#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/views/Battle/BattleResultLayer.h"
#include "client/src/plaza/views/Campaigns/CampaignBattle.h"
#include "client/src/plaza/views/Campaigns/CheckpointDetailLayer.h"
#include "client/src/plaza/views/Campaigns/TellStory.h"

#include <algorithm>

ChapterRecord CheckpointLayer::Chapter() const
{
    // An unknown chapter gives a default record, so callers need no check.
    return game.DataCoreHandle.Battles.GetChapterByID(list).value_or(ChapterRecord{});
}

bool CheckpointLayer::IsStory() const
{
    return CampaignBattle(list).type == BattleType::ZhuoLan;
}

void CheckpointLayer::onEnter()
{
    PlazaViewBase::onEnter();
    constexpr std::int32_t firstFight = 3; // the guide, which lasts beyond the victory
    if (game.GuideHandle.GuideId == firstFight)
        game.DataCoreHandle.Battles.LastChosen[list] = FirstStageOf(list);
    const ChapterRecord chapter = Chapter();
    // A single stage that has been fought is enough to skip the preface. A chapter without stages
    // counts as new, because all_of holds for an empty range.
    const bool isNew = std::ranges::all_of(
        chapter.Checkpoint, [](const StageRecord& stage) { return stage.CurStar == s2c_battle_stage::notFought; });
    if (IsStory() && isNew)
        TellStory(*this, {chapter.Preface}, [this] { ShowLayer(); });
    else
        ShowLayer();
}

void CheckpointLayer::ShowLayer()
{
    ShowList(8, [this] { return Checkpoints(); });
}

Menu CheckpointLayer::Checkpoints()
{
    const ChapterRecord chapter = Chapter();
    Menu menu;
    for (const StageRecord& stage : chapter.Checkpoint) {
        const std::string state = stage.CurStar > 0 ? FormatText("%d星", stage.CurStar) : "可挑战";
        // The number is taken before the entry is added, so the first stage is 1. The callback
        // copies the stage's ID, since the chapter it comes from is gone when this method returns.
        menu.push_back(
            When(stage.IsVisible, {FormatText("第%s关，%s，%s", menu.size() + 1, stage.CheckpointName, state),
                                   [this, id = stage.ID] { OpenChosen<CheckpointDetailLayer>(id); }, stage.ID}));
    }
    menu.push_back(ChapterSweep(chapter));
    menu.push_back(When(IsStory() && chapter.IsAllPass, {"剧情回忆", [this] { TouchPlotRecall(); }}));
    return menu;
}

MenuEntry CheckpointLayer::ChapterSweep(const ChapterRecord& chapter)
{
    std::int32_t passes = 0;
    std::int64_t stamina = 0;
    bool isMastered = chapter.IsAllPass;
    // Two stages with 3 attempts at 6 stamina and 2 attempts at 10 give 5 passes and 3 * 6 + 2 *
    // 10 = 38 stamina.
    for (const StageRecord& stage : chapter.Checkpoint) {
        passes += stage.LastCount;
        stamina += std::int64_t{stage.LastCount} * stage.CostBody;
        // A stage without attempts left adds nothing to the sweep, so it need not be mastered.
        isMastered = isMastered && (stage.IsMastered() || stage.LastCount == 0);
    }
    const GlobalUserItem& role = game.GlobalUserItem;
    const auto ask = [this, passes, stamina] {
        AskToConfirm(*this, FormatText("扫荡%d次，消耗体力%d", passes, stamina),
                     [this, stamina] { oneKeyMopup(stamina); });
    };
    return When(role.vip >= vipWhoSweepsChapters && isMastered && passes > 0 && stamina <= role.TiLi.cur,
                {FormatText("超级扫荡,消耗体力%d", stamina), ask});
}

void CheckpointLayer::oneKeyMopup(std::int64_t stamina)
{
    const auto answer = [this, stamina, before = game.GlobalUserItem.TiLi.cur](const s2c_battle_launch& swept) {
        const bool isNewLevel = !game.DataCoreHandle.UserLeverChangeDescription.empty(); // which has brought stamina
        // Normally the cost is what the role has really lost: 100 before and 62 now make 38. A new
        // level adds stamina and would spoil this difference, so the sum from the menu is used
        // then.
        const std::int64_t cost = isNewLevel ? stamina : before - game.GlobalUserItem.TiLi.cur;
        Open<BattleResultLayer>(BattleResult{.opening = CampaignBattle(list, cost),
                                             .end = {.star = s2c_battle_end::swept, .reward = swept.reward}});
    };
    Request<s2c_battle_launch>(c2s_battle_launch{c2s_battle_launch::SweepChapter, list}, "正在扫荡，请稍后...", answer);
}

void CheckpointLayer::TouchPlotRecall()
{
    const auto recall = [this] {
        Menu menu;
        for (const StageRecord& stage : Chapter().Checkpoint) {
            // The sounds are copied into the entry, because the chapter lives only as long as this
            // loop.
            const std::vector<std::string> story{stage.CheckpointBeginOgg, stage.CheckpointEndOgg};
            menu.push_back({FormatText("第%d关，%s，%d星", menu.size() + 1, stage.CheckpointName, stage.CurStar),
                            [this, story] { TellStory(*this, story); }});
        }
        return menu;
    };
    TellStory(*this, {Chapter().Preface}, [this, recall] { ShowSubMenu({.Num_H = 7}, recall); });
}
