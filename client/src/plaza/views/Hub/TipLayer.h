#pragma once

#include "client/src/plaza/PlazaViewBase.h"

struct TipItem;

// All that awaits the player. A slide up leads to the place where he settles it; when nothing is left, he is back on
// the hub.
class TipLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onActive() override { RenewMenu(); }
    void onExit() override;

private:
    struct Goal;
    static const Goal goals[];

    void TouchEnterLayerEvent(const TipItem& tip);

    std::int32_t changed = 0; // by the last reminder (ENUM.REQ_TYPE)
};
