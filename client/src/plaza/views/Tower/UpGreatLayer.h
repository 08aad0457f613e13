#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Makes room in the tower for one more hero, until there are five.
class UpGreatLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    struct Way;
    static const Way ways[];

    void TouchButtonEvent(const Way& way);
    void Expand(const Way& way);
};
