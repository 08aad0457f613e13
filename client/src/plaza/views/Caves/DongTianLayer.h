#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The ten treasure caves. The longer the player sits in one, the more fragments of magic treasures he finds; here he
// enters, fights for a place where there is none left, and spends what he has found.
class DongTianLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    void ShowLayer();
    std::string GetEnterDTLabel() const;
    void TouchShowDongTianEvent();
    Menu Caves();
    void TouchShowRecordEvent();
    void TouchEnterDongTianEvent(std::int32_t cave);
    void StartChallenge(std::int32_t cave);
    void AskWhereHeIs();
};
