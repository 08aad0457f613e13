#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Draws of rare items: whoever has paid the stake may win.
class TianYunMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onExit() override;

private:
    void SendPrice(std::int32_t place, std::int64_t key);
    void Join(std::int32_t place, std::int64_t key);
};
