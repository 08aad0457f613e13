/*
 * Shows what is known of one player and, for a friend, offers an exchange of star souls and a
 * sparring match. TouchSpar sends the invitation, opens a submenu and starts a timer. The wait
 * ends through a reply, the timer, a slide down or the return to this screen. The open submenu is
 * the sign that he is waiting, so StopWaiting does nothing when there is none.
 */
#include "client/src/plaza/views/Friends/FriendListEventLayer.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/StarSouls.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/Invitations.h"
#include "client/src/plaza/store/StarSoulExchangeDataHandle.h"
#include "client/src/plaza/views/StarSouls/FriendStarSoulExchangeLayer.h"

void FriendListEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Hear<s2c_query_qiecuo_result>([this](const s2c_query_qiecuo_result& reply) {
        // This rests on the order of the result values: `offline` and those above it close the
        // submenu, lower ones leave it open.
        if (reply.result >= s2c_query_qiecuo_result::offline)
            StopWaiting();
    });
    ShowMenu({.Num_H = 7}, [this] {
        constexpr std::int32_t male = 1;
        const std::string sect = person.XianMen.empty() ? "" : "所属仙门：" + person.XianMen;
        return Menu{
            {"性别：" + std::string(person.gender == male ? "男" : "女") + sect},
            When(relation == Relation::Friend, {"星魂交换", [this] { TouchExchange(); }}),
            When(relation == Relation::Friend, {"切磋", [this] { TouchSpar(); }}),
        };
    });
}

void FriendListEventLayer::onActive()
{
    StopWaiting(); // he comes back from the fight
}

void FriendListEventLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    // Tested before the base class handles the slide, since that can change which menu is open. On
    // the plain menu with no timer running, nothing is withdrawn.
    if (isInSubMenu() || game.appdf.isTimer(sparringTimer)) // another question leaves the friend his time
        Withdraw();
    PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
}

void FriendListEventLayer::TouchExchange()
{
    const auto hear = [this](const s2c_switch_starsoul_info& info) {
        game.DataCoreHandle.StarSouls.FriendStarSoulDataHandle(info);
        const StarSoulExchangeData& data = game.DataCoreHandle.StarSouls.Friend;
        // An exchange needs something on both sides, the friend's wishes and his shelves. Only
        // then does it matter whether he has exchanges left today.
        if (data.WannaStarSoulItems.empty() || data.StarSoulShelvesItems.empty())
            showToast(game, "没有要交换的星魂");
        else if (data.RestNum() <= 0)
            showToast(game, "好友今日交换次数已达上限");
        else
            Open<FriendStarSoulExchangeLayer>(person.role_id);
    };
    Request<s2c_switch_starsoul_info>(c2s_get_switch_starsoul_info{person.role_id}, "正在加载星魂交换信息，请稍后...",
                                      hear);
}

void FriendListEventLayer::TouchSpar()
{
    constexpr double period = 2, patience = 30;
    game.NetMgr.send(c2s_query_qiecuo{c2s_query_qiecuo::Ask, person.role_id});
    ShowSubMenu({}, [] { return Menu{{"以向好友发出申请，请等待好友同意，下滑取消"}}; });
    // The lambda is mutable so that `waited` adds up from call to call. After 14 calls it is 28
    // and the wait goes on; the 15th makes it 30, which is no longer below `patience`, and the
    // invitation is withdrawn.
    const auto waitOn = [this, waited = 0.0]() mutable {
        waited += period;
        if (waited < patience)
            return;
        TellResult("超时,已取消");
        Withdraw();
        StopWaiting();
    };
    game.appdf.startTimer(sparringTimer, waitOn, period, this);
}

void FriendListEventLayer::StopWaiting()
{
    if (isInSubMenu())
        LeaveMenu();
}

void FriendListEventLayer::Withdraw()
{
    game.appdf.stopTimer(sparringTimer);
    game.NetMgr.send(c2s_query_qiecuo{c2s_query_qiecuo::Withdraw, person.role_id});
}
