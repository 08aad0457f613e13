#include "practice/src/game/Pushes.h"

#include "client/src/network/messages/Friends.h"
#include "client/src/plaza/rules/ENUM.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Island.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Session.h"

#include <algorithm>

namespace practice {

void sendPush(Player& player, std::size_t number)
{
    const Person& neighbour = neighbours()[number % neighbours().size()];
    switch (number % 7) {
    case 0:
        addMail(player.own, player.now(),
                {.title = "路边的惊喜", .message = "送您一颗小还丹。", .reward = {{2021, 1}}});
        return sendMails(player);
    case 1:
        player.gain(ENUM::OPEARTTYPE::LINGSHI, 1000);
        return player.tellChanges();
    case 2:
        if (std::ranges::find(player.own.friendship.applicants, neighbour.role_id) ==
            player.own.friendship.applicants.end())
            player.own.friendship.applicants.push_back(neighbour.role_id);
        return sendApplicants(player);
    case 3:
        return player.send(s2c_qiecuo_invite{.role_id = neighbour.role_id, .nickname = neighbour.nickname});
    case 4:
        return inviteToIsland(player, neighbour);
    case 5:
        return say(player.world, {.channel_type = 3,
                                  .channel = player.role.role_id,
                                  .sender = neighbour.role_id,
                                  .content = "有空一起去北海吗？"});
    case 6:
        return player.send(s2c_systemTips{"练习服务器一切正常。"});
    }
}

} // namespace practice
