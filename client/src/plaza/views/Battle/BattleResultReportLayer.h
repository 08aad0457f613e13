#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The whole report of a battle, line by line.
class BattleResultReportLayer final : public PlazaViewBase {
public:
    BattleResultReportLayer(Game& game, std::vector<std::string> Report)
        : PlazaViewBase(game), Report(std::move(Report))
    {
    }

    void onEnter() override;
    void OnSlidedLeft(double focusX, double focusY, int fingers) override;
    void OnSlidedRight(double focusX, double focusY, int fingers) override;

private:
    const std::vector<std::string> Report;
};
