#pragma once

#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

// A hero's magic weapons, the one in use first. Requests name them by their place among his own.
class YingjieMagicWeaponLayer final : public YingjieViewBase {
public:
    using YingjieViewBase::YingjieViewBase;

    void onEnter() override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    void ShowLayer(Speak IsSpeak);
    Menu Weapons(const std::function<void(std::int32_t place)>& touch, std::int32_t without = none) const;
    void ShowOperations(std::int32_t place);
    void TouchShowAttribute(std::int32_t place);
    void TouchChange(std::int32_t place);

    bool IsChange = false; // he looks for the weapon with which another one changes places
};
