#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/views/Battle/BattleLayer.h"
#include "client/src/plaza/views/Battle/BattleResultLayer.h"
#include "client/src/plaza/views/Island/TeamMainLayer.h"
#include "platform/Platform.h"

void BattleLayer::AskToSkip()
{
    if (isSkipped)
        return;
    constexpr int skippingOpens = 21;
    constexpr const char* freely = "是否跳过本次战斗？上滑确定，下滑取消";
    const GlobalUserItem& role = game.GlobalUserItem;
    const auto skip = [this] { OnSkipBattle(); };
    const auto goOn = [this] { showToast(game, "取消跳过"); };
    switch (kind.skip) {
    case BattleKind::NoSkip:
        return;
    case BattleKind::FreeSkip:
        return AskToConfirm(*this, freely, skip, goOn);
    case BattleKind::LeadersSkip:
        if (!islandTeam.isLeader(game))
            return showToast(game, "只有队长才可发起跳过");
        return AskToConfirm(
            *this, "是否跳过本次战斗？只有当有队员同意跳过后才可以跳过本次战斗。上滑确定，下滑取消",
            [this] { game.NetMgr.send(c2s_team_skip_battle{.result = true}); }, goOn);
    case BattleKind::DailySkip:
        if (game.GuideHandle.GuideId < skippingOpens)
            return;
        if (role.vip >= freeSkips.vip)
            return AskToConfirm(*this, freely, skip, goOn);
        if (role.SkipTimes < freeSkips.times)
            return AskToConfirm(
                *this,
                FormatText("您的vip等级不足2级，每天只可免费跳过10次，当前已跳过%d次，确认要跳过吗?", role.SkipTimes),
                skip, goOn);
        return AskToSpend(*this, "您的免费跳过次数已用完，强行跳过需消耗2仙石，您确定要跳过战斗吗?",
                          {ENUM::OPEARTTYPE::XIANSHI, freeSkips.price}, skip, goOn);
    }
}

void BattleLayer::OnSkipBattle()
{
    isSkipped = true;
    isPlayingSkip = true;
    game.SoundEngine.stopEffects();
    if (isPlaying || !hasStarted)
        onStartNextAction();
    endPlaying(game); // else the sound would not be played, and nothing would follow it
    playEffectCallFunc(
        *this, "sound/operation/BattleField/SkipBattle.ogg", [this] { onSkipped(); }, Abort::ByDoubleClick);
}

void BattleLayer::onSkipped()
{
    isPlayingSkip = false;
    if (isStoryDue)
        SendEndStoryClose();
    else if (result)
        GoToBattleResultLayer();
    else
        showPopWait("正在跳过战斗，请稍后...");
}

void BattleLayer::onHandleBattleEnd(const s2c_battle_end& end)
{
    if (result || end.star == s2c_battle_end::swept) // that answers the screen that sweeps, even while he is in a duel
        return;
    dismissPopWait();
    result = end;
    if (isTaught() && game.Teacher.JudgeGuide())
        game.Teacher.OnPauseGuide(); // what he has not learnt in this battle is taught in another one
    if (isPushed(opening.type))
        game.SoundEngine.stopEffects(); // with it ends the sound of a skip
    GoToBattleResultLayer();
}

void BattleLayer::GoToBattleResultLayer()
{
    if (isPlayingSkip)
        return;
    const auto close = [this] {
        RemoveSelfEx();
        if (kind.music)
            game.SoundEngine.playMusic(kind.music);
        // In the sect war the next opponent doesn't wait until he has heard how the last battle has ended.
        if (auto* last = dynamic_cast<BattleResultLayer*>(game.appdf.hearingLayer()))
            last->TellEntry(Speak::Append);
    };
    Open<BattleResultLayer>(BattleResult{.opening = opening, .end = *result, .report = std::move(report.lines)}, close);
}

void BattleLayer::onHandleEndStory()
{
    isStoryDue = true;
    SendEndStoryClose();
}

// The story of a checkpoint ends with the first victory.
void BattleLayer::SendEndStoryClose()
{
    if (isPlayingSkip)
        return;
    const auto tellServer = [this] {
        isStoryDue = false;
        quietSince = game.platform.clock().steady();
        game.NetMgr.send(c2s_battle_end_story{});
    };
    const auto stage = game.DataCoreHandle.Battles.GetStageByID(opening.CheckpointID);
    if (opening.type != BattleType::ZhuoLan || !stage || stage->CurStar > 0 || stage->CheckpointEndOgg.empty())
        return tellServer();
    game.SoundEngine.stopMusic();
    endPlaying(game);
    playEffectCallFunc(*this, stage->CheckpointEndOgg, tellServer, Abort::ByDoubleClick);
}

void BattleLayer::Leave()
{
    ReturnToOpener("服务器没有回应，已离开战斗");
}
