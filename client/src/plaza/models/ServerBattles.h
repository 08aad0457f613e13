#pragma once

#include "client/src/plaza/models/StoreSubject.h"

// The battles that the server begins by itself: duels, the arenas, the sect war.
class ServerBattles final : public StoreSubject {
public:
    explicit ServerBattles(Store& store);

private:
    void open(std::int32_t battle_type);
};
