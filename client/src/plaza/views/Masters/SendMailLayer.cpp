/*
 * Gathers a title, a message and a list of rewards, and sends them as one mail. EditReward opens a
 * submenu for one reward, whose two numbers are typed as texts; AddReward checks them and appends
 * the pair to Reward. The main menu and the toast show that list through RewardText, and
 * TouchSendMailEvent packs it as JSON.
 */
#include "client/src/plaza/views/Masters/SendMailLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/network/messages/Masters.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Masters/ManagerLayer.h"
#include "client/src/plaza/views/Masters/TypedField.h"
#include "client/src/prop_data/prop_item.h"

namespace {

constexpr std::int32_t longestTitle = 100, longestMessage = 60'000, digits = 10;

std::string nameOf(const Game& game, std::int32_t item_id)
{
    constexpr std::int32_t firstItem = 100;
    // Two sources of names: 99 is looked up among the extra goods, 100 already in the item table.
    // An unknown item gets a text saying so and isn't refused.
    if (item_id < firstItem)
        return std::string(yl::GetExtraGoodNameById(item_id));
    const prop_data::ItemRow* item = game.GlobalUserItem.szCurList.prop_item.find(item_id);
    return item ? item->name : "不存在";
}

} // namespace

void SendMailLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayToolSound(game);
    ShowMenu({}, [this] {
        return Menu{
            EntryOf(*this, {"标题", "标题", longestTitle}, title),
            EntryOf(*this, {"消息", "消息", longestMessage}, message),
            {"上滑增加奖励", [this] { EditReward(); }},
            When(!Reward.empty(), {RewardText()}),
            {"清空奖励列表", [this] { Reward.clear(); }},
            {"发送", [this] { TouchSendMailEvent(); }},
        };
    });
}

std::string SendMailLayer::RewardText() const
{
    std::string text = "奖励:";
    for (const ItemAmount& each : Reward)
        text += FormatText("%d份%s，", each.num, nameOf(game, each.item_id));
    return text;
}

void SendMailLayer::EditReward()
{
    // The entries below show these members, so clearing them makes each visit start with blank
    // fields.
    num.clear();
    item_id.clear();
    PlayToolSound(game);
    ShowSubMenu({}, [this] {
        return Menu{
            EntryOf(*this, {"数量", "数量", digits}, num),
            EntryOf(*this, {"物品ID", "物品ID", digits}, item_id),
            {"确定", [this] { AddReward(); }},
        };
    });
}

void SendMailLayer::AddReward()
{
    const std::optional<std::int32_t> amount = NumberIn(game, num);
    // Read only if the amount was valid, so that two bad fields cause one toast, not two.
    const std::optional<std::int32_t> item = amount ? NumberIn(game, item_id) : std::nullopt;
    if (!item)
        return;
    // The same item added twice stays two rewards; the amounts aren't summed.
    Reward.push_back({*item, *amount});
    showToast(game, RewardText());
}

void SendMailLayer::TouchSendMailEvent()
{
    // One of the three is enough: a mail may consist of a title or a reward alone.
    const bool isEmpty = title.empty() && message.empty() && Reward.empty();
    const std::string reward = Reward.empty() ? "{}" : records::toJson(Reward);
    // An empty mail never reaches send and is told with the same words as a failed one.
    const bool isSent = !isEmpty && game.NetMgr.send(c2s_totalMail{0, title, message, reward});
    showToast(game, isSent ? "邮件发送成功" : "发送失败");
}
