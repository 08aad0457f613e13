#include "client/src/plaza/views/Island/TeamMapBattleView.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/TeamMapBattleData.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"
#include "client/src/plaza/views/Island/TeamMainLayer.h"
#include "client/src/plaza/views/Island/TeamMapList.h"
#include "client/src/plaza/views/Rankings/RankPagesLayer.h"

#include <fmt/format.h>

namespace {

constexpr std::int32_t lineUp = ENUM::ARRAYTYPE::TeamMapBattle;
constexpr const char* gathers = "每周一三五晚上21点集结";

std::string dateText(yl::ServerTime time, std::int64_t timestamp)
{
    time.now = timestamp;
    return fmt::format("{}-{:02}-{:02} {}", yl::getCurYearID(time), yl::getCurMonthID(time), yl::getCurDay(time),
                       yl::getTimeOfDay(time));
}

std::string countText(std::int32_t count)
{
    constexpr std::int32_t eachField = 10; // teams
    const std::int32_t fields = count / eachField, missing = eachField - count % eachField;
    return fields > 0 ? FormatText("已经开启%s个战场，下一个战场需要集结%s支队伍", fields, missing)
                      : FormatText("再集结%s支队伍就可开启一个战场", missing);
}

} // namespace

// Nothing covers the screen until the server has told of the battle, so that the player can leave.
void TeamMapBattleView::onEnter()
{
    PlazaViewBase::onEnter();
    Hear<s2c_team_map_info_change>([this](const s2c_team_map_info_change& change) { OnChange(change); });
    Hear<s2c_team_map_socre>([this](const s2c_team_map_socre& gain) { OnPickedUp(gain); });
    AskEachDay(*this, c2s_team_map_info{}); // for when it opens next
    BindShouShi({{"加载数据中"}}, {.Is_Speek = Speak::Silent});
    if (!islandTeam.team(game))
        game.NetMgr.send(c2s_team_my_info{ENUM::RoleTeamType::Arean});
    Request<s2c_team_map_info>(c2s_team_map_info{}, noWait, [this] { ShowLayer(); });
}

void TeamMapBattleView::ShowLayer()
{
    const std::string rules = game.appdf.readResource("client/res/words/xuanxudao_rules.txt").value_or("");
    ShowMenu({.Num_H = 5}, [this, rules] {
        constexpr std::int64_t state = 1; // its words change with the time
        return Menu{
            {"队伍", [this] { TouchTeam(); }},
            {"设置阵容", [this] { Open<SelectArryLayer>(lineUp); }},
            {news.empty() ? StateText() : news, [this] { TouchState(); }, state},
            {"查看排行", [this] { OpenRanking(*this, ENUM::RANKTYPE::TEAM_MAP_BATTLE); }},
            CopyEntry(game, "玩法说明，上划复制：", rules),
        };
    });
}

void TeamMapBattleView::TouchTeam()
{
    if (!game.DataCoreHandle.Battles.hasSetBattleTeam(lineUp))
        return showToast(game, "请先设置进攻阵容");
    if (islandTeam.team(game)) {
        Open<TeamMainLayer>();
        return;
    }
    Request<s2c_team_my_info>(c2s_team_my_info{ENUM::RoleTeamType::Arean}, "正在获取队伍信息，请稍后...",
                              [this] { Open<TeamMainLayer>(); });
}

std::string TeamMapBattleView::StateText() const
{
    const TeamMapBattleData& battle = game.DataCoreHandle.TeamMapBattle;
    const std::int64_t left = battle.TimeToOpening(), toClose = battle.TimeToClose();
    if (left >= battle.window)
        return FormatText("%s\n下次开启时间:%s", gathers, dateText(game.DataCoreHandle.time(), battle.info->opentime));
    if (toClose <= 0)
        return gathers;
    if (left < 0)
        return battle.IsSignedUp() ? "上划进入战场" : "距离战场关闭还剩" + yl::secondsToTime(toClose);
    const std::string count = countText(battle.info->count);
    if (!islandTeam.isLeader(game))
        return count;
    if (!battle.IsSignedUp())
        return count + "\n上划集结,距集结结束时间还剩:" + yl::secondsToTime(left);
    if (left > 0 || battle.info->start)
        return count + "\n您已经集结,距战场开启时间还剩:" + yl::secondsToTime(left);
    return count + "\n上划进入战场,距战场开启关闭还剩:" + yl::secondsToTime(toClose);
}

void TeamMapBattleView::TouchState()
{
    const TeamMapBattleData& battle = game.DataCoreHandle.TeamMapBattle;
    const std::int64_t left = battle.TimeToOpening();
    const bool isLeader = islandTeam.isLeader(game);
    if (!islandTeam.team(game))
        showToast(game, "掌控者需要加入队伍方可集结");
    else if (battle.IsSignedUp() && left <= 0)
        Open<TeamMapList>();
    else if (battle.IsSignedUp())
        showToast(game, isLeader ? "您已经集结,请等待地图开启" : "您所在的队伍已经集结,请等待地图开启");
    else if (!isLeader)
        showToast(game, left < 0 ? "只有队长才可集结" : "您所在的队伍未集结");
    else if (left > 0)
        SignUp();
    else
        showToast(game, "集结时间已经结束");
}

void TeamMapBattleView::SignUp()
{
    RequestChange(
        c2s_team_map_sign_up{}, noWait, [this] { return game.DataCoreHandle.TeamMapBattle.IsSignedUp(); },
        [this] { TellEntry(); });
}

void TeamMapBattleView::OnChange(const s2c_team_map_info_change& change)
{
    constexpr double moment = 1;
    if (change.key != "start" || (change.value != 0 && change.value != 1))
        return;
    news = change.value == 0 ? "集结人数不足,集结解散" : "上划进入战场";
    after(moment, [this] { news.clear(); });
}

void TeamMapBattleView::OnPickedUp(const s2c_team_map_socre& gain)
{
    constexpr double soundFirst = 0.2;
    std::string text = "获得";
    if (gain.socre1 > 0)
        text = FormatText("%s 天晶石 %s个，", text, gain.socre1);
    if (gain.socre2 > 0)
        text = FormatText("%s 地晶石 %s个,", text, gain.socre2);
    if (gain.socre > 0)
        text = FormatText("%s当前 总积分 %s", text, gain.socre);
    game.SoundEngine.playEffect("sound/xuanhuandao/pick_up_box.wav");
    after(soundFirst, [this, text] { showToast(game, text); });
}
