#pragma once

#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

// A hero's twenty meridians, each opened up to ten times with his vital energy. None gets ahead of the others.
class YingjieJingMaiLayer final : public YingjieViewBase {
public:
    using YingjieViewBase::YingjieViewBase;

    void onEnter() override;
};
