#include "client/src/plaza/store/GameSession.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/Util.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/network/messages/Friends.h"
#include "client/src/network/messages/Guide.h"
#include "client/src/network/messages/Homeland.h"
#include "client/src/network/messages/Player.h"
#include "client/src/network/messages/Recruiting.h"
#include "client/src/network/messages/Session.h"
#include "client/src/network/messages/Tower.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/store/ServerBattles.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/store/ZuDuiData.h"

GameSession::GameSession(Store& store) : StoreSubject(store), Pushes(store.Pushes)
{
    store.Pushes.Keep<s2c_heartbeat>([this](const s2c_heartbeat& heartbeat) {
        setTime(heartbeat.timestamp);
        c2s_heartbeat_wait_count = 0;
    });
    store.Pushes.Keep<s2c_guide_info>([this](const s2c_guide_info& info) {
        game.GlobalUserItem.GuideId = game.GuideHandle.GuideId = std::max(info.guide_id, 1);
    });
    store.Pushes.Keep<s2c_check_order_result>([this](const s2c_check_order_result& order) {
        if (order.result == 1 || order.result == 2)
            showToast(game, "你充值的物品已为你送达，请自行前往相应界面查看。");
    });
    game.NetMgr.recv_call([this](const NetMessage& message) {
        if (const std::string* refresh = message.text("refresh"))
            game.DataCoreHandle.RefreshData(*refresh);
        Pushes(message);
    });
}

void GameSession::LoadData()
{
    Pushes.AwaitLogin([this] { begin(); });
}

void GameSession::begin()
{
    DataCoreHandle& core = game.DataCoreHandle;
    game.NetMgr.send(c2s_check_order{});
    game.GuideHandle.GuideId = std::max(game.GlobalUserItem.GuideId, 1);
    game.GuideHandle.StartGuideCallBack();
    game.GuideHandle.StartGuideCallBack.clear();
    core.ServerBattles.BeginSession();
    core.logintime = core.time().now;

    game.NetMgr.send(c2s_homeland_my_info{});
    game.NetMgr.send(c2s_exquisite_my_info{});
    core.XianMenData.askServer();
    game.NetMgr.send(c2s_get_friend_apply_list{});
    game.NetMgr.send(c2s_heartbeat{});
    if (game.appdf.USE_TEAM)
        core.ZuDuiData.askServer();

    constexpr double heartbeatPeriod = 10;
    game.appdf.startTimer(
        "heartbeat", [this] { beatHeart(); }, heartbeatPeriod);
    game.appdf.startTimer(
        "flushZeroData", [this] { countSecond(); }, 1);
}

void GameSession::beatHeart()
{
    constexpr std::int32_t mostUnanswered = 20;
    game.NetMgr.send(c2s_heartbeat{});
    if (++c2s_heartbeat_wait_count > mostUnanswered)
        game.NetMgr.wsClose();
}

// A heartbeat may lead past midnight too, most of all when the phone has slept.
void GameSession::setTime(std::int64_t now)
{
    DataCoreHandle& core = game.DataCoreHandle;
    core.OSTimes = now;
    const std::int64_t today = yl::getCurDayID(core.time());
    if (std::exchange(day, today) != today)
        core.BeginDay();
}

void GameSession::countSecond()
{
    setTime(game.DataCoreHandle.time().now + 1);
    if (!Util::IsZero(game.DataCoreHandle.time().now))
        return;
    game.NetMgr.send(c2s_xunxian_info{});
    game.NetMgr.send(c2s_get_check_state{});
    game.NetMgr.send(c2s_get_daily_state{});
}
