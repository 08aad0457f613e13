/*
 * Offers a list of ban lengths for the sender of a chat message and sends the chosen one to the
 * server in seconds. The menu made in onEnter passes the length to touchBan, and the layer goes
 * back to its opener only when the server answers with BAN_SUC.
 */
#include "client/src/plaza/views/Chat/TabooLayer.h"

#include "base/src/app/SoundEngine.h"
#include "client/src/network/messages/Masters.h"
#include "client/src/plaza/rules/ENUM.h"

void TabooLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/social/Enter.ogg");
    ShowMenu({.Num_H = 10}, [this] {
        // -1 and 0 are no lengths but ask for a ban without end and for its lifting. The longest
        // real one, 30 * day, is 2592000.
        constexpr std::int32_t hour = 3600, day = 24 * hour, forEver = -1, lifted = 0;
        Menu menu{{FormatText("玩家%s,请选择禁言时长", UserItem.s_name)}};
        for (const auto& [name, end_time] : std::initializer_list<std::pair<const char*, std::int32_t>>{
                 {"1小时", hour},
                 {"1天", day},
                 {"7天", 7 * day},
                 {"1个月", 30 * day},
                 {"永久", forEver},
                 {"取消禁言", lifted},
             })
            menu.push_back({name, [this, end_time = end_time] { touchBan(end_time); }});
        return menu;
    });
}

void TabooLayer::touchBan(std::int32_t end_time)
{
    const c2s_admin_user_ban ban{
        .game_id = static_cast<std::int32_t>(UserItem.s_gameid), .type = ENUM::MANAGER::BAN, .end_time = end_time};
    const auto tell = [this] {
        game.SoundEngine.playEffect("sound/social/Enter.ogg");
        ReturnToOpener("禁言成功");
    };
    Request(ban, noWait, {{ENUM::MESSAGECODE::BAN_SUC, tell}});
}
