#include "client/src/plaza/views/WanXian/WanXianTopListLayer.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/SectWar.h"
#include "client/src/plaza/datas/RankData.h"
#include "client/src/plaza/models/DataCoreHandle.h"

void WanXianTopListLayer::onEnter()
{
    PlazaViewBase::onEnter();
    if (kind == Kind::Plain)
        return ShowLayer(Speak::Now);
    const std::int32_t rank = game.DataCoreHandle.RankData.RankItem.SelfRank;
    showToast(game, rank == -1 ? "默默无闻，掌控者快去获得更多七星道具吧。" : FormatText("当前你排在第%d名", rank));
    ShowLayer(Speak::Append);
}

void WanXianTopListLayer::ShowLayer(Speak IsSpeak)
{
    ShowMenu({.Num_H = 10, .Is_Speek = IsSpeak}, [this] {
        Menu players;
        for (const RankRow& row : game.DataCoreHandle.RankData.WanXianRankItems)
            players.push_back({row.description, [this, id = row.RoleId] { TouchRow(id); }, row.RoleId});
        return players;
    });
}

void WanXianTopListLayer::TouchRow(std::int32_t role_id)
{
    Request<s2c_qixing_info>(
        c2s_get_qixing_info{.role_id = role_id}, "正在加载，请稍后...", [this](const s2c_qixing_info& stars) {
            game.SpeecherEngine.speak(
                FormatText("初始七星积分：%s，占据排行积分：%s，新增七星积分：%s，占据排行积分：%s",
                           stars.qiXingStartScore, stars.qiXingStartRate, stars.qiXingNewScore, stars.qiXingNewRate));
        });
}
