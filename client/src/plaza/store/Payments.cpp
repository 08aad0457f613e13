#include "client/src/plaza/store/Payments.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/external/MultiPlatform.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Shop.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/prop_data/prop_shop_extra.h"
#include "platform/Platform.h"

namespace {

// What the client reads of an order. The rest is the payment service's.
struct PayOrder {
    std::int32_t payType = 0;
    std::string txnId;
    FIELDS(payType, txnId)
};

} // namespace

Payments::Payments(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_create_order>([this](const s2c_create_order& reply) { pay(reply); });
    store.Pushes.Keep<s2c_charge_result>(
        [this](const s2c_charge_result& reply) { tellResult(reply.result, "订单异常"); });
    store.Pushes.Keep<s2c_cash_result>([this](const s2c_cash_result& reply) { tellResult(reply.result, "充值异常"); });
}

void Payments::PayFromWallet(ViewBase& screen, std::int32_t goods_id, std::int32_t wallet)
{
    begin(screen, goods_id, "正在充值，请稍后...");
    game.NetMgr.send(c2s_cash_charge{.type = wallet, .goods_id = goods_id});
}

void Payments::PayByOrder(ViewBase& screen, std::int32_t goods_id, std::int32_t bank_type)
{
    begin(screen, goods_id, "正在创建订单，请稍后...");
    const bool isIos = game.platform.rules() == platform::Rules::Ios;
    game.NetMgr.send(c2s_create_order{.goods_id = goods_id, .bank_type = bank_type, .platform = isIos ? 1 : 2});
}

void Payments::begin(ViewBase& from, std::int32_t goods_id, std::string_view wait)
{
    screen = from;
    ChargeGoodId = goods_id;
    screen->showPopWait(wait);
}

void Payments::pay(const s2c_create_order& reply)
{
    if (reply.result != 1 || reply.json.empty())
        return end("订单创建失败");
    const auto order = records::fromJson<PayOrder>(reply.json);
    if (!order)
        return end(reply.json); // why there is none
    const auto answer = [this, txnId = order->txnId](const std::string& text) {
        constexpr double longer = 5; // the payment service may have much to say
        text == "pay_true" ? confirm(txnId) : end(text, longer);
    };
    if (!game.MultiPlatform.thirdPartyPay(order->payType, reply.json, answer))
        end("订单异常");
}

void Payments::confirm(const std::string& txnId)
{
    if (screen) {
        screen->dismissPopWait(); // a new wait begins
        screen->showPopWait("支付成功，请稍后...");
    }
    game.NetMgr.send(c2s_charge_result{.code = txnId});
}

void Payments::tellResult(std::optional<std::int32_t> result, std::string_view failure)
{
    enum : std::int32_t { Paid = 1, PaidWithBonus = 2 };
    if (result == Paid)
        return end("充值成功");
    if (result != PaidWithBonus)
        return end(std::string(failure));
    const auto* bonus = game.GlobalUserItem.szCurList.prop_shop_extra.find(ChargeGoodId);
    end("充值成功!系统额外赠送：" + (bonus ? GetRewardInfo(game, bonus->extra_item) : ""));
}

void Payments::end(const std::string& text, double secondsShown)
{
    const NodePointer<ViewBase> from = std::exchange(screen, {});
    if (from)
        from->dismissPopWait();
    showToast(game, text, secondsShown);
    if (from)
        from->RenewMenu();
}
