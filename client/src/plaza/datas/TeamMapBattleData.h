#pragma once

#include "client/src/plaza/models/StoreSubject.h"

// The battle of the teams on the island: when it opens, and who takes part.
class TeamMapBattleData final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;
};
