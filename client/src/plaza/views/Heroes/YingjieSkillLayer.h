#pragma once

#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

// What a hero can do in battle. His active skills can be learned further.
class YingjieSkillLayer final : public YingjieViewBase {
public:
    using YingjieViewBase::YingjieViewBase;

    void onEnter() override;
};
