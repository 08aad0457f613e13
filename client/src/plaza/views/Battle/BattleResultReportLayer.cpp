#include "client/src/plaza/views/Battle/BattleResultReportLayer.h"

void BattleResultReportLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] {
        Menu lines;
        for (const std::string& line : Report)
            lines.push_back({line});
        return lines;
    });
}

// Here two fingers go the way of one: to the right lies what comes next.
void BattleResultReportLayer::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    fingers == 2 ? PlazaViewBase::OnSlidedRight(focusX, focusY, fingers)
                 : PlazaViewBase::OnSlidedLeft(focusX, focusY, fingers);
}

void BattleResultReportLayer::OnSlidedRight(double focusX, double focusY, int fingers)
{
    fingers == 2 ? PlazaViewBase::OnSlidedLeft(focusX, focusY, fingers)
                 : PlazaViewBase::OnSlidedRight(focusX, focusY, fingers);
}
