#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The bag: what the player owns, kind by kind.
class BagEventLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onActive() override { opened = nullptr; }
    void SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, Speak Is_Speek = Speak::Now) override;

private:
    struct Category;
    static const Category categories[];

    void TouchCategory(const Category& category);

    const Category* opened = nullptr; // over the menu
};
