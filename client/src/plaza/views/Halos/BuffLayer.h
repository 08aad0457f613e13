#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The halos: groups of heroes whose common progress strengthens all heroes. The player hears what each of them adds and
// how to raise that, and activates as many as his level allows.
class BuffLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    std::int32_t MostHalos() const;
    std::string Summary() const;
    Menu Groups();
    Menu GroupDetail(std::int32_t group);
    void TouchActivate(std::int32_t group);
    void TouchPutAway(std::int32_t group);
    void Set(std::int32_t group, std::int32_t type, const std::string& success);
};
