/*
 * Bars players from the chat by sending a role and a number of seconds, where 0 lifts the ban. The
 * entries of the main menu act on RoleID, preset or typed, and refuse to go on while it is 0. The
 * list of the barred goes its own way: it is fetched into rankItem, and its entries act on the
 * role they belong to, whatever RoleID is.
 */
#include "client/src/plaza/views/Masters/BanIMLayer.h"

#include "base/src/app/views/NumberKeyboard.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/plaza/views/Masters/ManagerLayer.h"

void BanIMLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayToolSound(game);
    ShowMenu({.Num_H = 10}, [this] {
        const std::string typed = RoleID == 0 ? "ID" : FormatText("ID:%d", RoleID);
        // The first row stays empty. A preset player gets an entry without a callback, so his ID
        // can't be changed here; otherwise the entry opens the keyboard.
        Menu menu{{}, isPreset ? MenuEntry{RoleName()} : MenuEntry{typed, [this] { TouchOrderListEvent(); }}};
        for (const std::int32_t days : {1, 2, 3, 7, 30})
            menu.push_back({FormatText("禁言%d天", days), [this, days] { TouchBanEvent(days); }});
        menu.push_back({"解除禁言", [this] { TouchUnBanEvent(); }});
        menu.push_back({"禁言列表", [this] { TouchUnBanListEvent(); }});
        return menu;
    });
}

std::string BanIMLayer::RoleName() const
{
    // The name may not be in the store yet, as after typing an ID; until then the number stands
    // for it.
    const std::string name = game.DataCoreHandle.Names.FindNameByRoleID(RoleID);
    return name.empty() ? FormatText("ID:%d", RoleID) : name;
}

void BanIMLayer::TouchOrderListEvent()
{
    ShowNumberKeyDlg(*this, [this](std::int64_t number) {
        RoleID = static_cast<std::int32_t>(number);
        game.DataCoreHandle.Names.getRoleNickName({RoleID}, [] {}); // so that he is called by it in the question
        TellEntry();
    });
}

void BanIMLayer::TouchBanEvent(std::int32_t days)
{
    constexpr std::int32_t day = 86'400;
    if (RoleID == 0)
        return showToast(game, "请输入角色ID");
    AskToConfirm(*this, FormatText("确认要建言%s,%d天", RoleName(), days), [this, days] {
        // Days go out as seconds: 7 become 604,800, and the longest choice, 30, becomes 2,592,000,
        // which fits well into 32 bits.
        game.NetMgr.send(c2s_im_ban_role{RoleID, days * day});
    });
}

void BanIMLayer::TouchUnBanEvent()
{
    if (RoleID == 0)
        return showToast(game, "请输入角色ID");
    game.NetMgr.send(c2s_im_ban_role{RoleID, 0});
}

void BanIMLayer::TouchUnBanListEvent()
{
    Request<s2c_im_ban_list>(c2s_im_ban_list{}, noWait, [this](const Received<s2c_im_ban_list>& list) {
        // Kept in a member because the menu's function reads it after the answer is gone, and
        // because Lift changes it.
        rankItem.assign(list.begin(), list.end());
        ShowSubMenu({.Num_H = 10, .whenEmpty = "禁言列表未空"}, [this] {
            Menu menu;
            for (const s2c_im_ban_list& banned : rankItem)
                menu.push_back(EntryOf(banned));
            return menu;
        });
    });
}

MenuEntry BanIMLayer::EntryOf(const s2c_im_ban_list& banned)
{
    const yl::ServerTime time = game.DataCoreHandle.time();
    // A ban that has run out, or that Lift has set to 0, stays in the list but has nothing to
    // call.
    if (banned.ban_time <= time.now)
        return {FormatText(" %s，禁言已解除", banned.nickname), {}, banned.role_id};
    // Takes the ID and the question by value: `banned` refers into rankItem, whose elements the
    // next answer replaces.
    const auto ask = [this, role_id = banned.role_id, question = "确认要解除建言" + banned.nickname] {
        AskToConfirm(*this, question, [this, role_id] { Lift(role_id); });
    };
    return {FormatText(" %s，禁言时间 %s", banned.nickname, yl::getFormatTime(time, banned.ban_time)), ask,
            banned.role_id};
}

void BanIMLayer::Lift(std::int32_t role_id)
{
    // Marks the local copy without waiting for the server, so that the entry told below already
    // speaks of a lifted ban.
    for (s2c_im_ban_list& banned : rankItem)
        if (banned.role_id == role_id)
            banned.ban_time = 0;
    game.NetMgr.send(c2s_im_ban_role{role_id, 0});
    TellEntry(Speak::Append);
}
