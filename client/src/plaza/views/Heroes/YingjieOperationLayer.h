#pragma once

#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

// The menu of one hero, who greets the player: what he is like, and every way to make him stronger.
class YingjieOperationLayer final : public YingjieViewBase {
public:
    using YingjieViewBase::YingjieViewBase;

    void onEnter() override;

private:
    Menu Operations();
    Menu Attributes() const;
    void TouchEnterAttribute();
    void TouchShowChangeAttr();
    void TouchEnterChangeAttr();
};

// It may go on when the player has left the menu.
std::string ArrivalSound(std::int32_t hero_id);
