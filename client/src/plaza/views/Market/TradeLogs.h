#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// What has been traded in the market, the newest first. Each asks the server, and shows it behind the selected entry.
void ShowAuctionResults(PlazaViewBase& screen);
void ShowLotteryResults(PlazaViewBase& screen);
void ShowOwnTrades(PlazaViewBase& screen);

// Such as "3颗大还丹", also of an item that nobody knows.
std::string AmountOfItem(const Game& game, std::int32_t item_id, std::int32_t num);
