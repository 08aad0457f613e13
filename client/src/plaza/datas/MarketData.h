#pragma once

#include "client/src/plaza/models/StoreSubject.h"

// What is on sale in the market while the player listens: lots, draws and runes.
class MarketData final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;
};
