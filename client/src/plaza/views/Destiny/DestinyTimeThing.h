#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Who has won most in the Destiny arena, in this week and in periods before.
class DestinyTimeThing final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    struct Period;
    static const Period periods[];

    void ShowKinds();
    void ShowPast(const Period& period);
    void AskForRanking(std::int32_t type, std::int32_t time_id);
};

// What this week's best will get.
MenuEntry PrizeNotice(ViewBase& hub);
