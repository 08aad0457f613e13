#include "client/src/plaza/views/StarSouls/FriendStarSoulExchangeLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/StarSouls.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/store/StarSoulExchangeDataHandle.h"

namespace {

const char* resultText(std::int32_t result)
{
    switch (result) {
    case 1:
        return "星魂交换成功，请去背包查看";
    case 101:
        return "今日交换次数已达上限或该星魂的交换次数已达上限";
    case 102:
        return "您好友今日的星魂交换次数已达上限";
    case 105:
        return "您好友的星魂不存在了";
    case 106:
        return "不是您好友想要交换的星魂";
    default:
        return "";
    }
}

} // namespace

void FriendStarSoulExchangeLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 10, .prompt = "以下是好友要交换的星魂"}, [this] {
        Menu menu;
        for (const auto& [item_id, num] : game.DataCoreHandle.StarSouls.Friend.WannaStarSoulItems)
            menu.push_back({FormatText("%s，今天还可以交换%d个，上滑交换", GetNameByID(game, item_id), num),
                            [this, id = item_id] { ShowShelves(id); }, item_id});
        return menu;
    });
}

void FriendStarSoulExchangeLayer::ShowShelves(std::int32_t given)
{
    ShowSubMenu({.Num_W = 3, .prompt = "以下是好友能交换的星魂"}, [this, given] {
        Menu menu;
        for (const auto& [item_id, num] : game.DataCoreHandle.StarSouls.Friend.StarSoulShelvesItems) {
            const auto ask = [this, given, taken = item_id] {
                const std::string question =
                    FormatText("确认要用%s换取好友的%s吗?", GetNameByID(game, given), GetNameByID(game, taken));
                AskToConfirm(*this, question, [this, given, taken] { Exchange(given, taken); });
            };
            menu.push_back({GetNameByID(game, item_id), ask, item_id});
        }
        return menu;
    });
}

void FriendStarSoulExchangeLayer::Exchange(std::int32_t given, std::int32_t taken)
{
    const StarSoulExchangeDataHandle& souls = game.DataCoreHandle.StarSouls;
    if (souls.Own.RestNum() <= 0)
        return showToast(game, "今日交换次数已达上限");
    if (NumOwned(game, given) < souls.Friend.WannaStarSoulItems.at(given))
        return showToast(game, FormatText("你的%s不足", GetNameByID(game, given)));
    const c2s_query_switch_starsoul request{.num = 1, .role_id = role_id, .item_id_m = given, .item_id_t = taken};
    Request<s2c_switch_starsoul_result>(request, "正在交换星魂，请稍后...",
                                        [this](const s2c_switch_starsoul_result& reply) {
                                            showToast(game, resultText(reply.result));
                                            ReturnToMenu();
                                            TellEntry(Speak::Append);
                                        });
}
