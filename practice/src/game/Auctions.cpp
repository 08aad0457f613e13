#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "practice/src/Random.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Trade.h"

#include <algorithm>

namespace practice {

using namespace ENUM::MESSAGECODE;
using ENUM::OPEARTTYPE::YUANBAO;
using Feed = c2s_auction_unsubscribe;

namespace {

constexpr std::int64_t hour = 3600;
constexpr std::int32_t stake = 10;
constexpr std::size_t keptResults = 50;

// The next time that such periods end, where the first one of a day begins at this hour in UTC+8.
std::int64_t nextEnd(std::int64_t now, std::int64_t period, std::int64_t firstHour)
{
    const std::int64_t begin = (firstHour - 8) * hour;
    return now + period - (now - begin) % period;
}

s2c_auction_info infoOf(const World& world, const Market::Lot& lot)
{
    s2c_auction_info info = lot.info;
    info.remain_time = static_cast<std::int32_t>(std::max<std::int64_t>(lot.end - world.now(), 0));
    return info;
}

std::vector<s2c_auction_fate_info> drawInfos(const Market& market)
{
    std::vector<s2c_auction_fate_info> infos;
    for (const Market::Draw& draw : market.draws)
        infos.push_back({draw.item_id, draw.num, static_cast<std::int32_t>(draw.stakes.size())});
    return infos;
}

void addLot(World& world, std::int32_t type, std::int32_t price, std::int64_t end)
{
    Market& market = world.shared.market;
    const std::int32_t id = ++market.lastId;
    market.lots.push_back({.info = {id, type, price}, .end = end, .rivals = 1 + id % 2});
    tellFeed(world, Feed::Lots, infoOf(world, market.lots.back()));
}

bool hasLots(const Market& market, bool arePacks)
{
    return std::ranges::any_of(market.lots, [arePacks](const Market::Lot& lot) {
        return (lot.info.type == FangShiData::giftPack) == arePacks;
    });
}

// As the rules have it, but at night too: nine runes for two hours, and a pack until nine in the evening.
void openLots(World& world)
{
    constexpr std::int32_t runes = 9, kinds = 6;
    if (!hasLots(world.shared.market, false))
        for (std::int32_t number = 0; number < runes; ++number)
            addLot(world, number % kinds + 1, 50 + 10 * number, nextEnd(world.now(), 2 * hour, 1));
    if (!hasLots(world.shared.market, true))
        addLot(world, FangShiData::giftPack, 500, nextEnd(world.now(), 24 * hour, 21));
}

void openDraws(World& world)
{
    Market& market = world.shared.market;
    if (!market.draws.empty())
        return;
    market.draws = {{.item_id = 6008, .num = 3}, {.item_id = 6004, .num = 5}, {.item_id = 3617, .num = 1}};
    market.drawsEnd = nextEnd(world.now(), hour, 0);
    tellFeed(world, Feed::Draws, drawInfos(market));
}

void giveLot(Player& winner, const s2c_auction_info& lot)
{
    for (std::int16_t type = 1; type <= 6; ++type)
        if (lot.type == type || lot.type == FangShiData::giftPack)
            winner.send(addRune(winner.own, type));
    note(winner, Trade::Won, lot.type, lot.price);
}

template <class Log>
void keep(std::vector<Log>& logs, const Log& log)
{
    if (logs.size() == keptResults)
        logs.erase(logs.begin());
    logs.push_back(log);
}

void endLots(World& world)
{
    Market& market = world.shared.market;
    for (const Market::Lot& lot : market.lots) {
        if (lot.end > world.now())
            continue;
        if (std::optional<Player> winner = world.player(lot.bidder))
            giveLot(*winner, lot.info);
        if (lot.bidder != 0)
            keep(market.lotResults, {lot.bidder, lot.info.type, lot.info.price, static_cast<std::int32_t>(lot.end)});
        tellFeed(world, Feed::Lots, s2c_auction_info{.rune_id = lot.info.rune_id, .remain_time = -1});
    }
    std::erase_if(market.lots, [&world](const Market::Lot& lot) { return lot.end <= world.now(); });
}

// One of those who have staked wins; the others get their stakes back.
void endDraws(World& world)
{
    Market& market = world.shared.market;
    if (market.drawsEnd > world.now())
        return;
    for (const auto& [item_id, num, stakes] : std::exchange(market.draws, {})) {
        if (stakes.empty())
            continue;
        const std::int32_t winner = stakes[static_cast<std::size_t>(randomNumber(0, std::ssize(stakes) - 1))];
        keep(market.drawResults, {winner, item_id, num, static_cast<std::int32_t>(market.drawsEnd)});
        for (const std::int32_t role_id : stakes)
            if (role_id != winner)
                payOut(world, role_id, stake);
        if (std::optional<Player> player = world.player(winner)) {
            player->gain(item_id, num);
            player->tellChanges();
            note(*player, Trade::Drawn, item_id, num);
        }
    }
}

// A bid in the last minute gives the others another one.
void raise(World& world, Market::Lot& lot, std::int32_t bidder, std::int32_t price)
{
    constexpr std::int64_t lastMinute = 60;
    payOut(world, lot.bidder, lot.info.price);
    lot.bidder = bidder;
    lot.info.price = price;
    if (lot.info.type == FangShiData::giftPack)
        lot.end = std::max(lot.end, world.now() + lastMinute);
    tellFeed(world, Feed::Lots, infoOf(world, lot));
}

// Neighbours outbid a player once or twice, and stake on a draw now and then.
void takePart(World& world)
{
    constexpr std::int32_t soon = 20, seldom = 300, more = 20;
    for (const Person& neighbour : neighbours()) {
        if (!neighbour.isHere)
            continue;
        if (world.isTurnOf(neighbour.role_id, soon))
            for (Market::Lot& lot : world.shared.market.lots)
                if (lot.rivals > 0 && world.player(lot.bidder)) {
                    --lot.rivals;
                    raise(world, lot, neighbour.role_id, lot.info.price + more);
                }
        if (!world.isTurnOf(neighbour.role_id, seldom))
            continue;
        for (Market::Draw& draw : world.shared.market.draws)
            if (std::ranges::find(draw.stakes, neighbour.role_id) == draw.stakes.end())
                draw.stakes.push_back(neighbour.role_id);
        tellFeed(world, Feed::Draws, drawInfos(world.shared.market));
    }
}

void trade(World& world)
{
    endLots(world);
    endDraws(world);
    openLots(world);
    openDraws(world);
    takePart(world);
}

void sendLots(Player& player, const c2s_auction_info&)
{
    trade(player.world);
    std::vector<s2c_auction_info> lots;
    for (const Market::Lot& lot : player.world.shared.market.lots)
        lots.push_back(infoOf(player.world, lot));
    player.send(lots);
    subscribe(player, Feed::Lots);
}

void bid(Player& player, const c2s_auction_offer& request)
{
    std::vector<Market::Lot>& lots = player.world.shared.market.lots;
    const auto lot = std::ranges::find_if(
        lots, [&request](const Market::Lot& each) { return each.info.rune_id == request.rune_id; });
    if (lot == lots.end())
        return player.refuse("此商品已经被其他玩家购买");
    if (request.price <= lot->info.price)
        return player.refuse("你的出价不是最高价");
    const bool isOwn = lot->bidder == player.role.role_id;
    if (!player.pay(YUANBAO, isOwn ? request.price - lot->info.price : request.price))
        return;
    if (isOwn) // he has paid only what is new
        lot->bidder = 0;
    raise(player.world, *lot, player.role.role_id, request.price);
    player.send(s2c_error{PriceSuccess, ""});
}

void sendDraws(Player& player, const c2s_auction_fate_info&)
{
    trade(player.world);
    player.send(drawInfos(player.world.shared.market));
    subscribe(player, Feed::Draws);
}

void join(Player& player, const c2s_auction_fate_offer& request)
{
    std::vector<Market::Draw>& draws = player.world.shared.market.draws;
    if (request.type < 0 || request.type >= std::ssize(draws))
        return player.refuse("本次竞拍已经结束");
    std::vector<std::int32_t>& stakes = draws[static_cast<std::size_t>(request.type)].stakes;
    if (std::ranges::find(stakes, player.role.role_id) != stakes.end())
        return player.refuse("你已经参与了本次竞拍");
    if (!player.pay(YUANBAO, stake))
        return;
    stakes.push_back(player.role.role_id);
    player.send(s2c_error{PriceSuccess1, ""});
}

// For testers: lots and draws begin anew, or come to their end sooner.
void flush(Player& player, const c2s_auction_flush& request)
{
    enum Type { Runes, Pack, Draws };
    Market& market = player.world.shared.market;
    if (request.type == Draws)
        market.drawsEnd = 0;
    for (Market::Lot& lot : market.lots)
        if (request.type == (lot.info.type == FangShiData::giftPack ? Pack : Runes))
            lot.end = 0;
    trade(player.world);
}

void hurry(Player& player, const c2s_auction_run_second& request)
{
    Market& market = player.world.shared.market;
    market.drawsEnd -= request.seconds;
    for (Market::Lot& lot : market.lots) {
        lot.end -= request.seconds;
        tellFeed(player.world, Feed::Lots, infoOf(player.world, lot));
    }
    trade(player.world);
}

} // namespace

void answerAuctions(Requests& requests)
{
    requests.eachSecond(trade);
    requests.on(sendLots);
    requests.on(bid);
    requests.on(sendDraws);
    requests.on(join);
    requests.on(flush);
    requests.on(hurry);
    requests.on<c2s_auction_log>(
        [](Player& player, const auto&) { player.send(player.world.shared.market.lotResults); });
    requests.on<c2s_auction_fate_log>(
        [](Player& player, const auto&) { player.send(player.world.shared.market.drawResults); });
    requests.on<c2s_auction_role_log>(
        [](Player& player, const auto&) { player.send(player.world.shared.market.trades[player.role.role_id]); });
    requests.on<c2s_auction_unsubscribe>([](Player& player, const auto& request) {
        for (Presence* each : player.world.present)
            if (request.type && each->role_id == player.role.role_id)
                each->feeds.erase(*request.type);
    });
}

} // namespace practice
