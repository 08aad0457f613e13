#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The bag: what the player owns, kind by kind.
class BagEventLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    struct Category;
    static const Category categories[];

    void TouchCategory(const Category& category);
};
