/*
 * Holds the player's sect and follows the server's word on it, including the errors that mean he
 * has none. Every change goes through setServerData, which also has the heroes' bonuses worked out
 * again. askServer marks a question as open, and the first answer, sect or none, closes it and
 * sends for the halos.
 */
#include "client/src/plaza/store/XianMenData.h"

#include "base/src/app/MyApp.h"
#include "client/src/external/ExternalFun.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Player.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/SocialDataHandle.h"

#include <utility>

XianMenData::XianMenData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_club_info>([this](const s2c_club_info& info) {
        setServerData(info);
        // Later descriptions that nobody asked for only update the data.
        if (!std::exchange(isAsking, false))
            return;
        game.NetMgr.send(c2s_get_halo{});
        if (club_id > 0)
            game.DataCoreHandle.SocialData.queryMissed(ChatChannel::Club, club_id);
    });
    store.Pushes.Keep<s2c_error>([this](const s2c_error& error) {
        if (error.code == ENUM::MESSAGECODE::ApplyXianMenDF3)
            beExpelled(error.msg);
        if (error.code != ENUM::MESSAGECODE::NullJoinXianMen)
            return;
        setServerData({});
        if (!std::exchange(isAsking, false))
            return;
        game.NetMgr.requests.claim();
        game.NetMgr.send(c2s_get_halo{});
    });
}

void XianMenData::askServer()
{
    isAsking = true;
    game.NetMgr.send(c2s_club_info{});
}

void XianMenData::beExpelled(const std::string& reason)
{
    // Read before setServerData clears club_id. While the question is open, 0 doesn't yet mean
    // that he has no sect.
    const bool hasNone = club_id == 0 && !isAsking;
    if (hasNone && !reason.empty()) // the server refuses to let him in
        return ExternalFun::ServerErrorMessage(game.MyApp, reason);
    setServerData({});
    const std::string text = "您已被踢出仙门";
    // If nobody takes the news through the slot, it is shown as an ordinary error message.
    if (!Expelled(text))
        ExternalFun::ServerErrorMessage(game.MyApp, text);
}

void XianMenData::setServerData(const s2c_club_info& info)
{
    constexpr std::string_view nothing = "空";
    // This overwrites all the sect's fields, so the placeholders for empty texts have to be put in
    // afterwards.
    static_cast<s2c_club_info&>(*this) = info;
    if (declare.empty())
        declare = nothing;
    if (notice.empty())
        notice = nothing;
    game.DataCoreHandle.Heroes.OnShuXingAdd();
}

void XianMenData::BeginDay()
{
    donated = 0;
    saint_type = 0;
    saint_dmg = 0;
}
