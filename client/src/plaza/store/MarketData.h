#pragma once

#include "client/src/network/messages/Market.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <optional>
#include <vector>

// What is on sale in the market while the player listens: lots, draws and runes. The server tells all of a kind when it
// is asked, and then what changes; so what is known of them is forgotten before.
class MarketData final : public StoreSubject {
public:
    // Goes to the one who bids most.
    struct AuctionLot {
        std::int32_t rune_id = 0;
        std::int32_t type = 0;
        std::int32_t price = 0; // the highest bid
        std::int64_t end = 0;
    };

    explicit MarketData(Store& store);

    void OnInitData() override;

    std::int64_t TimeLeft(const AuctionLot& lot) const;
    std::int64_t TimeLeft(const RuneListing& listing) const;
    // Null once it has gone.
    const AuctionLot* FindLot(std::int32_t rune_id) const;
    const RuneListing* FindListing(std::int32_t rune_id) const;

    std::vector<AuctionLot> Lots;
    std::vector<s2c_auction_fate_info> Draws; // each for one of those who have paid for it
    std::vector<RuneListing> Listings;        // runes of other players, at their price
};
