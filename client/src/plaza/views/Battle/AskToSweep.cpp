#include "client/src/plaza/views/Battle/AskToSweep.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"

std::int32_t AtkArrayType(const BattleOpening& checkpoint)
{
    return checkpoint.type == BattleType::QiYun ? ENUM::ARRAYTYPE::QIYUN : ENUM::ARRAYTYPE::JUQING;
}

void RequestSweep(PlazaViewBase& screen, std::int32_t CheckpointID,
                  std::function<void(const s2c_battle_end& end)> swept, std::function<void()> refused)
{
    const auto answer = [swept = std::move(swept)](const s2c_battle_end& end) {
        if (end.star != s2c_battle_end::swept) // a duel's, that has begun meanwhile
            return false;
        swept(end);
        return true;
    };
    screen.Request<s2c_battle_end>(c2s_battle_launch{c2s_battle_launch::Sweep, CheckpointID}, "正在扫荡，请稍后...",
                                   answer, std::move(refused));
}

void AskToSweep(PlazaViewBase& screen, const BattleOpening& checkpoint,
                std::function<void(const s2c_battle_end& end)> swept)
{
    Game& game = screen.game;
    const GlobalUserItem& role = game.GlobalUserItem;
    const BattleDataHandle& battles = game.DataCoreHandle.Battles;
    const std::optional<StageRecord> stage = battles.GetStageByID(checkpoint.CheckpointID);
    if (!stage || stage->LastCount <= 0)
        return showToast(game, "已达今日最大闯关次数，提高vip等级可获得更多闯关次数");
    if (role.TiLi.cur < checkpoint.Cost)
        return showToast(game, "体力不足");
    if (!hasHeroes(battles.MyArrayData(AtkArrayType(checkpoint))))
        return showToast(game, "请选择出战斗英杰");
    const auto sweep = [&screen, id = checkpoint.CheckpointID, swept = std::move(swept)] {
        RequestSweep(screen, id, swept);
    };
    if (role.vip >= freeSweeps.vip)
        return sweep();
    if (role.ClearTimes >= freeSweeps.times)
        return AskToSpend(screen, "您的免费扫荡次数已用完，强行扫荡需消耗2仙石，您确定要扫荡吗?",
                          {ENUM::OPEARTTYPE::XIANSHI, freeSweeps.price}, sweep);
    AskToConfirm(screen,
                 FormatText("您的vip等级不足3级，每天只可免费扫荡10次，当前已扫荡%d次，确认要扫荡吗?", role.ClearTimes),
                 sweep);
}
