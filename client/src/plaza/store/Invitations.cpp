#include "client/src/plaza/store/Invitations.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/network/messages/Friends.h"
#include "client/src/network/messages/Teams.h"

#include <array>
#include <memory>

Invitations::Invitations(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_qiecuo_invite>([this](const s2c_qiecuo_invite& invitation) { askToSpar(invitation); });
    store.Pushes.Keep<s2c_query_qiecuo_result>(
        [this](const s2c_query_qiecuo_result& reply) { tellSparringResult(reply.result); });
    store.Pushes.Keep<s2c_arena_t_invite>([this](const s2c_arena_t_invite& invitation) {
        ask(contestTeam[invitation.nickname], "您的好友" + invitation.nickname + "邀请您加入队伍",
            [this, team_id = invitation.team_id](bool confirmed) {
                game.NetMgr.send(c2s_arena_t_invite_result{.team_id = team_id, .result = confirmed});
            });
    });
    store.Pushes.Keep<s2c_team_invite>([this](const s2c_team_invite& invitation) {
        ask(team[invitation.nickname], "您的好友" + invitation.nickname + "邀请您加入队伍",
            [this, invitation](bool confirmed) {
                game.NetMgr.send(c2s_team_invite_result{.nickname = invitation.nickname,
                                                        .team_id = invitation.team_id,
                                                        .team_type = invitation.team_type,
                                                        .result = confirmed});
            });
    });
    store.Pushes.Keep<s2c_team_skip_battle>([this] {
        ask(
            skipping, "队长发起跳过战斗命令\n是否跳过本次战斗？上滑确定，下滑取消",
            [this](bool confirmed) { game.NetMgr.send(c2s_team_skip_battle{.result = confirmed}); },
            QueryType::OwnWords);
    });
    store.Pushes.Keep<s2c_battle_end>([this] { // another one of the team has agreed, or it is over anyway
        if (skipping)
            skipping->removeFromParent();
    });
}

bool Invitations::ask(Open& open, const std::string& message, DialogAnswer answer, QueryType queryType)
{
    if (open)
        return false;
    auto dialog = std::make_unique<ViewBase>(game);
    open = *dialog;
    ShowDialog(game.MyApp, std::move(dialog), message, std::move(answer), {.queryType = queryType});
    return true;
}

void Invitations::askToSpar(const s2c_qiecuo_invite& invitation)
{
    constexpr double period = 2;
    constexpr double patience = 30;
    const auto reply = [this, target_id = invitation.role_id](bool confirmed) {
        game.appdf.stopTimer(sparringTimer);
        game.NetMgr.send(c2s_query_qiecuo{.type = confirmed ? c2s_query_qiecuo::Accept : c2s_query_qiecuo::Decline,
                                          .target_id = target_id});
    };
    Open& question = sparring[invitation.role_id];
    if (!ask(question, "您的好友" + invitation.nickname + "邀请您进行切磋", reply))
        return;
    const auto waitOn = [this, waited = 0.0]() mutable {
        waited += period;
        if (waited < patience)
            return;
        for (const auto& [role_id, open] : sparring) { // the others have waited longer
            if (!open)
                continue;
            const CallFunction answer = open->callFunction; // the dialog is gone once it has answered
            answer(0, 0, 1, Gesture::SlidedDown);
        }
        showToast(game, "超时,已取消");
    };
    game.appdf.startTimer(sparringTimer, waitOn, period, question.get());
}

void Invitations::tellSparringResult(std::int32_t result)
{
    constexpr std::array<std::string_view, 6> texts{
        "当前对手不在线",           "当前对手正忙",        "邀请已过期", "暂未开放,敬请期待",
        "失败，好友已取消切磋申请", "好友暂时不能与你切磋"};
    game.appdf.stopTimer(sparringTimer);
    if (result >= 1 && result <= static_cast<std::int32_t>(texts.size()))
        showToast(game, texts[static_cast<std::size_t>(result - 1)]);
}
