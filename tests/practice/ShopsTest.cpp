/*
 * Buys with the game's currency, with real orders and from the wallets, and checks the exact
 * messages that follow. Limits are tested from both sides, and the clock is moved to see daily
 * counts start again and the days of a card run down.
 */
#include "client/src/plaza/rules/ENUM.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

TEST_F(PlayerTest, SellsWithinTheLimits)
{
    const auto buy = [&](std::int32_t goods_id, std::int32_t num) { return client.ask(c2s_purchase{goods_id, num}); };
    EXPECT_THAT(buy(11, 11), ElementsAre(HasSubstr(R"([{"item_id":2013,"num":11},{"role_id":1,"xianshi":2824}])"),
                                         R"(s2c_shop_state {"goods_id":11,"times":11})"));
    // With the 11 from before this would make 51. A day later the same 40 pass, so the limit lies
    // between 40 and 50.
    EXPECT_THAT(buy(11, 40), ElementsAre(HasSubstr("购买次数不足")));
    EXPECT_THAT(buy(5, 1), ElementsAre(HasSubstr("VIP等级不足")));
    // At a price of only 2 this would cost 4,000,000,000, more than a signed 32-bit number holds,
    // and it still has to end as too expensive.
    EXPECT_THAT(buy(117, 2'000'000'000), ElementsAre(HasSubstr("仙石不足")));
    EXPECT_THAT(buy(117, -1), ElementsAre(HasSubstr("s2c_error")));
    EXPECT_THAT(buy(4051, 1), ElementsAre(HasSubstr("s2c_error"))); // not for nothing

    clock.move(std::chrono::hours(24));
    EXPECT_THAT(client.ask(c2s_shop_state{}), Contains("s2c_shop_state[] []"));
    EXPECT_THAT(buy(11, 40), Contains(R"(s2c_shop_state {"goods_id":11,"times":40})"));
}

TEST_F(PlayerTest, DeliversWhatIsPaidFor)
{
    // Orders the goods, then reports the order as paid. The order's number is cut out of the last
    // reply, from "1-" to the next quotation mark, and is copied before the second request clears
    // that reply.
    const auto pay = [&](std::int32_t goods_id) {
        client.ask(c2s_create_order{.goods_id = goods_id, .bank_type = 1});
        const std::string& reply = client.heard.back();
        const std::size_t begin = reply.find("1-");
        return client.ask(c2s_charge_result{reply.substr(begin, reply.find('"', begin) - begin)});
    };
    EXPECT_THAT(pay(4032), ElementsAre(HasSubstr(R"("xianshi":3200)"),
                                       R"(s2c_mooncard_info {"mc_s_remain":0,"mc_m_remain":30,"mc_h_remain":0})",
                                       HasSubstr(R"("charge_sum":7030)"), HasSubstr("s2c_shop_state"),
                                       HasSubstr(R"("result":1)")));
    // A number that was never ordered delivers nothing.
    EXPECT_THAT(client.ask(c2s_charge_result{"1-1686803400-0"}), ElementsAre(HasSubstr(R"("result":0)")));
    const auto fromWallet = [&](std::int32_t wallet, std::int32_t goods_id, std::string_view result) {
        EXPECT_THAT(client.ask(c2s_cash_charge{wallet, goods_id}), Contains(HasSubstr(result)));
    };
    fromWallet(c2s_cash_charge::PrepaidOrder, 4051, R"("result":1)");
    // The prepaid order is used up by the first purchase, so the same request fails now.
    fromWallet(c2s_cash_charge::PrepaidOrder, 4051, R"("result":0)");
    fromWallet(c2s_cash_charge::Rebate, 4041, R"("result":0)"); // not for ingots
    fromWallet(c2s_cash_charge::Rebate, 4051, R"("charge_sum_r":0)");
    fromWallet(c2s_cash_charge::Deposit, 4042, R"("deposit":0)");

    // Two days take 2 from the 30 days of the card, which leaves 28.
    clock.move(std::chrono::hours(48));
    client.ask(c2s_heartbeat{});
    EXPECT_THAT(client.ask(c2s_get_mooncard_info{}), Contains(HasSubstr(R"("mc_m_remain":28)")));
}

} // namespace
