#include "base/src/records/Json.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/prop_data/prop_shop.h"
#include "client/src/prop_data/prop_vip.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Shops.h"

#include <fmt/format.h>

namespace practice {

namespace {

using namespace ENUM::OPEARTTYPE;

struct MonthCard {
    std::int32_t item_id;
    std::vector<RewardEntry> atOnce;
    std::vector<ItemAmount> daily;
};

const std::array<MonthCard, 3>& monthCards()
{
    static const std::array<MonthCard, 3> cards{{
        {5011, {{XIANSHI, 30}}, {{XIANSHI, 20}}},
        {5012, {{XIANSHI, 200}}, {{XIANSHI, 100}}},
        {5013, {{XIANSHI, 500}, {YUANBAO, 80}}, {{XIANSHI, 200}, {YUANBAO, 20}}},
    }};
    return cards;
}

void sendMonthCards(Player& player, const c2s_get_mooncard_info&)
{
    const auto& [human, earth, heaven] = player.own.monthCards;
    player.send(s2c_mooncard_info{human, earth, heaven});
}

void giveGoods(Player& player, const ShopItemRecord& goods)
{
    constexpr std::int32_t days = 30;
    const auto card = std::ranges::find(monthCards(), goods.item_id, &MonthCard::item_id);
    if (card == monthCards().end())
        return player.gain(goods.item_id, goods.Num);
    player.own.monthCards.at(static_cast<std::size_t>(card - monthCards().begin())) += days;
    player.gain(card->atOnce);
    sendMonthCards(player, {});
}

void countCharge(Player& player, std::int32_t yuan)
{
    s2c_role_info& info = player.own.info;
    info.charge_sum += yuan;
    player.own.daily.charge += yuan;
    for (const auto& [level, row] : player.tables.prop_vip.rows())
        if (info.charge_sum >= row.chargeSum)
            info.vip_lv = std::max(info.vip_lv, level);
}

// Tells the goods after what they have changed, so that the player hears of them last.
template <class Result>
void deliver(Player& player, const ShopItemRecord& goods)
{
    const bool hasBonus = goods.HasBonusAt(player.now());
    giveGoods(player, goods);
    if (hasBonus)
        player.gain(goods.Extra);
    countCharge(player, goods.NeedXianShi);
    countPurchase(player, goods, 1);
    player.send(Result{.refresh = player.refresh(), .result = hasBonus ? 2 : 1});
}

std::optional<ShopItemRecord> findForMoney(const Player& player, std::int32_t goods_id)
{
    std::optional<ShopItemRecord> goods = findGoods(player, goods_id);
    return goods && goods->PriceLast == prop_data::ShopRow::yuan && goods->CanBuy() ? goods : std::nullopt;
}

// Nobody pays here: a test build of the client says that it has.
void createOrder(Player& player, const c2s_create_order& request)
{
    if (!findForMoney(player, request.goods_id))
        return player.send(s2c_create_order{});
    const std::string txnId = fmt::format("{}-{}-{}", player.role.role_id, player.now(), player.own.orders.size());
    player.own.orders[txnId] = request.goods_id;
    player.send(
        s2c_create_order{.result = 1, .json = records::print({{"payType", request.bank_type}, {"txnId", txnId}})});
}

void closeOrder(Player& player, const c2s_charge_result& request)
{
    const auto order = player.own.orders.find(request.code);
    const auto goods = order != player.own.orders.end() ? findForMoney(player, order->second) : std::nullopt;
    if (!goods)
        return player.send(s2c_charge_result{.result = 0});
    player.own.orders.clear(); // those before it were never paid
    deliver<s2c_charge_result>(player, *goods);
}

bool takeOrder(s2c_role_info& info, std::int32_t goods_id)
{
    using Orders = std::map<std::int32_t, std::int32_t>;
    Orders orders = records::fromJson<Orders>(info.charge_text).value_or(Orders());
    if (orders[goods_id] < 1)
        return false;
    --orders[goods_id];
    info.charge_text = records::toJson(orders);
    return true;
}

bool payFromWallet(Player& player, const ShopItemRecord& goods, std::int32_t wallet)
{
    if (wallet == c2s_cash_charge::PrepaidOrder)
        return takeOrder(player.own.info, goods.ID);
    if (wallet == c2s_cash_charge::Rebate && goods.IsYuanBao())
        return false;
    const std::int32_t purse = wallet == c2s_cash_charge::Rebate ? FANLI : YUCUN;
    if (player.has(purse) < goods.NeedXianShi)
        return false;
    player.gain(purse, -goods.NeedXianShi);
    return true;
}

void chargeWallet(Player& player, const c2s_cash_charge& request)
{
    const std::optional<ShopItemRecord> goods = findForMoney(player, request.goods_id);
    if (goods && payFromWallet(player, *goods, request.type))
        deliver<s2c_cash_result>(player, *goods);
    else
        player.send(s2c_cash_result{.result = 0});
}

// What they bring for the days that have passed comes with the mail.
void payMonthCards(Player& player)
{
    std::map<std::int32_t, std::int32_t> sums;
    auto& left = player.own.monthCards;
    for (std::int64_t days = yl::getCurDayID(player.time()) - player.own.day; days > 0; --days) {
        // only the highest card runs
        const auto card = std::ranges::find_if(left.rbegin(), left.rend(), [](std::int32_t each) { return each > 0; });
        if (card == left.rend())
            break;
        --*card;
        for (const ItemAmount& reward : monthCards().at(static_cast<std::size_t>(left.rend() - card - 1)).daily)
            sums[reward.item_id] += reward.num;
    }
    if (sums.empty())
        return;
    MailRow mail{.title = "月卡奖励", .message = "这是您的月卡每日奖励。"};
    for (const auto& [item, num] : sums)
        mail.reward.push_back({item, num});
    addMail(player.own, player.now(), mail);
}

} // namespace

void answerPayments(Requests& requests)
{
    requests.eachDay(payMonthCards);
    requests.on(sendMonthCards);
    requests.on(createOrder);
    requests.on(closeOrder);
    requests.on(chargeWallet);
}

} // namespace practice
