/*
 * Leads through a removal with a single entry, whose meaning follows from which of ItemID, UserID
 * and role_id are still 0. A double click types the number that is due, and OnNumber stores it;
 * the entry's callback takes the next step. FindRole turns the account into the role_id that
 * Remove needs.
 */
#include "client/src/plaza/views/Masters/RemoveItemLayer.h"

#include "base/src/app/views/NumberKeyboard.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/network/messages/Masters.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/views/Masters/ManagerLayer.h"

void RemoveItemLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayToolSound(game);
    ShowMenu({.Num_H = 3}, [this] {
        const auto type = [this] {
            // The limit is chosen at the double click: an item must fit into 32 bits, as OnNumber
            // narrows it, while an account is kept in 64.
            ShowNumberKeyDlg(
                *this, [this](std::int64_t number) { OnNumber(number); },
                ItemID == 0 ? NumberKeyboard::largestInt32 : NumberKeyboard::unlimited - 1);
        };
        return Menu{{.name = EntryText(), .callback = [this] { TouchOrderListEvent(); }, .onDoubleClick = type}};
    });
}

std::string RemoveItemLayer::EntryText() const
{
    if (ItemID == 0)
        return "请双击输入物品ID";
    return role_id == 0 ? "请双击输入角色账号" : "上滑发送删除";
}

void RemoveItemLayer::OnNumber(std::int64_t number)
{
    // Once an item is set, each further number is taken as an account.
    if (ItemID == 0) {
        if (number == 0)
            return showToast(game, "请输入物品ID");
        // Stored before the question is answered; declining sets it back to 0, so that the next
        // number is an item again.
        ItemID = static_cast<std::int32_t>(number);
        return AskToConfirm(
            *this, FormatText("物品ID为%d上滑进入玩家账号查询", number), [this] { TellEntry(); },
            [this] { ItemID = 0; });
    }
    UserID = number;
    if (number == 0)
        return showToast(game, "请输入玩家账号");
    AskToConfirm(
        *this, FormatText("账号为%d上滑发送查询", number), [this] { FindRole(); }, [this] { UserID = 0; });
}

void RemoveItemLayer::TouchOrderListEvent()
{
    if (ItemID == 0)
        showToast(game, "请输入物品ID");
    else if (role_id != 0)
        Remove();
    else if (UserID != 0)
        FindRole();
    else
        showToast(game, "请输入玩家账号");
}

void RemoveItemLayer::FindRole()
{
    const auto tell = [this](const s2c_role_info_check& role) {
        // The server's mark for no one becomes 0, the one value that the other methods test for.
        role_id = role.role_id == nobody ? 0 : role.role_id;
        showToast(game, role_id == 0 ? "账号不存在"
                                     : FormatText("昵称：%s性别:%d等级%d角色ID%d", role.nickname, role.gender,
                                                  role.level, role.role_id));
        TellEntry(Speak::Append);
    };
    role_id = 0; // whatever comes of this, it is no longer the one found before
    Request<s2c_role_info_check>(c2s_queryAccRole{std::to_string(UserID)}, "正在查询账号，请稍后...", tell);
}

void RemoveItemLayer::Remove()
{
    const auto tell = [this](const s2c_removeItem_result& answer) {
        showToast(game, answer.result == 1 ? "删除成功" : "删除失败");
        // Cleared after a failure as well as a success. The item and the account stay, so the next
        // swipe looks the player up again instead of removing a second piece at once.
        role_id = 0;
        TellEntry(Speak::Append);
    };
    Request<s2c_removeItem_result>(c2s_removeItem{1, role_id, ItemID}, "正在删除物品，请稍后...", tell);
}
