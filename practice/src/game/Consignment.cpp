#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Trade.h"

#include <algorithm>

namespace practice {

using namespace ENUM::MESSAGECODE;
using namespace FangShiData;
using ENUM::OPEARTTYPE::YUANBAO;
using Feed = c2s_auction_unsubscribe;

namespace {

enum Status : std::int16_t { Free, OnSale, Gone }; // of a rune, as s2c_rune_status tells it

void offer(World& world, std::int32_t seller, const s2c_role_rune& rune, std::int32_t price, std::int32_t start)
{
    Market& market = world.shared.market;
    s2c_auction_trade_info row{++market.lastId, rune.type, price, start};
    std::ranges::copy(rune.level, row.level.begin());
    row.level_holy = rune.level_holy;
    market.offers.push_back({seller, rune, row});
    tellFeed(world, Feed::Listings, row);
}

// The offer has ended; what has become of the rune is the caller's.
Market::Offer take(World& world, std::vector<Market::Offer>::iterator place)
{
    const Market::Offer offer = *place;
    world.shared.market.offers.erase(place);
    tellFeed(world, Feed::Listings, s2c_auction_trade_put_off{offer.row.rune_id});
    return offer;
}

void giveBack(Player& seller, const Market::Offer& offer, Trade why)
{
    for (s2c_role_rune& rune : seller.own.runes)
        if (rune.rune_id == offer.rune.rune_id)
            rune.on_sale = 0;
    seller.send(s2c_rune_status{offer.rune.rune_id, Free});
    note(seller, why, offer.rune.type, 0);
}

// The seller pays a share of it.
void payFor(World& world, const Market::Offer& offer)
{
    constexpr std::int64_t share = 96;
    std::optional<Player> seller = world.player(offer.seller);
    if (!seller)
        return;
    const std::int64_t gain = offer.row.price * share / 100;
    std::erase_if(seller->own.runes,
                  [&offer](const s2c_role_rune& rune) { return rune.rune_id == offer.rune.rune_id; });
    seller->send(s2c_rune_status{offer.rune.rune_id, Gone});
    payOut(world, offer.seller, gain);
    note(*seller, Trade::Sold, offer.rune.type, gain);
}

// Neighbours always have something to sell, and buy what players don't sell too dearly.
void trade(World& world)
{
    constexpr std::int32_t soon = 60, dear = 1000, kinds = 6, hour = 3600;
    constexpr std::ptrdiff_t enough = 8;
    std::vector<Market::Offer>& offers = world.shared.market.offers;
    while (std::ranges::count_if(offers, [](const auto& each) { return findPerson(each.seller) != nullptr; }) <
           enough) {
        const std::int32_t number = world.shared.market.lastId;
        const auto level = static_cast<std::int16_t>(number % 5);
        const s2c_role_rune rune{.hero_id = nobody,
                                 .type = static_cast<std::int16_t>(number % kinds + 1),
                                 .level = {0, level, 1},
                                 .level_holy = -1};
        offer(world, neighbours()[static_cast<std::size_t>(number) % neighbours().size()].role_id, rune,
              leastPrice + 50 * level, world.now() - number % 3 * hour);
    }
    for (auto each = offers.begin(); each != offers.end();) {
        const bool isPlayers = !findPerson(each->seller);
        if (each->row.start_time + listingTime <= world.now()) {
            const Market::Offer old = take(world, each);
            if (std::optional<Player> seller = world.player(old.seller))
                giveBack(*seller, old, Trade::Returned);
            return; // the next one has its turn in a second
        }
        if (isPlayers && each->row.price <= dear && world.isTurnOf(each->seller, soon))
            return payFor(world, take(world, each));
        ++each;
    }
}

void sendOffers(Player& player, const c2s_auction_trade_info&)
{
    trade(player.world);
    std::vector<s2c_auction_trade_info> rows;
    for (const Market::Offer& each : player.world.shared.market.offers)
        if (each.seller != player.role.role_id)
            rows.push_back(each.row);
    player.send(rows);
    subscribe(player, Feed::Listings);
}

void sendOwn(Player& player, const c2s_auction_trade_my_info&)
{
    std::vector<s2c_auction_trade_my_info> rows;
    for (const Market::Offer& each : player.world.shared.market.offers)
        if (each.seller == player.role.role_id)
            rows.push_back({each.row});
    player.send(rows);
}

void putOn(Player& player, const c2s_auction_trade_put_on& request)
{
    constexpr std::int32_t share = 100; // of the price is the fee
    const auto rune = std::ranges::find(player.own.runes, request.rune_id, &s2c_role_rune::rune_id);
    if (rune == player.own.runes.end() || rune->hero_id != nobody || rune->on_sale || rune->locked)
        return player.refuse("这颗符文不能寄卖");
    if (request.price < leastPrice)
        return player.refuse("价格太低");
    if (!player.pay(YUANBAO, request.price / share))
        return;
    rune->on_sale = 1;
    offer(player.world, player.role.role_id, *rune, request.price, player.now());
    player.send(s2c_rune_status{request.rune_id, OnSale});
    note(player, Trade::Listed, rune->type, request.price / share);
    player.send(s2c_error{SellSuccess, ""});
}

void putOff(Player& player, const c2s_auction_trade_put_off& request)
{
    std::vector<Market::Offer>& offers = player.world.shared.market.offers;
    const auto place = std::ranges::find_if(offers, [&](const Market::Offer& each) {
        return each.seller == player.role.role_id && each.rune.rune_id == request.rune_id;
    });
    if (place == offers.end())
        return player.refuse("这颗符文没有在寄卖");
    giveBack(player, take(player.world, place), Trade::Withdrawn);
    player.send(s2c_error{SellSuccess1, ""});
}

void buy(Player& player, const c2s_auction_trade_buy& request)
{
    std::vector<Market::Offer>& offers = player.world.shared.market.offers;
    const auto place = std::ranges::find_if(
        offers, [&request](const Market::Offer& each) { return each.row.rune_id == request.rune_id; });
    if (place == offers.end() || place->seller == player.role.role_id)
        return player.refuse("此商品已经被其他玩家购买");
    std::int32_t& times = player.own.checkIn.rune_times;
    const std::int32_t price = place->row.price;
    if (!player.pay(YUANBAO, price + calExtraYuanbao(times)))
        return;
    if (price > leastPrice)
        ++times;
    const Market::Offer bought = take(player.world, place);
    const std::int32_t id = addRune(player.own, bought.rune.type).rune_id;
    s2c_role_rune& rune = player.own.runes.back();
    rune = bought.rune;
    rune.rune_id = id;
    rune.on_sale = 0;
    player.send(rune);
    note(player, Trade::Bought, rune.type, price);
    payFor(player.world, bought);
    player.send(s2c_error{BuySucces, ""});
}

} // namespace

void answerConsignment(Requests& requests)
{
    requests.eachSecond(trade);
    requests.on(sendOffers);
    requests.on(sendOwn);
    requests.on(putOn);
    requests.on(putOff);
    requests.on(buy);
}

} // namespace practice
