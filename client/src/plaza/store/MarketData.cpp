#include "client/src/plaza/store/MarketData.h"

#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/store/DataCoreHandle.h"

#include <algorithm>

namespace {

template <class Row>
void remove(std::vector<Row>& rows, std::int32_t rune_id)
{
    std::erase_if(rows, [rune_id](const Row& row) { return row.rune_id == rune_id; });
}

template <class Row>
void update(std::vector<Row>& rows, const Row& row)
{
    const auto known = std::ranges::find(rows, row.rune_id, &Row::rune_id);
    if (known == rows.end())
        rows.push_back(row);
    else
        *known = row;
}

} // namespace

MarketData::MarketData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_auction_info>([this](const Received<s2c_auction_info>& lots) {
        for (const auto& [rune_id, type, price, remain_time] : lots) {
            if (remain_time < 0)
                remove(Lots, rune_id);
            else
                update(Lots, {rune_id, type, price, game.DataCoreHandle.time().now + remain_time});
        }
    });
    store.Pushes.Keep<s2c_auction_fate_info>(
        [this](const Received<s2c_auction_fate_info>& draws) { Draws.assign(draws.begin(), draws.end()); });
    store.Pushes.Keep<s2c_auction_trade_info>([this](const Received<s2c_auction_trade_info>& listings) {
        for (const RuneListing& listing : listings)
            update(Listings, listing);
    });
    store.Pushes.Keep<s2c_auction_trade_put_off>([this](const Received<s2c_auction_trade_put_off>& listings) {
        for (const s2c_auction_trade_put_off& listing : listings)
            remove(Listings, listing.rune_id);
    });
}

void MarketData::OnInitData()
{
    Lots.clear();
    Draws.clear();
    Listings.clear();
}

std::int64_t MarketData::TimeLeft(const AuctionLot& lot) const
{
    return lot.end - game.DataCoreHandle.time().now;
}

std::int64_t MarketData::TimeLeft(const RuneListing& listing) const
{
    return listing.start_time + FangShiData::listingTime - game.DataCoreHandle.time().now;
}

const MarketData::AuctionLot* MarketData::FindLot(std::int32_t rune_id) const
{
    const auto lot = std::ranges::find(Lots, rune_id, &AuctionLot::rune_id);
    return lot != Lots.end() && TimeLeft(*lot) >= 0 ? &*lot : nullptr;
}

const RuneListing* MarketData::FindListing(std::int32_t rune_id) const
{
    const auto listing = std::ranges::find(Listings, rune_id, &RuneListing::rune_id);
    return listing != Listings.end() && TimeLeft(*listing) > 0 ? &*listing : nullptr;
}
