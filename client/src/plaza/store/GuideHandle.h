#pragma once

#include "base/src/packages/mvc/Slot.h"

// How far the player has come in the tutorial, with which the game opens to him. The server keeps it as one number, the
// guide id, and the Teacher goes by it.
struct GuideHandle {
    // Guide 28 comes after the fifteenth.
    bool IsStartTip() const { return GuideId > 23 && GuideId != 28; } // he is reminded of what he could do
    bool EndShop() const { return GuideId > 20; }                     // he has learnt to trade

    int GuideId = 0;
    Slot<> StartGuideCallBack; // the hub's, once all that a session starts with has come
};
