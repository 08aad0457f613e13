#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// What each VIP level gives, and the total charge that reaches it. The player browses up to the level after his own.
class VipLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowLever(std::int32_t level);
    std::int32_t LastLever() const;
};
