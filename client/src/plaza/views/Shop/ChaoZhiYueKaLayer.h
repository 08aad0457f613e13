#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The monthly cards: which one the player holds and until when, and what each of them gives.
class ChaoZhiYueKaLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchChongZhiEvent(std::int32_t tier);
    std::string HolderText() const;
};
