#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The workshop of the homeland, which makes something else of what grows and is found there.
class HomeJiaGongLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchRecipe(std::int32_t recipe);
    void Process(std::int32_t recipe, std::int32_t num);
};
