#pragma once

#include "client/src/plaza/models/StoreSubject.h"

#include <cstdint>

// Reminders of what the player could do now. The store says what may have changed; so far there are none to make.
class TipDataHandle final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;

    std::int32_t onGetTipNum() const { return 0; }
    // What the reminders of a kind (ENUM.TIPTYPE) depend on has changed.
    void judgeNewTip(std::int32_t) {}
    void onNewHero(std::int32_t) {}
};
