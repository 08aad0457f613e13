#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The five heroes whom the player gives to his sect for its war.
class WanXianOnHerioListLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    std::string NameIn(std::size_t slot) const; // empty without a hero
    void TouchSlot(std::size_t slot);
    void TouchChoose(std::size_t slot);
    void TouchSubmit();
};
