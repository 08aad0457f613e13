#include "client/src/plaza/views/Shop/AskHowToPay.h"

#include "base/src/app/views/PlayingAndWaiting.h"
#include "client/src/common/Format.h"
#include "client/src/network/messages/Shop.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Payments.h"
#include "client/src/plaza/store/ShopDataHandle.h"

namespace {

Menu walletsFor(ViewBase& screen, const ShopItemRecord& goods)
{
    const GlobalUserItem& role = screen.game.GlobalUserItem;
    const std::int64_t price = goods.NeedXianShi;
    const auto from = [&screen, id = goods.ID](c2s_cash_charge::Wallet wallet) {
        return [&screen, id, wallet] { screen.game.DataCoreHandle.Payments.PayFromWallet(screen, id, wallet); };
    };
    Menu wallets;
    if (const std::int32_t* orders = prop_data::find(role.ChargeText, goods.ID); orders && *orders > 0)
        wallets.push_back(
            {FormatText("订单支付，你还有%d笔该订单，上华充值", *orders), from(c2s_cash_charge::PrepaidOrder)});
    if (role.ChargeSumR >= price && !goods.IsYuanBao())
        wallets.push_back(
            {FormatText("返利支付，本次支付需消耗%d元返利金，你还有%d返利金，上华充值", price, role.ChargeSumR),
             from(c2s_cash_charge::Rebate)});
    if (role.ChargeSumR1 >= price)
        wallets.push_back(
            {FormatText("预存金支付，本次支付需消耗%d元预存金，你还有%d预存金，上华充值", price, role.ChargeSumR1),
             from(c2s_cash_charge::Deposit)});
    return wallets;
}

// The law says how much a minor may pay. It does not mean ingots.
void payByOrder(ViewBase& screen, const ShopItemRecord& goods, std::int32_t bank_type)
{
    if (goods.IsYuanBao() || screen.game.GlobalUserItem.canPay(goods.NeedXianShi))
        screen.game.DataCoreHandle.Payments.PayByOrder(screen, goods.ID, bank_type);
}

} // namespace

void AskHowToPay(ViewBase& screen, const ShopItemRecord& goods)
{
    const auto choose = [&screen, goods] {
        constexpr std::size_t mostWallets = 3;
        Menu ways = walletsFor(screen, goods);
        ways.insert(ways.begin(), mostWallets - ways.size(), MenuEntry{}); // the services keep their place
        ways.push_back({"支付宝", [&screen, goods] { payByOrder(screen, goods, ENUM::CHARGETYPE::ALIPAY); }});
        ways.push_back({"微信", [&screen, goods] { payByOrder(screen, goods, ENUM::CHARGETYPE::WEIPAY); }});
        screen.createDlg(ways, {.call_and_cancel = true});
    };
    speakCallFunc(screen, "请选择充值方式", choose);
}
