#pragma once

#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

// The beast that a hero rides: once it is his, it lends him life and speed, more with each of its levels.
class YingjieMountLayer final : public YingjieViewBase {
public:
    using YingjieViewBase::YingjieViewBase;

    void onEnter() override;

private:
    void TouchShowAttribute();
};
