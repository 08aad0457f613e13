#pragma once

#include "client/src/plaza/models/StoreSubject.h"

// The player's matches and points in the ZhenMing arena.
class ZhenMingData final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;
};
