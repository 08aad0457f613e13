#include "client/src/network/messages/Masters.h"
#include "base/src/records/Json.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/plaza/rules/ENUM.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

namespace practice {

namespace {

// What only those who run the game may ask for.
template <class Message, void (*answer)(Player&, const Message&)>
void asMaster(Player& player, const Message& request)
{
    if (player.role.account_id == Account::master)
        answer(player, request);
    else
        player.refuse("你没有这个权限");
}

void obey(Player& master, const c2s_adminCammond& request)
{
    enum Command { Announce = 1, Close, Open, Reload };
    World& world = master.world;
    switch (request.cmd) {
    case Announce:
        for (Player& player : world.players())
            player.send(s2c_systemTips{"服务器即将关闭，请提前退出游戏。"});
        return;
    case Close:
    case Open:
        world.isClosed = request.cmd == Close;
        return master.tell(world.isClosed ? "服务器不再接受新的登录" : "服务器已开启");
    case Reload:
        return master.tell("练习服务器只在启动时读取配置");
    default:
        return master.tell("没有这个指令");
    }
}

// Its two numbers are an item or currency, and how much of it he gets.
void reward(Player& master, const c2s_admin_user_cammond& request)
{
    std::optional<Player> player = master.world.player(request.role_id);
    if (!player)
        return master.tell("没有这个角色");
    player->gain(request.type, request.param);
    player->tellChanges();
}

void sendMail(Player& master, const c2s_totalMail& request)
{
    const auto reward = records::fromJson<std::vector<ItemAmount>>(request.reward);
    const MailRow mail{request.title, request.message, reward.value_or(std::vector<ItemAmount>{})};
    for (Role& role : master.world.accounts.roles())
        if (role.progress.firstDay != 0)
            addMail(role.progress, master.now(), mail);
    for (Player& player : master.world.players())
        sendMails(player);
}

void queryItem(Player& master, const c2s_query_item_exist& request)
{
    const std::optional<Player> player = master.world.player(request.game_id);
    const bool hasIt = player && player->has(request.item_id) >= request.num;
    master.tell(!player ? "没有这个角色" : hasIt ? "该角色有足够的物品" : "该角色的物品不足");
}

void findRole(Player& master, const c2s_queryAccRole& request)
{
    Accounts& accounts = master.world.accounts;
    const Account* account = accounts.find(request.title);
    const Role* role = account ? accounts.findRole(account->account_id, master.role.server_id) : nullptr;
    if (role)
        master.send(s2c_role_info_check{role->role_id, role->progress.info.level, role->gender, role->nickname});
    else
        master.send(s2c_role_info_check{.role_id = nobody});
}

void removeItem(Player& master, const c2s_removeItem& request)
{
    std::optional<Player> player = master.world.player(request.role_id);
    const bool hasIt = player && request.num > 0 && player->has(request.item_id) >= request.num;
    if (hasIt) {
        player->gain(request.item_id, -request.num);
        player->tellChanges();
    }
    master.send(s2c_removeItem_result{hasIt});
}

void bar(Player& master, std::int32_t role_id, std::int32_t seconds)
{
    constexpr std::int32_t forEver = -1;
    std::map<std::int32_t, std::int32_t>& barred = master.world.shared.barred;
    if (seconds == 0)
        barred.erase(role_id);
    else
        barred[role_id] = seconds == forEver ? INT32_MAX : master.now() + seconds;
}

void sendBarred(Player& master, const c2s_im_ban_list&)
{
    std::vector<s2c_im_ban_list> list;
    for (const auto& [role_id, end] : master.world.shared.barred)
        if (const std::optional<FriendEntry> named = master.world.find(role_id))
            list.push_back({role_id, named->nickname, end});
    master.send(list);
}

void barRole(Player& master, const c2s_im_ban_role& request)
{
    bar(master, request.role_id, request.time);
    master.tell(request.time == 0 ? "已解除禁言" : "禁言成功");
}

void barFromMessage(Player& master, const c2s_admin_user_ban& request)
{
    bar(master, request.game_id, request.end_time);
    master.send(s2c_error{ENUM::MESSAGECODE::BAN_SUC, ""});
}

} // namespace

void answerMasters(Requests& requests)
{
    requests.on(asMaster<c2s_adminCammond, obey>);
    requests.on(asMaster<c2s_admin_user_cammond, reward>);
    requests.on(asMaster<c2s_totalMail, sendMail>);
    requests.on(asMaster<c2s_query_item_exist, queryItem>);
    requests.on(asMaster<c2s_queryAccRole, findRole>);
    requests.on(asMaster<c2s_removeItem, removeItem>);
    requests.on(asMaster<c2s_im_ban_list, sendBarred>);
    requests.on(asMaster<c2s_im_ban_role, barRole>);
    requests.on(asMaster<c2s_admin_user_ban, barFromMessage>);
}

} // namespace practice
